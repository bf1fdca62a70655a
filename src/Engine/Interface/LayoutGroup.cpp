/*
 * Measures the children of a group, puts them in a line or a grid, and walks a tree so that
 * parents are settled before what they hold. Arrange and ContentSize both start from Children, so
 * placing and hugging rest on the same sizes. WantedSize and ContentSize call each other through
 * nested groups, which brings the size of the innermost content outwards.
 */
#include "Engine/Interface/LayoutGroup.h"

#include "Engine/Interface/Graphic.h"

namespace Larkspur::Engine {
namespace {

/// With the content that an object hugs.
Vector2 WantedSize(const Rectangle& box) {
    auto size = box.Size();
    for (auto* graphic : box.graphics) size = graphic->WantedSize(size);
    // Comes after the graphics, so on an axis that the group hugs, its content replaces what they
    // asked for.
    if (const auto* layout = box.layout; layout && (layout->hugsWidth || layout->hugsHeight)) {
        const auto content = layout->ContentSize();
        if (layout->hugsWidth) size.x = content.x;
        if (layout->hugsHeight) size.y = content.y;
    }
    return size;
}

/// The start of something so long in a room: 0 puts it at the beginning, 2 at the end.
template <class Align>
float Start(float room, float length, Align align) { return (room - length) * static_cast<float>(static_cast<int>(align)) / 2; }

}  // namespace

// Measuring has an effect: in a column that stretches, the children get their new width here, even
// if only ContentSize asks.
std::vector<LayoutGroup::Child> LayoutGroup::Children() const {
    std::vector<Child> children;
    children.reserve(Object().Children().size());
    const float width = Inner(Rectangle::Of(Object()).Size()).x;
    for (const auto& child : Object().Children()) {
        auto* box = child->IsActive() ? child->GetComponent<Rectangle>() : nullptr;
        if (!box) continue;
        if (stretches && direction == LayoutDirection::Column) box->SetWidth(width);  // before a text in it says how high it is
        children.push_back({box, WantedSize(*box)});
    }
    return children;
}

int LayoutGroup::ColumnsWithin(float width, float cell) const {
    // Cells and the gaps between them take n * (cell + spacing) - spacing, so one spacing is added
    // to the width before dividing: 320 wide with cells of 100 and a spacing of 10 gives 330 / 110
    // = 3. The small addition keeps a quotient just under 3 from becoming 2, and the lower limit
    // of 1 prevents a division by zero. A fixed number of columns is not checked against the
    // width.
    return columns > 0 ? columns : std::max(1, static_cast<int>((width + spacing) / std::max(1.0f, cell + spacing) + 1e-3f));
}

Vector2 LayoutGroup::ContentSize() const {
    Vector2 sum, largest;
    const auto children = Children();
    for (const auto& child : children) {
        sum += child.size;
        largest = {std::max(largest.x, child.size.x), std::max(largest.y, child.size.y)};
    }
    const auto size = Rectangle::Of(Object()).Size();
    const auto gaps = [&](int count) { return spacing * static_cast<float>(std::max(0, count - 1)); };
    const int count = static_cast<int>(children.size());
    Vector2 content;
    switch (direction) {
        case LayoutDirection::Row: content = {sum.x + gaps(count), largest.y}; break;
        case LayoutDirection::Column: content = {largest.x, sum.y + gaps(count)}; break;
        case LayoutDirection::Grid: {
            // No more columns than children, but at least one, so that an empty grid does not
            // divide by zero. The division rounds up: 7 children in 3 columns need (7 + 2) / 3 = 3
            // rows. Columns are counted from the group's present width, even if it hugs its width.
            const int across = std::min(ColumnsWithin(Inner(size).x, largest.x), std::max(1, count)), down = (count + across - 1) / across;
            content = {largest.x * static_cast<float>(across) + gaps(across), largest.y * static_cast<float>(down) + gaps(down)};
        }
    }
    // The size less its inner part is just the padding, which the content gets on top.
    return content + size - Inner(size);
}

void LayoutGroup::Arrange() {
    auto children = Children();
    // Both ways of arranging need at least one child: the count minus one would wrap around, and a
    // grid would divide by zero columns.
    if (children.empty()) return;
    const auto area = Rectangle::Of(Object()).Area();
    const auto inner = Inner({area.width, area.height});
    const Rect room{area.x + padding.left, area.y + padding.bottom, inner.x, inner.y};
    if (direction == LayoutDirection::Grid) ArrangeGrid(children, room);
    else ArrangeLine(children, room);
}

void LayoutGroup::ArrangeLine(std::vector<Child>& children, Rect room) {
    const bool isRow = direction == LayoutDirection::Row;
    const float gaps = spacing * static_cast<float>(children.size() - 1);
    float length = gaps;
    for (auto& [box, size] : children) {
        if (stretches && isRow) size.y = room.height;
        // The share replaces the wanted length, whether larger or smaller: three children in 320
        // with a spacing of 10 get (320 - 20) / 3 = 100 each.
        if (shares) (isRow ? size.x : size.y) = ((isRow ? room.width : room.height) - gaps) / static_cast<float>(children.size());
        length += isRow ? size.x : size.y;
    }
    // Only the first child with such a text gives way. With 40 too much, a text of 100 becomes 60;
    // one of 30 becomes 0, and the row stays 10 too long.
    if (const float excess = length - room.width; isRow && excess > 0) {  // texts that can shrink make room
        const auto shrinks = [](const Child& child) { return std::ranges::any_of(child.box->graphics, &Graphic::CanShrink); };
        if (const auto text = std::ranges::find_if(children, shrinks); text != children.end()) {
            // Must come before the size changes, since it needs the old one.
            length -= std::min(excess, text->size.x);
            text->size.x = std::max(0.0f, text->size.x - excess);
        }
    }
    // Rows run from the left. Columns start at the upper edge and go down, as y points up, which
    // is why a child's height is taken off the pen below. In the middle, a length of 200 in a room
    // of 300 starts 50 in; one that is too long sticks out equally on both sides.
    float pen = isRow ? room.x + Start(room.width, length, align) : room.y + room.height - Start(room.height, length, verticalAlign);
    for (const auto& [box, size] : children) {
        if (isRow) {
            box->MoveTo({pen, room.y + room.height - size.y - Start(room.height, size.y, verticalAlign), size.x, size.y});
            pen += size.x + spacing;
        } else {
            box->MoveTo({room.x + Start(room.width, size.x, align), pen - size.y, size.x, size.y});
            pen -= size.y + spacing;
        }
    }
}

void LayoutGroup::ArrangeGrid(const std::vector<Child>& children, Rect room) {
    Vector2 cell;
    for (const auto& child : children) cell = {std::max(cell.x, child.size.x), std::max(cell.y, child.size.y)};
    const auto count = children.size(), across = std::min(count, static_cast<std::size_t>(ColumnsWithin(room.width, cell.x)));
    // Every cell brings one spacing and the last one gives it back: 3 cells of 100 with 10 between
    // them are 320 long.
    const auto lengthOf = [&](std::size_t cells, float side) { return static_cast<float>(cells) * (side + spacing) - spacing; };
    const float top = room.y + room.height - Start(room.height, lengthOf((count + across - 1) / across, cell.y), verticalAlign);
    for (std::size_t each = 0; each < count; ++each) {
        const auto column = each % across, row = each / across;
        // Each row is aligned by its own length: of 7 children in 3 columns, the last stands alone
        // and is centred, if so aligned, below the full rows.
        const auto inThisRow = std::min(across, count - row * across);  // the last row may be shorter
        const float left = room.x + Start(room.width, lengthOf(inThisRow, cell.x), align);
        const auto size = children[each].size;
        const Vector2 corner{left + static_cast<float>(column) * (cell.x + spacing), top - static_cast<float>(row) * (cell.y + spacing) - cell.y};
        // Children keep their sizes and stand in the middle of their cells.
        children[each].box->MoveTo({corner.x + (cell.x - size.x) / 2, corner.y + (cell.y - size.y) / 2, size.x, size.y});
    }
}

// The order matters: Refresh takes over the parent's area, hugging then settles the own size, and
// only then can the group place its children, before the walk goes down to them. Hugging a child
// of a group again would undo what the group has stretched, shared out or shrunk.
void ArrangeTree(SceneObject& object, bool isInGroup) {
    if (!object.IsActive()) return;
    auto* box = object.GetComponent<Rectangle>();
    if (box) {
        box->Refresh();
        if (!isInGroup) box->Hug(WantedSize(*box));  // else the group has done it
        if (box->layout) box->layout->Arrange();
    }
    // Goes by index and asks for the count each time, as a resize raises events whose handlers may
    // change the list.
    for (std::size_t index = 0; index < object.Children().size(); ++index) ArrangeTree(*object.Children()[index], box && box->layout);
}

}  // namespace Larkspur::Engine
