/*
 * Shows one stack in a box and offers the keys that fit it, one set for weapon parts and one for
 * fragments. doLoad copies the stack into _stack, which the clicks read later. Improving opens
 * another window, while decomposing dispatches an event that EquipModule answers with a box of its
 * own. Wearing and composing go to the manager, and a refusal keeps the box open.
 */
#include "ovri/module/equipModule/EquipDetailModule.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/ItemTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/ShareMenu.h"
#include "ovri/module/equipModule/EquipCard.h"
#include "ovri/module/equipModule/EquipStrengthData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Equip.h"
#include "ovri/util/ChatTag.h"

namespace ovri {

namespace {

/// False if an earlier order is in the way.
bool compose(const ItemData& stack, Int64 needed) {
    // Enough fragments of its own means no question and no universal ones. With 30 held of 50
    // needed, the alert below names the 20 that universal fragments must fill.
    if (stack.count >= needed) return the<EquipManager>().reqComposeEquip(stack.pos);
    // Checked before the alert, so the player isn't asked while an earlier order still blocks a
    // new one.
    if (mustWaitFor<EquipComposeReq>()) return false;
    showAlert({.type = "EquipDetailModule:onBtnClick",
               .text = getLang("equip_use_universal", needed - stack.count),
               .today = true},
              [pos = stack.pos] { the<EquipManager>().reqComposeEquip(pos, {}, true); });
    // True here means that the question was put, not that the order was sent. The caller then
    // closes the box, which is why the callback holds its own copy of pos.
    return true;
}

}  // namespace

void EquipDetailModule::doLoad(const LoadData& data) {
    const auto* stack = data.as<ItemData>();
    const auto* item = stack ? row<DaoJbiaoCfg>(stack->itemId) : nullptr;
    if (!item) return close();
    _stack = *stack;
    Popup& box = popup({.title = getLang(item->isWeaponPart() ? "equip_detail" : "equip_chip_detail")});
    putEquipCard(box.column(), _stack);
    item->isWeaponPart() ? putPartKeys(box) : putFragmentKeys(box.column());
}

// The action runs before close because the actions passed in read _stack from this module.
ButtonListener EquipDetailModule::closing(Callback action) {
    return [this, action] {
        action();
        close();
    };
}

void EquipDetailModule::putPartKeys(Popup& box) {
    Column& column = box.column();
    const auto improve = [this](int tab) {
        return closing([this, tab] { open("EquipStrengthMod", EquipStrengthData{tab, _stack}); });
    };
    put<ButtonRow>(column,
                   {.buttons = {blueKey("strength", getLang("equip_strength"), improve(EquipStrengthData::STRENGTHEN)),
                                blueKey("diy", getLang("equip_diy"), improve(EquipStrengthData::MODIFY)),
                                blueKey("advance", getLang("equip_advance"), improve(EquipStrengthData::ADVANCE))},
                    .width = column.width()});

    const auto decompose = [this] {
        dispatchEvent(EventName::EQUIP_PREVIEW, EquipPreview{PartOperation::Decompose, DaoJbiaoCfg::PARTS, _stack.pos});
    };
    const auto share = [this, &box] {
        // The tag lists id, count, diy and level in this order; a reader of the tag relies on it.
        const ChatTag tag{'i', {join(_stack.itemId), join(_stack.count), join(_stack.diy), join(_stack.level)}};
        put<ShareMenu>(box, {.message = tag.text(), .x = box.width() / 2, .y = 2.5 * Popup::PADDING, .z = 10});
    };
    const bool stored = isStored(_stack.pos);
    auto keys =
        put<ButtonRow>(column, {.buttons = {redKey("decompose", getLang("equip_decompose"), closing(decompose)),
                                            blueKey("share", getLang("common_10024"), share),
                                            goldKey("toEquip", getLang(stored ? "equip_wear" : "equip_take_off"),
                                                    [this] {
                                                        // The same request serves for putting on and taking
                                                        // off; only the label depends on where the part is.
                                                        if (the<EquipManager>().reqWearEquip(_stack.pos)) close();
                                                    })},
                                .width = column.width()});
    // A worn part can't be decomposed from here until it is taken off.
    setGray(keys->button("decompose"), !stored);
}

void EquipDetailModule::putFragmentKeys(Column& column) {
    const auto* fragment = the<EquipManager>().getEquipChipCfg(_stack.itemId);
    const bool composes = fragment && fragment->composes();
    // A fragment that composes into nothing needs 0, so the shortage test below fails and it ends
    // with a grey compose key.
    const Int64 needed = composes ? fragment->num : 0;
    auto keys = put<ButtonRow>(column, {.width = column.width()});
    put<UIPushButton>(keys, redKey("decompose", getLang("equip_decompose"),
                                   closing([this] { dispatchEvent(EventName::EQUIP_DECOMPOSE_CHIP, _stack); })));
    // Universal fragments count towards the need: 30 held and 10 universal fall short of 50 and
    // give the "get" key, which just closes the box, while 30 and 20 give the compose key.
    if (_stack.count + the<EquipManager>().getUniversalNum() < needed) {
        put<UIPushButton>(keys, blueKey("get", getLang("common_get"), [this] { close(); }));
        return;
    }
    const auto click = [this, needed] {
        if (compose(_stack, needed)) close();
    };
    setGray(put<UIPushButton>(keys, goldKey("compose", getLang("equip_compose"), click)), !composes);
}

SCREEN(EquipDetailModule)

}  // namespace ovri
