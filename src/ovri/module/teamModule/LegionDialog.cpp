#include "ovri/module/teamModule/LegionDialog.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

LegionDialog::LegionDialog(Popup& box) : Column({.gap = 14, .width = box.column().width()}), _box(box) {
    addEvent<PlayerAttrNotify>([this, post = the<TeamManager>().post()] {
        if (the<TeamManager>().post() != post) close();
    });
}

Ref<Section> LegionDialog::putForm(const String& title, Align align) {
    return put<Section>(*this, {.title = title, .align = align, .width = width()});
}

}  // namespace ovri
