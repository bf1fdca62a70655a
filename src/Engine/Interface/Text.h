#pragma once
// A text of the interface, set in its object's rectangle.
//
//   "Text": { "term": "play", "size": 50, "weight": "Bold", "colour": "#FFF4DE" }
//
// All fields of TextStyle stand beside the others.
#include "Engine/Interface/Graphic.h"
#include "Engine/Text/Label.h"

namespace Larkspur::Engine {

class Text : public Graphic {
public:
    Text() {
        colour = Ink;
        takesTaps = false;
    }

    Label label;
    bool hugs = false;  // its rectangle becomes as wide as the text; as high instead, if it wraps

    std::string Shown() const { return label.Text(); }
    void SetText(std::string text) { label.SetText(std::move(text)); }
    /// Shows the text of a term, in whatever language, with something behind it.
    void SetTerm(std::string term, std::string suffix = {}) { label.SetTerm(std::move(term), std::move(suffix)); }
    /// The letters as they lie now; they may be moved.
    TextLayout& Layout() { return label.In(Box().Area()); }

    void Draw(Painter& painter) override;
    Vector2 WantedSize(Vector2 size) override;
    bool CanShrink() const override { return hugs && (label.Style().smallestSize > 0 || label.Style().dots); }

    static constexpr std::string_view RecordName() { return "Text"; }
    template <class Visitor>
    void VisitFields(Visitor&& visit) {
        Graphic::VisitFields(visit);
        VisitNamed(visit, "hugs", hugs);
        label.VisitFields(visit);
    }
};

/// Animators move what is the same for all graphics: the letters of a text are set only when it changes.
inline Member FindMember(Text& text, std::string_view name) { return FindMember(static_cast<Graphic&>(text), name); }

}  // namespace Larkspur::Engine
