/*
 * Fills one recharge box for two occasions. Each doLoad() only picks a title and, where known, a
 * VIP level, and leaves the building to updateData(), which stacks the parts in the popup's column
 * from top to bottom. Level and gold are read once, while building, so an open box does not follow
 * later changes.
 */
#include "ovri/module/vipModule/VipPrompts.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/vipModule/VipBadge.h"
#include "ovri/module/vipModule/VipNeedData.h"
#include "ovri/module/vipModule/VipStatus.h"

namespace ovri {

void RechargePrompt::updateData(const String& title, int vipLevel) {
    const RoleManager& role = the<RoleManager>();
    Column& column = popup({.title = title, .width = 520}).column();
    auto bar = put<Picture>(column, {.file = "image/guide/guide_talk_title_bg.png"});
    put<VipBadge>(bar, {.level = role.getVipLevel(), .x = bar->width() / 2, .y = bar->height() / 2 + 1});
    // The level goes on to putVipLines() as given; it is 0 when the caller names none.
    putVipLines(put<Section>(column, {.width = column.width()}), vipLevel);

    auto owned = put<ButtonRow>(column, {.gap = 8});
    put<Text>(owned, {.text = getLang("common_10029"), .style = Text::NAME});
    put<Picture>(owned, {.file = "#common/gold.png"});
    put<Text>(owned, {.text = join(role.getJinBi()), .style = Text::GOLD});

    put<UIPushButton>(column, {.name = "recharge",
                               .skin = BUTTON_YELLOW,
                               .size = BUTTON_SIZE_4,
                               .icon = "#common/vip_recharge.png",
                               .click = [this] {
                                   open("VipRechargeMod");
                                   close();
                               }});
}

void NoGoldModule::doLoad(const LoadData& data) {
    // The record is tried first, as it alone carries the level needed.
    if (const auto* need = data.as<VipNeedData>()) return updateData(getLang("common_10043"), need->level);
    const int* code = data.as<int>();
    // Data of another type leaves the pointer null. That, like any other code, ends in the title
    // about lacking gold.
    const bool needsVip = code && *code == static_cast<int>(GameDef::ERROR_VIP_TOO_LOW);
    updateData(needsVip ? getLang("common_10043") : getLang("store_money_notEnough"));
}

void VipExpireModule::doLoad(const LoadData&) {
    updateData(getLang("vip_time_notEnough"));
}

SCREEN(NoGoldModule)
SCREEN(VipExpireModule)

}  // namespace ovri
