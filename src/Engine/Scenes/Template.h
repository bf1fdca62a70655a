#pragma once
// Templates are authored trees of objects under assets/templates. An object is a record of
//
//   name, active, layer, tag, position, rotation (degrees about z, or a quaternion), scale
//   use           another template, whose object this one becomes; everything else here changes that copy
//   children      a list of objects
//   Type          a component of that type and its fields
//   Type@Path     a component of an object below, as SceneObject::Find reaches it
//   @Path         members of an object below: "@Label": { "active": false }
//
// Fields that refer to objects or components are written "@Path", or "@" for the template's own object; the path starts there. Only the
// own object's components may say "@": further down it is easily taken for the object that it stands on.
#include <functional>
#include <string>

#include "Engine/Assets/Asset.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

class Template {
public:
    Template(std::string name, Value tree) : _name(std::move(name)), _tree(std::move(tree)) {}
    const std::string& Name() const { return _name; }
    const Value& Tree() const { return _tree; }

private:
    std::string _name;
    Value _tree;
};

template <>
struct AssetKind<Template> {
    static constexpr const char* Name = "template";
    static bool Exists(const std::string& name);
    static std::unique_ptr<Template> Open(const std::string& name);
};

/// Makes a copy under a parent, or at the top of the active scene. Its components are created and enabled before this returns,
/// unless the template or a parent is inactive.
SceneObject& Instantiate(const Template& source, SceneObject* parent = nullptr);

/// Reads the fields of components; knows what their references start from.
class TemplateReader : public DataReader {
public:
    TemplateReader(std::string file) : DataReader(std::move(file), DocumentKind::Authored) {}
    using Step = std::function<void(DataReader&, SceneObject&)>;
    /// Calls `connect` with the object that is referred to, once the whole template stands.
    void Connect(const Value& reference, Step connect);
    /// The same with the template's own object.
    void ConnectToTop(Step connect) { _connections.push_back({Place(), std::move(connect)}); }
    void ConnectAll(SceneObject& top);
    /// Fails if an object below the top means the top.
    static void CheckMeaning(DataReader& reader, const SceneObject& object, const SceneObject& meant, const SceneObject& top);

    const SceneObject* object = nullptr;  // whose component is being read

private:
    struct Connection {
        std::string place;
        Step connect;
    };
    std::vector<Connection> _connections;
};

template <class T>
void ReadValue(DataReader& reader, const Value& value, Ref<T>& out) {
    auto* templateReader = dynamic_cast<TemplateReader*>(&reader);
    if (!templateReader) reader.Fail("only templates can refer to objects");
    if (value.IsNull()) return;
    templateReader->Connect(value, [&out](DataReader& reader, SceneObject& object) {
        if constexpr (std::is_same_v<T, SceneObject>) {
            out = object;
        } else {
            out = object.GetComponent<T>();
            if (!out) reader.Fail("the object \"" + object.Name() + "\" has no component of the type " + TypeName(typeid(T)));
        }
    });
}

}  // namespace Larkspur::Engine
