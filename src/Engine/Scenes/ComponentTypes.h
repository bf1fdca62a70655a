#pragma once
// The component types that files may name. Each library has one list of its own and adds it at the start:
//
//   void RegisterGameComponents(ComponentTypes& types) { types.Add<Vehicle, ParcelStack>(); }
#include <map>
#include <string>

#include "Engine/Data/Reading.h"
#include "Engine/Scenes/Member.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

struct ComponentType {
    Component& (*add)(SceneObject& object);
    Component* (*find)(const SceneObject& object);
    void (*read)(DataReader& reader, const Value& value, Component& component);
    Member (*member)(Component& component, std::string_view name);
};

class ComponentTypes {
public:
    /// The types of this process.
    static ComponentTypes& Get();

    template <class... Types>
    void Add() {
        (_types.insert_or_assign(std::string(Types::RecordName()), Describe<Types>()), ...);
    }
    const ComponentType* Find(const std::string& name) const;

private:
    template <class T>
    static ComponentType Describe() {
        return {[](SceneObject& object) -> Component& { return object.AddComponent<T>(); },
                [](const SceneObject& object) -> Component* { return object.GetComponent<T>(); },
                [](DataReader& reader, const Value& value, Component& component) { ReadValue(reader, value, static_cast<T&>(component)); },
                [](Component& component, std::string_view name) { return FindMember(static_cast<T&>(component), name); }};
    }
    std::map<std::string, ComponentType> _types;
};

}  // namespace Larkspur::Engine
