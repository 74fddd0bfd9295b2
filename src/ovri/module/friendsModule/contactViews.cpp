/*
 * Draws the marks of bookmarks, singly as pictures or as a row of toggles. MarkToggles keeps the
 * marks shown in _marks, and in _spent those already flipped since the last show().
 */
#include "ovri/module/friendsModule/contactViews.h"

#include "ovri/module/common/layout/kit.h"
#include "ovri/util/UIEffects.h"
#include "widgets/onTap.h"

namespace ovri {

String nameAndLevel(const String& name, Int64 level) {
    return join("#ffffff", verbatim(name), " ", COLOR_2_STR, " ", getLang("common_role_level", level));
}

CollectBtnCell::CollectBtnCell(const Options& options) {
    // No mark gives picture 1, and a mark of value 0 gives picture 2.
    const int number = options.mark ? *options.mark + 2 : 1;
    setName(join("mark", number));
    _picture = put<Picture>(*this, {.file = join("#common/btn_collect_", number, ".png"), .anchor = BOTTOM_LEFT});
    setSize(_picture->size());
    setAnchor(CENTER);
}

void CollectBtnCell::setOn(bool on) {
    setGray(_picture, !on);
    _picture->setOpacity(on ? 255 : 150);
}

MarkToggles::MarkToggles(const Options& options) : ButtonRow({.gap = 10}), _flipped(options.flipped) {
    for (const auto mark : {BookmarkMarks::ENEMY, BookmarkMarks::RESOURCE, BookmarkMarks::FRIEND}) {
        _toggles[mark] = put<CollectBtnCell>(*this, {.mark = mark});
        onTap(_toggles[mark], [this, mark] { flip(mark); });
    }
    // Comes after the loop, as show() touches every toggle.
    show({});
}

void MarkToggles::show(BookmarkMarks marks) {
    _marks = marks;
    _spent = {};
    for (std::size_t mark = 0; mark < _toggles.size(); ++mark) _toggles[mark]->setOn(marks.isOn[mark]);
}

void MarkToggles::flip(BookmarkMarks::Mark mark) {
    // The first flip finds false and goes on; a second finds true and stops. Without a callback
    // _spent is not touched.
    if (_flipped && std::exchange(_spent.isOn[mark], true)) return;
    _marks.isOn[mark] = !_marks.isOn[mark];
    _toggles[mark]->setOn(_marks.isOn[mark]);
    // Called last, so that the callback reads the new marks.
    if (_flipped) _flipped();
}

}  // namespace ovri
