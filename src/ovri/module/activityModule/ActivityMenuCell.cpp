/*
 * Draws one activity as a button with icon, name and red dot, and reports its id when clicked. The
 * constructor builds the parts once; show() fills them for an activity, and setMenuSelected()
 * changes only the look.
 */
#include "ovri/module/activityModule/ActivityMenuCell.h"

#include "ovri/data/ActivityTables.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/platform/SDKManager.h"
#include "widgets/UIPushButton.h"

namespace ovri {

ActivityMenuCell::ActivityMenuCell(Handler<UInt32> chosen) {
    setSize({WIDTH, HEIGHT});
    // The id is read at the click, so a cell that show() has since given another activity reports
    // the new one.
    _button = put<UIPushButton>(*this, {.skin = "image/activity/menuNormal.png",
                                        .x = WIDTH / 2,
                                        .y = HEIGHT / 2,
                                        .click = [this, chosen = std::move(chosen)] { chosen(_id); }});
    // They count from the middle of the button.
    _icon = put<Picture>(_button, {.y = 15});
    _name = put<Text>(_button, {.size = 24, .align = Align::Centre, .y = -40, .width = 112});
    _dot = put<Picture>(_button, {.file = "image/common/zhujiemian_hongdian.png", .x = 52.5, .y = 45});
}

void ActivityMenuCell::show(const ActState& activity) {
    const auto* cfg = row<ActivityCommonCfg>(activity.id);
    // _id still holds the activity of the previous call here, so filling the cell again with the
    // same one does not report its missing row twice.
    if (!cfg && _id != activity.id) {
        the<SDKManager>().sendTraceErrMsg(join("ActivityMenuCell:initUI  >>>>>>>  ErrorActId == ", activity.id));
    }
    _id = activity.id;
    setVisible(cfg);
    if (!cfg) return;
    _dot->setVisible(activity.num > 0);
    _icon->setPicture(cfg->icon);
    _name->setText(cfg->name);
    _button->setName(join("activity", activity.id));
}

void ActivityMenuCell::setMenuSelected(bool selected) {
    _button->setButtonImageAll(selected ? "image/activity/menuSelected.png" : "image/activity/menuNormal.png");
    // The text stays as it is; it is set again only to change its colour.
    _name->setText(_name->text(), selected ? COLOR_1 : COLOR_7);
}

}  // namespace ovri
