#pragma once
// Puts the active children of its object side by side, every frame. Children keep their sizes unless a field says otherwise; a text
// that hugs, and a group that hugs, bring the size of what they hold. Where a row is too short, a text that may shrink does.
#include "Engine/Interface/Rectangle.h"
#include "Engine/Text/TextLayout.h"

namespace Larkspur::Engine {

/// Grid: rows from the upper left; every cell is as large as the largest child.
DEFINE_ENUM(LayoutDirection, Row, Column, Grid)

class LayoutGroup : public Component {
public:
    LayoutDirection direction = LayoutDirection::Row;
    Sprite::Border padding;
    float spacing = 0;                    // between neighbours
    HorizontalAlign align = HorizontalAlign::Centre;
    VerticalAlign verticalAlign = VerticalAlign::Middle;
    bool hugsWidth = false, hugsHeight = false;  // its own size follows what it holds
    bool stretches = false;               // children become as high as the row, or as wide as the column
    bool shares = false;                  // children share the whole length
    int columns = 0;                      // of a grid; 0: as many as there is room for
    DESCRIBE(LayoutGroup, direction, padding, spacing, align, verticalAlign, hugsWidth, hugsHeight, stretches, shares, columns)

    /// Puts the children in their places. Happens by itself once a frame, before drawing.
    void Arrange();
    /// What the children and the padding take.
    Vector2 ContentSize() const;

    void OnEnabled() override { Rectangle::Of(Object()).layout = this; }
    void OnDisabled() override { Rectangle::Of(Object()).layout = nullptr; }

private:
    struct Child {
        Rectangle* box;
        Vector2 size;
    };
    std::vector<Child> Children() const;
    Vector2 Inner(Vector2 size) const { return size - Vector2{padding.left + padding.right, padding.top + padding.bottom}; }
    void ArrangeLine(std::vector<Child>& children, Rect room);
    void ArrangeGrid(const std::vector<Child>& children, Rect room);
    int ColumnsWithin(float width, float cell) const;
};

/// Brings every rectangle of a tree up to date, parents first.
void ArrangeTree(SceneObject& object, bool isInGroup = false);

}  // namespace Larkspur::Engine
