/*
 * Puts buttons side by side, packed with a fixed gap or spread over a given width, and finds them
 * again by name.
 */
#include "ovri/module/common/layout/ButtonRow.h"

#include "engine/log.h"

namespace ovri {

ButtonRow::ButtonRow(const Options& options) : _gap(options.gap), _spread(options.width) {
    setName(options.name);
    setAnchor(CENTER);
    // Adding a child arranges the row at once, so _gap and _spread must be set by now.
    for (const auto& button : options.buttons) put<UIPushButton>(*this, button);
}

UIPushButton& ButtonRow::button(std::string_view name) const {
    auto* found = dynamic_cast<UIPushButton*>(find(name));
    if (!found) throw Error(join("no button named ", name));
    return *found;
}

void ButtonRow::place(const std::vector<Member>& members) {
    Size content;
    for (const Member& member : members) {
        content = {content.width + member.box.width, std::max(content.height, member.box.height)};
    }
    // At least 1, so that an empty row neither divides by zero nor gets a negative width.
    const double count = std::max<double>(static_cast<double>(members.size()), 1);
    const bool spreads = _spread > 0;
    // Half a gap stays at either end: two buttons of 100 over 300 get a gap of 50 and begin at 25
    // and 175.
    const double gap = spreads ? (_spread - content.width) / count : _gap;
    setSize({spreads ? _spread : std::round(content.width + gap * (count - 1)), std::round(content.height)});

    double left = spreads ? gap / 2 : 0;
    for (const Member& member : members) {
        member.moveTo({left, (height() - member.box.height) / 2});
        left += member.box.width + gap;
    }
}

}  // namespace ovri
