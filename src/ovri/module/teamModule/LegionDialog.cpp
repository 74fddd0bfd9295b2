/*
 * Makes a column as wide as the popup's own, closes the popup on a change of post, and adds
 * sections of full width.
 */
#include "ovri/module/teamModule/LegionDialog.h"

#include "ovri/module/common/askAsMember.h"

namespace ovri {

LegionDialog::LegionDialog(Popup& box) : Column({.gap = 14, .width = box.column().width()}), _box(box) {
    onPostChange(*this, [this] { close(); });
}

Ref<Section> LegionDialog::putForm(const String& title, Align align) {
    return put<Section>(*this, {.title = title, .align = align, .width = width()});
}

}  // namespace ovri
