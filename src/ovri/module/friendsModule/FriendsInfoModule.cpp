/*
 * Shows a player's card: name, portrait, details, base and signature, with keys to befriend or
 * remove him, write a mail or chat. doLoad() copies the player's data into _player, which the keys
 * use later. Adding, removing and chatting end with the card closed, while writing a mail leaves
 * it open.
 */
#include "ovri/module/friendsModule/FriendsInfoModule.h"

#include "ovri/data/RoleTables.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/friendsModule/contactViews.h"
#include "ovri/module/mailModule/WriteMailData.h"
#include "ovri/module/screens.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

// Stands in for a player whose head is 0.
constexpr Int64 DEFAULT_HEAD = 1001;
constexpr double BASE_WIDTH = 170;

String detailsOf(const MapViewData& player) {
    // The lookup may find no rank, in which case a blank fills that place in the text. An empty
    // junTuan gets a text of its own.
    const auto* rank = the<CommanderManager>().getJunXianCfg(player.junXian);
    return getLang("friend_1018", player.junTuan.empty() ? getLang("mail_1014") : verbatim(player.junTuan), player.lv,
                   shortNumber(static_cast<double>(player.power)), rank ? rank->name : " ");
}

void putBase(Node& parent, const MapViewData& player) {
    const auto base = put<Column>(parent, {.gap = 2});
    // The look of the base follows from two lookups: fanRong gives a level, and the level gives
    // the row with the model's id. If there is no such row, the id is 0.
    const auto* looks =
        the<WorldManager>().getJiDiAvatarCfg(the<CommanderManager>().getProsperityLevel(player.fanRong).level);
    put<ModelView>(base, {.model = looks ? looks->waixing_id : 0, .width = BASE_WIDTH, .height = 130});
    put<Text>(base, {.text = getLang("world_fanRong", player.fanRong, player.fanRongMax),
                     .align = Align::Centre,
                     .width = BASE_WIDTH});
    put<Bar>(base, {.percent = percent(player.fanRong, player.fanRongMax), .width = BASE_WIDTH});
}

}  // namespace

void FriendsInfoModule::doLoad(const LoadData& data) {
    const auto* player = data.as<MapViewData>();
    if (!player) return close();
    // The keys' callbacks run after this call, so they need a copy that lives as long as the
    // module.
    _player = *player;

    Column& column = popup({.title = getLang("friend_1017")}).column();
    const auto section = put<Section>(column, {.align = Align::Left, .width = column.width()});
    put<Text>(section, {.text = join("#f0d3a1", verbatim(_player.playerName), "  #ffcc00VIP ", _player.vip),
                        .size = 24,
                        .width = section->innerWidth()});
    const auto card = put<ButtonRow>(section, {.gap = 16});
    AvatarPieces avatar = avatarOf(_player);
    // Changes only the pieces for the portrait; _player keeps its 0.
    if (avatar.head == 0) avatar.head = DEFAULT_HEAD;
    putPortrait(*card, avatar, 108);
    put<Text>(card, {.text = detailsOf(_player), .size = 20, .wrap = true, .width = 200});
    putBase(*card, _player);

    const auto signature = put<Section>(column, {.title = getLang("friend_1022"), .width = column.width()});
    put<Text>(
        signature,
        {.text = verbatim(_player.sign), .size = 20, .wrap = true, .width = signature->innerWidth(), .height = 56});
    putKeys(column);
}

void FriendsInfoModule::putKeys(Column& column) {
    // The card closes only when tryToAdd() reports success; otherwise it stays, and the player can
    // try again.
    const auto add = [this] {
        if (the<FriendsManager>().tryToAdd(_player.playerId)) close();
    };
    const auto write = [this] { open("WriteEMailMod", WriteMailData{.name = _player.playerName}); };
    // The first key is chosen once, while the card is built: remove for a friend, add for anyone
    // else. It does not change while the card is open, which is why both ways close it when they
    // succeed.
    put<ButtonRow>(column, {.buttons = {the<FriendsManager>().isMyFriends(_player.playerId)
                                            ? redKey("remove", getLang("friend_1024"), [this] { onClickBtnRemove(); })
                                            : redKey("add", getLang("friend_1023"), add),
                                        goldKey("mail", getLang("world_sendMail"), write),
                                        goldKey("talk", getLang("world_detial_chat"), [this] { talk(); })},
                            .width = column.width()});
}

void FriendsInfoModule::onClickBtnRemove() {
    showAlert({.type = "FriendsInfoModule.onClickBtnRemove",
               .text = getLang("friend_1025", verbatim(_player.playerName)),
               .today = true},
              [id = _player.playerId] {
                  // The alert is answered later, so the callback captures the id alone and closes
                  // the card by its name. It does not touch this module, which may be closed by
                  // then. The ovri:: is needed because a plain close would find the member
                  // function.
                  the<FriendsManager>().reqFriendsDeleteReq(id);
                  ovri::close("FriendsInfoMod");
              });
}

void FriendsInfoModule::talk() {
    the<ChatManager>().PrivateChat(_player.playerId, _player.playerName);
    close();
}

SCREEN(FriendsInfoModule)

}  // namespace ovri
