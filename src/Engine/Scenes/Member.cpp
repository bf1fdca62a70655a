/*
 * Lets an animator read and write an object's pose and activity by name, through the setters, so
 * that children and components notice the change.
 */
#include "Engine/Scenes/Member.h"

#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

Member FindMember(SceneObject& object, std::string_view name) {
    // The functions below hold the object by reference, so whoever calls them must first see that
    // this life has not ended.
    const auto life = object.Watch();
    if (name == "position") {
        return {[&] { return MemberValue(object.LocalPosition()); },
                [&](const MemberValue& value) { object.SetLocalPosition(std::get<Vector3>(value)); }, life};
    }
    if (name == "rotation") {
        return {[&] { return MemberValue(object.LocalAngle()); }, [&](const MemberValue& value) { object.SetLocalAngle(std::get<float>(value)); }, life};
    }
    if (name == "scale") {
        return {[&] { return MemberValue(object.LocalScale()); }, [&](const MemberValue& value) { object.SetLocalScale(std::get<Vector3>(value)); }, life};
    }
    if (name == "active") {
        return {[&] { return MemberValue(object.IsActiveSelf()); }, [&](const MemberValue& value) { object.SetActive(std::get<bool>(value)); }, life};
    }
    // Without a getter the Member tests as false.
    return {};
}

}  // namespace Larkspur::Engine
