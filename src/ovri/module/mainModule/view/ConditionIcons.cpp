/*
 * Makes and disposes of icons as their conditions change, and packs the ones that exist. An entry
 * without an icon was not showing at the last refresh. refresh() goes in passes, so that the
 * callbacks for new icons find them already placed.
 */
#include "ovri/module/mainModule/view/ConditionIcons.h"

namespace ovri {

ConditionIcons::ConditionIcons(const Options& options) : _layout(options.layout) {
    for (const Slot& slot : options.slots) _entries.push_back({slot, nullptr});
}

void ConditionIcons::refresh() {
    std::vector<const Entry*> fresh;
    for (Entry& entry : _entries) {
        const bool shown = entry.slot.shown();
        if (shown && !entry.icon) {
            entry.icon = put<MainIconCell>(*this, entry.slot.icon);
            fresh.push_back(&entry);
        } else if (!shown && entry.icon) {
            // The entry is emptied first, so code run by the disposal or by removed() already
            // finds the icon gone.
            std::exchange(entry.icon, nullptr)->dispose();
            if (entry.slot.removed) entry.slot.removed();
        }
    }
    pack();
    // The pointers stay valid because _entries grows only in the constructor.
    for (const Entry* entry : fresh) {
        if (entry->icon && entry->slot.made) entry->slot.made(*entry->icon);
    }
    for (const auto& [slot, icon] : _entries) {
        if (icon && slot.updated) slot.updated(*icon);
    }
}

void ConditionIcons::setLayout(const Layout& layout) {
    _layout = layout;
    pack();
}

MainIconCell* ConditionIcons::icon(std::string_view name) const {
    for (const auto& [slot, icon] : _entries) {
        if (slot.icon.btnName == name) return icon.get();
    }
    return nullptr;
}

void ConditionIcons::pack() {
    int index = 0;
    for (const auto& [slot, icon] : _entries) {
        if (!icon) continue;
        // An icon that is flying in is left to its flight; its owner refreshes when it has landed.
        if (!icon->hasActions()) {
            icon->setPosition(placeOf(index));
            icon->setScale(_layout.scale);
        }
        // An icon in flight still uses up its index, which keeps its place open.
        ++index;
    }
}

Point ConditionIcons::placeOf(int index) const {
    // With 5 to a row, a step of (-85, 0) and a row step of (0, -92), index 6 lands at (-85, -92).
    // A perRow of 0 must not reach the division.
    const int row = _layout.perRow > 0 ? index / _layout.perRow : 0;
    return _layout.step * (index - row * _layout.perRow) + _layout.rowStep * row;
}

}  // namespace ovri
