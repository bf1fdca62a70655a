/*
 * Turns a template's authored tree into live scene objects. Instantiate calls Build, which makes
 * one object, lets Apply walk the authored members in their order, and then runs the reader's
 * delayed connections. ApplyMember recurses into children and objects below, and hands names that
 * it does not know to ApplyComponent. Each Build has a TemplateReader of its own, so a used
 * template is complete, references included, before the template that uses it makes changes.
 */
#include "Engine/Scenes/Template.h"

#include "Engine/Assets/Files.h"
#include "Engine/Scenes/ComponentTypes.h"
#include "Engine/Scenes/Layers.h"

namespace Larkspur::Engine {
namespace {

SceneObject& Build(const Template& source, SceneObject* parent, int depth);

/// Applies the members of one authored object; `root` is the object of the file that they stand in.
void Apply(TemplateReader& reader, const Value& tree, SceneObject& object, int depth);

int ReadLayer(DataReader& reader, const Value& value) {
    std::string name;
    ReadValue(reader, value, name);
    try {
        // An unknown layer surfaces as std::invalid_argument, which becomes a failure of the
        // reader like other authoring mistakes.
        return LayerNumber(name);
    } catch (const std::invalid_argument& error) {
        reader.Fail(error.what());
    }
}

SceneObject& BelowOrFail(DataReader& reader, SceneObject& object, const std::string& path) {
    auto* found = object.Find(path);
    if (!found) reader.Fail("there is no object \"" + path + "\" below \"" + object.Name() + "\"");
    return *found;
}

void ApplyComponent(TemplateReader& reader, const std::string& typeName, const Value& fields, SceneObject& object) {
    const auto* type = ComponentTypes::Get().Find(typeName);
    if (!type) reader.Fail("there is no component type \"" + typeName + "\", and an object has no such member");
    // A component that the object already has is read again instead of being doubled, so a
    // template can change single fields of what it uses.
    auto* component = type->find(object);
    // This has to be set before the fields are read, because Connect remembers it as the owner of
    // each reference.
    reader.object = &object;
    type->read(reader, fields, component ? *component : type->add(object));
}

/// The object that an authored one starts as: an empty one, or what it uses.
SceneObject& MakeObject(DataReader& reader, const Value& tree, const std::string& name, SceneObject* parent, int depth) {
    const auto* use = tree.Find("use");
    // The given name serves only an object made from nothing. One that uses another template
    // starts with that template's name.
    if (!use) return SceneObject::Create(name, parent);
    const DataReader::Inside inside(reader, "use");
    Asset<Template> used;
    ReadValue(reader, *use, used);
    // Only a use adds to the depth; children pass it on unchanged, so deep trees are no problem.
    return Build(*used, parent, depth + 1);
}

void ApplyMember(TemplateReader& reader, const std::string& name, const Value& value, SceneObject& object, int depth) {
    // The argument chooses the type that is read. A scale of 2 is read as a float and becomes {2,
    // 2, 2}.
    const auto read = [&]<class T>(T start) {
        ReadValue(reader, value, start);
        return start;
    };
    if (name == "use" || name == "active") return;  // done by whoever makes the object
    if (name == "name") object.SetName(read(std::string()));
    else if (name == "tag") object.tag = read(std::string());
    else if (name == "layer") object.layer = ReadLayer(reader, value);
    else if (name == "position") object.SetLocalPosition(read(Vector3()));
    else if (name == "rotation") object.SetLocalRotation(read(Quaternion()));
    else if (name == "scale") object.SetLocalScale(value.IsNumber() ? Vector3{1, 1, 1} * read(0.0f) : read(Vector3()));
    else if (name == "children") {
        const auto* list = value.As<Value::List>();
        if (!list) reader.FailExpected("a list", value);
        for (std::size_t index = 0; index < list->size(); ++index) {
            const DataReader::Inside inside(reader, index);
            const auto& child = (*list)[index];
            // Children are added to those that came with a used template; they do not replace
            // them.
            Apply(reader, child, MakeObject(reader, child, "Object", &object, depth), depth);
        }
    } else if (const auto at = name.find('@'); at != std::string::npos) {
        // "Text@Title" splits into the type "Text" and the path "Title"; "@Title" has no type and
        // applies members instead. The path is followed at once, so the object must come from a
        // used template or from members further up.
        auto& below = BelowOrFail(reader, object, name.substr(at + 1));
        if (at == 0) Apply(reader, value, below, depth);
        else ApplyComponent(reader, name.substr(0, at), value, below);
    } else {
        ApplyComponent(reader, name, value, object);
    }
}

void Apply(TemplateReader& reader, const Value& tree, SceneObject& object, int depth) {
    const auto* members = tree.As<Value::Record>();
    if (!members) reader.FailExpected("an object", tree);
    for (const auto& member : *members) {
        const DataReader::Inside inside(reader, member.name);
        ApplyMember(reader, member.name, member.value, object, depth);
    }
    // Applied after the other members, wherever it stands in the record.
    if (const auto* active = tree.Find("active")) {
        const DataReader::Inside inside(reader, "active");
        bool isActive = true;
        ReadValue(reader, *active, isActive);
        object.SetActive(isActive);
    }
}

SceneObject& Build(const Template& source, SceneObject* parent, int depth) {
    const auto& name = source.Name();
    TemplateReader reader("assets/templates/" + name + ".json");
    // Templates that use each other in a circle would recurse without end; the chain stops at
    // depth 51.
    if (depth > 50) reader.Fail("uses itself");
    // "ui/Button" gives "Button". Without a slash, rfind returns npos, and adding 1 wraps to 0,
    // which keeps the whole name.
    auto& object = MakeObject(reader, source.Tree(), name.substr(name.rfind('/') + 1), parent, depth);
    Apply(reader, source.Tree(), object, depth);
    // Runs after Apply, so a reference may name an object that is authored further down.
    reader.ConnectAll(object);
    return object;
}

}  // namespace

bool AssetKind<Template>::Exists(const std::string& name) { return std::filesystem::exists(AssetFolder() / "templates" / (name + ".json")); }

std::unique_ptr<Template> AssetKind<Template>::Open(const std::string& name) {
    return std::make_unique<Template>(name, ReadAuthoredFile("templates/" + name + ".json"));
}

SceneObject& Instantiate(const Template& source, SceneObject* parent) {
    auto& nursery = SceneObject::Create("Nursery", parent);  // inactive: nothing wakes before the whole tree stands
    nursery.SetActive(false);
    try {
        auto& object = Build(source, &nursery, 0);
        // The object must leave the nursery first, or it would be destroyed with it.
        object.SetParent(parent, false);
        nursery.DestroyNow();
        return object;
    } catch (...) {
        // Whatever Build had made before it failed hangs below the nursery and goes with it.
        nursery.DestroyNow();
        throw;
    }
}

void TemplateReader::Connect(const Value& reference, Step connect) {
    const auto* path = reference.As<std::string>();
    if (!path || !path->starts_with('@')) Fail("expected a reference such as \"@Play\"");
    // The owner is copied now, since `object` will point elsewhere by the time the step runs.
    ConnectToTop([owner = object, path = path->substr(1), connect = std::move(connect)](DataReader& reader, SceneObject& top) {
        auto& meant = BelowOrFail(reader, top, path);
        CheckMeaning(reader, *owner, meant, top);
        connect(reader, meant);
    });
}

void TemplateReader::CheckMeaning(DataReader& reader, const SceneObject& object, const SceneObject& meant, const SceneObject& top) {
    if (&meant == &top && &object != &top) reader.Fail("\"@\" is the whole template, not \"" + object.Name() + "\"");
}

void TemplateReader::ConnectAll(SceneObject& top) {
    // Each step runs under the place where it was noted, so that errors point to the field. A step
    // must not add connections, because this loop walks the same vector.
    for (const auto& [place, connect] : _connections) {
        const Inside inside(*this, place);
        connect(*this, top);
    }
    _connections.clear();
}

}  // namespace Larkspur::Engine
