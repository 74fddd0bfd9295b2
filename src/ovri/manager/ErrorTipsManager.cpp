/*
 * Turns the server's error codes, and requests that went unanswered or came too early, into
 * something the player sees. A code runs through onErrorCode(), which picks out a login elsewhere,
 * then a VIP level that is too low, then the shortages, and shows the rest as a tip. Nothing is
 * kept between errors, but an open relogin alert and a running sweep each silence some of them.
 */
#include "ovri/manager/ErrorTipsManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/manager/SweepManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/module/netModule/NetErrorReport.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/GameErrors.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

struct Shortage {
    UInt32 code;
    int itemId;
};

// Links each code to the item that is lacking. A code that is not listed here falls through to the
// plain tip.
constexpr Shortage SHORTAGES[] = {
    {10110, GameDef::ITEM_IRON},   {10111, GameDef::ITEM_COPPER},  {10112, GameDef::ITEM_PETROLEUM},
    {10113, GameDef::ITEM_GEM},    {10114, GameDef::ITEM_SILICON}, {10115, GameDef::ITEM_GOLD},
    {10116, GameDef::ITEM_ENERGY},
};

String textOf(UInt32 code) {
    const auto text = gameErrstr(code);
    // An unknown code still gives a message, with the number itself at its end.
    return text ? String(*text) : join(getLang("common_lostErrorId"), code);
}

void offerRelogin() {
    if (the<AlertManager>().getAlert(RELOGIN_ALERT)) return;  // the same news may have come as a kick-out
    // Whichever way the player answers, the event goes out and carries whether it was a yes.
    fatalAlert({.type = AlertType::OTHER_PLACES_LANDING_ALERT, .text = textOf(GameDef::ERROR_LOGGED_IN_ELSEWHERE)},
               [](AlertAnswer answer) { dispatchEvent(EventName::NET_RELOGIN_REPORT, answer.yes()); });
}

void openNoGold(UInt32 code) {
    open("NoGoldMod", static_cast<int>(code));
}

void onShortage(const Shortage& shortage) {
    // A sweep hears these codes too, and ends with a word of its own.
    if (the<SweepManager>().isSweeping()) return;
    // Gold has a window of its own, the same that a low VIP level opens; the code tells that
    // window which case it is.
    if (shortage.itemId == GameDef::ITEM_GOLD) return openNoGold(shortage.code);
    doNotEnoughItem(shortage.itemId, shortage.code);
}

void onErrorCode(UInt32 code) {
    if (code == GameDef::ERROR_LOGGED_IN_ELSEWHERE) return offerRelogin();
    if (code == GameDef::ERROR_VIP_TOO_LOW) return openNoGold(code);
    if (auto* shortage = findBy(SHORTAGES, &Shortage::code, code)) return onShortage(*shortage);
    showKey(textOf(code));
}

}  // namespace

void ErrorTipsManager::registerAll() {
    addEvent<ErrCodeNotify>([](const ErrCodeNotify& error) { onErrorCode(error.code); });
    addEvent(REQUEST_UNANSWERED, [] { showKey("common_noAnswer"); });
    addEvent(REQUEST_TOO_EARLY, [] { showKey("common_tooEarly"); });
}

MANAGER(ErrorTipsManager)

}  // namespace ovri
