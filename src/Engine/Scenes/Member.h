#pragma once
// One authored field of a component, or the pose or activity of an object, whatever its type: what an animator moves.
#include <functional>
#include <memory>
#include <string_view>
#include <variant>

#include "Engine/Assets/Sprite.h"
#include "Engine/Basics/Life.h"
#include "Engine/Math/Vectors.h"

namespace Larkspur::Engine {

class SceneObject;

using MemberValue = std::variant<bool, int, float, Vector2, Vector3, Colour, Asset<Sprite>>;

struct Member {
    std::function<MemberValue()> get;
    std::function<void(const MemberValue&)> set;
    std::weak_ptr<const void> life;  // of whoever has it
    explicit operator bool() const { return get != nullptr; }
};

template <class T>
concept MovableField = std::is_constructible_v<MemberValue, std::in_place_type_t<T>>;

template <MovableField T>
Member MemberOf(T& field, std::weak_ptr<const void> life) {
    return {[&field] { return MemberValue(field); }, [&field](const MemberValue& value) { field = std::get<T>(value); }, std::move(life)};
}

/// A component's field of this name; none when there is no such field, or none that can be moved.
template <class Component>
Member FindMember(Component& component, std::string_view name) {
    Member found;
    component.VisitFields([&]<class Field>(std::string_view fieldName, Field& field) {
        if constexpr (MovableField<Field>) {
            if (fieldName == name) found = MemberOf(field, static_cast<const Lifetime&>(component).Watch());
        }
    });
    return found;
}

/// "position", "rotation", "scale" or "active".
Member FindMember(SceneObject& object, std::string_view name);

}  // namespace Larkspur::Engine
