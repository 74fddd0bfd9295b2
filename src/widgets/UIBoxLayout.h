#pragma once

#include "widgets/Margins.h"
#include "widgets/display.h"

namespace ovri {

/// Whether a widget keeps its size along an axis, or takes the room that there is.
enum class SizePolicy { Fixed, Auto };

/// The room of one widget in a UIBoxLayout.
struct LayoutRoom {
    SizePolicy horizontal = SizePolicy::Fixed;
    SizePolicy vertical = SizePolicy::Fixed;
    Margins margin;
};

/// Puts widgets in a row on its bottom edge, or in a column on its left edge. Those that may grow share what the fixed
/// ones leave. A side that is not given is as long as the widgets need. Its anchor is the lower left corner.
///
///     put<UIBoxLayout>(root, {.y = 20, .width = 640})->addWidget(back).addStretch().addWidget(confirm);
class UIBoxLayout : public Node {
public:
    struct Options {
        String name;
        Flow flow = Flow::LeftToRight;
        Margins padding;
        PLACE
    };

    explicit UIBoxLayout(const Options& options);

    UIBoxLayout& addWidget(Ref<Node> widget, const LayoutRoom& room = {});
    /// Empty room that grows.
    UIBoxLayout& addStretch();
    /// Lays all out again, after a widget has changed its size or left.
    void applyLayout();

protected:
    bool isRow() const { return _flow == Flow::LeftToRight || _flow == Flow::RightToLeft; }

private:
    struct Slot {
        Ref<Node> widget;
        LayoutRoom room;
    };

    bool growsAlong(const LayoutRoom& room) const;
    Size neededSize() const;
    void growWidgets(Size needed);

    Flow _flow;
    Margins _padding;
    Size _given;
    std::vector<Slot> _slots;  // from the left, or from the bottom
};

}  // namespace ovri
