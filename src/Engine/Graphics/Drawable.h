#pragma once
// A component that is seen. Each frame every camera that sees its object's layer calls Draw, in this order:
//
//   solid ones (meshes of the ground), the deepest first; later ones stand before or behind them as their z says;
//   then by sorting layer, sorting order and z, the deepest first. Among equals the order is free, so that their textures can be
//   taken together.
#include "Engine/Graphics/Painter.h"
#include "Engine/Scenes/Component.h"

namespace Larkspur::Engine {

class DrawingOrder;

/// Authored by its name in assets/layers.json.
struct SortingLayer {
    int number = Default();
    static int Default();
    friend bool operator==(SortingLayer, SortingLayer) = default;
};
void ReadValue(DataReader& reader, const Value& value, SortingLayer& out);

class Drawable : public Component {
public:
    SortingLayer sortingLayer;
    int sortingOrder = 0;
    DESCRIBE(Drawable, sortingLayer, sortingOrder)

    virtual void Draw(Painter& painter) = 0;
    /// When it is drawn among the others.
    virtual Layering GetLayering() const { return Layering::Plain; }
    /// The texture that it mostly uses.
    virtual const Texture* MainTexture() const { return nullptr; }

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    /// Among whom it is drawn: the host's above it, else the world's.
    virtual DrawingOrder& FindOrder() const;

private:
    DrawingOrder* _order = nullptr;
};

/// Drawables that run, in the order of drawing.
class DrawingOrder {
public:
    /// What cameras draw.
    static DrawingOrder& World();
    void Add(Drawable& drawable);
    void Remove(Drawable& drawable);

    struct Entry {
        std::uint64_t place;
        unsigned texture, arrival;
        Drawable* drawable;
        friend auto operator<=>(const Entry&, const Entry&) = default;
    };
    /// Valid until a drawable comes or goes.
    const std::vector<Entry>& Get();

private:
    std::vector<Entry> _entries;
};

/// A component that draws the drawables below its object itself, in a place of its own: so particles can lie within the interface.
class DrawableHost {
public:
    virtual ~DrawableHost() = default;
    virtual DrawingOrder& Drawables() = 0;
};

}  // namespace Larkspur::Engine
