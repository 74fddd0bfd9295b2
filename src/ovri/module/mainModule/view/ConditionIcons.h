#pragma once

#include "ovri/module/common/view/MainIconCell.h"

namespace ovri {

/// Icons that are there only while something is going on, packed without gaps from the node's position on. The owner
/// says in a table when each one shows, and calls refresh() when one of these conditions may have changed.
///
///     put<ConditionIcons>(root, {.slots = {{.shown = isAttacked, .icon = {.btnName = "alarm", .iconUrl = ...}}},
///                                .layout = {.step = {0, 76}}, .x = 45, .y = 310});
class ConditionIcons : public Node {
public:
    struct Slot {
        std::function<bool()> shown;
        MainIconCell::Options icon;
        std::function<void(MainIconCell&)> made;     // a new icon stands in its place: register it, let it fly in
        std::function<void(MainIconCell&)> updated;  // at every refresh that keeps or makes it: count, glow
        Callback removed;
    };

    struct Layout {
        Point step;      // from one icon to the next
        int perRow = 0;  // 0: all in one row
        Point rowStep;
        double scale = 1;
    };

    struct Options {
        std::vector<Slot> slots;  // in the order of packing
        Layout layout;
        PLACE
    };

    /// It is empty until the first refresh().
    explicit ConditionIcons(const Options& options);

    void refresh();
    void setLayout(const Layout& layout);
    /// By its btnName; empty while it does not show.
    MainIconCell* icon(std::string_view name) const;

private:
    struct Entry {
        Slot slot;
        Ref<MainIconCell> icon;
    };

    void pack();
    Point placeOf(int index) const;

    std::vector<Entry> _entries;
    Layout _layout;
};

}  // namespace ovri
