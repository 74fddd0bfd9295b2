/*
 * Stacks its members from the top down and sizes itself to hold them, then tells the owner when
 * that size has changed.
 */
#include "ovri/module/common/layout/Column.h"

namespace ovri {

Column::Column(const Options& options) : Column(options, {}) {}

Column::Column(const Options& options, const Margins& padding) : _options(options), _padding(padding) {
    setName(options.name);
    setAnchor(TOP_CENTER);
    setSize({options.width, std::max(options.height, padding.upright())});
}

void Column::place(const std::vector<Member>& members) {
    // Begins one gap short, because the loop adds a gap for every member: heights 40 and 60 with a
    // gap of 10 make 110.
    Size content{0, members.empty() ? 0 : -_options.gap};
    for (const Member& member : members) {
        content = {std::max(content.width, member.box.width), content.height + member.box.height + _options.gap};
    }
    const Size before = size();
    setSize({_options.width > 0 ? _options.width : std::round(content.width + _padding.across()),
             std::max(_options.height, std::round(content.height + _padding.upright()))});

    double top = height() - _padding.top;
    for (const Member& member : members) {
        const double spare = width() - _padding.across() - member.box.width;
        member.moveTo({_padding.left + spare * shareBefore(_options.align), top - member.box.height});
        top -= member.box.height + _options.gap;
    }
    // arrange() runs in every frame, so without the comparison the callback would too.
    if (size() != before && _options.resized) _options.resized();
}

}  // namespace ovri
