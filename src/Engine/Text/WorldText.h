#pragma once
// A text in the world: on flags, signs and boards. Its box lies around the object; sizes are units.
#include "Engine/Graphics/Drawable.h"
#include "Engine/Text/Label.h"

namespace Larkspur::Engine {

class WorldText : public Drawable {
public:
    WorldText() { label.SetStyle({.size = 0.3f}); }

    Label label;
    Colour colour = Ink;
    Vector2 box{1, 1};

    void Draw(Painter& painter) override;

    static constexpr std::string_view RecordName() { return "WorldText"; }
    template <class Visitor>
    void VisitFields(Visitor&& visit) {
        Drawable::VisitFields(visit);
        VisitNamed(visit, "colour, box", colour, box);
        label.VisitFields(visit);
    }
};

}  // namespace Larkspur::Engine
