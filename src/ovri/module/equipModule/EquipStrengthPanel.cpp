/*
 * Shows what one more level brings to a part, lets the player add memory items to raise the
 * chance, and orders the work. refresh looks up the rows of the current and the next level and
 * fills the head, the rates, the stepper and the cost from them. The stepper calls accepts and
 * showRate, which work from the two rates that refresh has stored.
 */
#include "ovri/module/equipModule/EquipStrengthPanel.h"

#include "ovri/data/Rate.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/manager/VipManager.h"

namespace ovri {

namespace {

/// 44.41 x 300 comes out a hair below 13323, and must not lose a point by that.
double wholePower(double power) {
    constexpr double HAIR = 1e-6;
    return std::floor(power + HAIR);
}

}  // namespace

// The order reads _stepper only when the key is tapped, so it may be named here although the body
// creates it later.
EquipStrengthPanel::EquipStrengthPanel(Borrowed<Node> window, const ItemData& part)
    : EquipWorkPanel(window, part, {"equip_strength", "equip_strength_not_enough", [this] {
                                        the<EquipManager>().reqStrengthEquip(_part.pos,
                                                                             static_cast<UInt16>(_stepper->count()));
                                    }}) {
    putHead();
    auto aid = putAid();
    _stepper = put<Stepper>(aid, {.count = 0,
                                  .min = 0,
                                  .buttonGap = 28,
                                  .x = TEXT_X + 110,
                                  .y = AID_CHOICE_Y,
                                  .width = 120,
                                  .height = 40,
                                  .accepts = [this](Int64 count) { return accepts(count); },
                                  .changed = [this] { showRate(); }});
    _rate = put<Text>(aid, {.size = 20, .x = AID_NOTE_X, .y = AID_CHOICE_Y, .width = aid->width() - AID_NOTE_X});
}

void EquipStrengthPanel::refresh() {
    const auto& parts = the<EquipManager>();
    const int quality = qualityOf(_part.itemId);
    const PeiJianCfg* cfg = parts.getEquipCfg(_part.itemId);
    const PJqianghuaCfg* now = parts.getStrengthCfg(_part.level);
    // Null if the part or its level has no row, or if no higher level exists. A next that is set
    // therefore proves that cfg and now are set too, which the code below relies on.
    const PJqianghuaCfg* next = cfg && now ? parts.getStrengthCfg(_part.level + 1) : nullptr;
    showHead([&](double base) {
        return next ? std::optional(roundedPartValue(base * next->stepFrom(*now, quality))) : std::nullopt;
    });

    const auto unlessTop = [next](double gain) { return next ? std::optional(shortest(gain)) : std::nullopt; };
    const double power = parts.getPower(_part.itemId, _part.level, _part.diy);
    line(0).updateData(getLang("equip_strength_lv", _part.level) + "  ", unlessTop(1));
    // The gain is floored by itself: a power going from 10.6 to 12.3 is shown as 10 with a gain of
    // 1.
    line(1).updateData(getLang("equip_power", shortest(wholePower(power))) + "  ",
                       unlessTop(wholePower(parts.getPower(_part.itemId, _part.level + 1, _part.diy) - power)));
    if (!next) return showEnd(getLang("equip_strength_max"), true);

    _baseRate = next->chance(quality);
    const double vipRate = std::max(the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_12), 0);
    // The VIP's share is a part of the base chance, not of the chance with items. In units of
    // 1/10000, a privilege of 1000 on a base of 5000 gives 0.1 x 0.5 x 100 = 5 percent.
    _vipShare = vipRate / FULL_RATE * _baseRate / FULL_RATE * 100;
    const Int64 owned = parts.getMemoryNum();
    showAid(parts.getCommonCfg().item_1, owned, "equip_use_item");
    // Both rates must be set by now, since the stepper's callbacks read them. After an attempt
    // fewer items may be left: with 5 chosen and 3 owned, the choice drops to 3.
    _stepper->setMaxCount(owned);
    _stepper->setCurCount(std::min(_stepper->count(), owned));
    showCost({.gem = next->price(*cfg, quality)});
}

bool EquipStrengthPanel::accepts(Int64 count) const {
    // Tests the rate before the step, so the step that crosses 100 is still taken: at 98 percent
    // one more item is accepted, at 100 it is refused with a tip. Lowering the count is accepted
    // at any rate.
    if (count <= _stepper->count() || rate() + _vipShare < 100) return true;
    showKey("equip_rate_full");
    return false;
}

double EquipStrengthPanel::rate() const {
    return rateToPercent(_baseRate + static_cast<double>(_stepper->count() * partSettings().probability));
}

void EquipStrengthPanel::showRate() {
    _rate->setText(getLang("equip_rate", shortest(rate())) +
                   (_vipShare > 0 ? getLang("equip_rate_add", shortest(_vipShare)) : ""));
}

}  // namespace ovri
