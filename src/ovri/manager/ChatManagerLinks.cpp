// What the tags of the chat do when they are tapped. Strangers write them: a field that is no number in its range, or
// names no row, makes the tap do nothing.

#include "ovri/core/requestOnce.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/ShipTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/manager/ArenaManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/mapOrders.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/alerts/WeaponSheet.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/util/ChatTag.h"

namespace ovri {
namespace {

// A longer piece is dropped before it is parsed, so a tap on it does nothing.
constexpr std::size_t LONGEST_TAG = 2048;
constexpr Int64 LAST_ID = Int64{1} << 53;  // the wire is exact up to here
// A player id up to LAST_NON_PLAYER is answered with a word instead of a request.
constexpr Int64 LAST_NON_PLAYER = 1000, HIGHEST_LEVEL = 999;

// Numbers in the second field of an 'l' tag that get special treatment in followLink. A number
// that is not listed is taken for a screen.
enum Link {
    CREATE_LEGION = 38,
    LEGION = 48,
    LEGION_CHAPTERS = 57,
    FIRST_OF_WAR = 107,  // with the next five the windows of the legions' war
    LAST_OF_WAR = 112,
    RED_ENVELOPE = 999,
    WORLD_MAP = 1002
};

/// Steps of the login, the tutorial or a fight, and celebrations: the game alone knows when their time has come.
constexpr std::string_view NEVER_LINKED[] = {
    "LoginMod",        "CreatePlayerMod", "World",           "MainMod",      "WildWorldMod",
    "ChatNoticeMod",   "FightMod",        "GuideMod",        "GuideTalkMod", "GuideRewardMod",
    "NewWeaponMod",    "NewShipMod",      "NewCommanderMod", "NewWinMod",    "RoleLevelChangeMod",
    "GetSkillChipMod", "NewBuildingMod",  "BuildCircleMod"};

// Zero and negative numbers are refused too, so an id that comes back is at least 1.
std::optional<Int64> idAt(const ChatTag& tag, std::size_t field) {
    return tag.number(field, 1, LAST_ID);
}

void showPlayer(const ChatTag& tag) {
    // The range reaches below zero so that such ids still get the word below instead of being
    // dropped. An id of 1000 shows the word, 1001 asks the server.
    const auto id = tag.number(0, -LAST_ID, LAST_ID);
    if (!id) return;
    if (*id <= LAST_NON_PLAYER) return showWord("不能查看自己");
    the<FriendsManager>().reqFriendsLookReq(*id);
}

// The bag type in the item's own row, not the tag, picks the window. A bag type without a branch
// shows nothing, and neither does a weapon without a row in WuQiCfg.
void showItem(const ChatTag& tag) {
    auto* item = row<DaoJbiaoCfg>(idAt(tag, 0).value_or(0));
    const auto count = tag.number(1, 0, UINT32_MAX);
    if (!item || !count) return;

    auto& alerts = the<AlertManager>();
    if (item->bag_type == DaoJbiaoCfg::Bag::Base) {
        alerts.showItemTipsAlert("Chat_Show_Item", {.itemId = item->id});
    } else if (item->bag_type == DaoJbiaoCfg::Bag::Equipment) {
        // A level that the tag leaves out counts as 0, but one that is there and unreadable or
        // above 999 comes back empty and stops the tap. So a tag with two fields shows an
        // equipment at 0 and 0.
        const auto levelAt = [&](std::size_t field) {
            return field < tag.fields.size() ? tag.number(field, 0, HIGHEST_LEVEL) : 0;
        };
        const auto diy = levelAt(2), level = levelAt(3);
        // This asks whether the levels could be read, so a level of 0 passes.
        if (!diy || !level) return;
        alerts.showEquipTipsAlert("Chat_Show_Equip",
                                  {item->id, *count, static_cast<int>(*diy), static_cast<int>(*level)});
    } else if (item->bag_type == DaoJbiaoCfg::Bag::Weapon && row<WuQiCfg>(item->id)) {
        alerts.showWeaponTipsAlert("Chat_Show_Weapon", {.weaponId = item->id, .weaponNum = count, .isShowBtn = false});
    }
}

void showUnit(const ChatTag& tag) {
    if (const auto tips = weaponTipsOf(tag)) the<AlertManager>().showWeaponTipsAlert("Chat_Show_Weapon", *tips);
}

// Field 0 is the carrier and field 1 its level. Field 2 is not read, and the pieces follow from
// field 3 on, so a tag may have at most 13 fields.
void showCarrier(const ChatTag& tag) {
    constexpr std::size_t FIRST_PIECE = 3, SLOTS = 10;
    auto* type = row<HangMuCfg>(idAt(tag, 0).value_or(0));
    const auto level = tag.number(1, 0, HIGHEST_LEVEL);
    if (!type || !level || tag.fields.size() > FIRST_PIECE + SLOTS) return;

    ShipTips tips{.shipId = type->id, .shipLv = static_cast<int>(*level)};
    for (std::size_t field = FIRST_PIECE; field < tag.fields.size(); ++field) {
        const auto piece = tag.number(field, 0, UINT32_MAX);
        // A 0 is an empty slot and is pushed like a piece, so that the pieces after it keep their
        // places. One piece without a row stops the whole window.
        if (!piece || (*piece != 0 && !row<HangMuSkillCfg>(*piece))) return;
        tips.weaponList.push_back(static_cast<UInt32>(*piece));
    }
    the<AlertManager>().showShipTipsAlert("ShareShipTips", tips);
}

void showPlace(const ChatTag& tag) {
    const auto position = tag.number(0, 0, INT32_MAX);
    // Only the position is used, but the tag must still have three or four fields.
    if (!position || (tag.fields.size() != 3 && tag.fields.size() != 4)) return;
    const Tile tile = WorldUtil::numToTile(static_cast<int>(*position));
    // A position may be any number up to INT32_MAX, so its tile can lie beyond the edge of the map
    // and has to be checked before the map moves there.
    if (tile.x <= GameDef::WORLD_MAX_X && tile.y <= GameDef::WORLD_MAX_Y) showOnMap(*position);
}

// The report id stands right after the sharer's. The tag must have five fields in all, wherever
// the pair begins: at 0 for 'x', at 1 for 'z'.
void showMailReport(const ChatTag& tag, std::size_t sharerField) {
    const auto sharer = idAt(tag, sharerField), report = idAt(tag, sharerField + 1);
    if (tag.fields.size() == 5 && sharer && report) the<MailManager>().reqReportShareInfoReq(*sharer, *report);
}

void showFightReport(const ChatTag& tag) {
    constexpr Int64 ARENA = 3;
    // An empty id also differs from ARENA, so each first field other than 3 leads to the mail
    // reports.
    if (idAt(tag, 0) != ARENA) return showMailReport(tag, 1);
    const auto sharer = idAt(tag, 1), report = idAt(tag, 2);
    if (sharer && report) the<ArenaManager>().reqArenaShareReportReq(*sharer, *report);
}

void showReplay(const ChatTag& tag) {
    // The second field is not read, but a tag without it, or with more, is refused.
    if (const auto battle = idAt(tag, 0); battle && tag.fields.size() == 2)
        the<MailManager>().reqFightReportReq(*battle);
}

void showLegion(const ChatTag& tag) {
    // Without the legion building, or while it is at level 0, the player gets a hint and the
    // legion stays closed.
    auto* house = the<BuildManager>().getBuildDataById(GameDef::BUILDING_TEAM);
    if (!house || house->lv == 0) return showKey("task_1036");
    // Field 1 holds the number of the link, so what the link needs begins at field 2.
    if (const auto legion = idAt(tag, 2)) the<TeamManager>().checkOpenTeamMod(*legion);
}

void grabEnvelope(const ChatTag& tag) {
    // The index counts from 0, while the id has to be at least 1.
    const auto id = idAt(tag, 2), index = tag.number(3, 0, INT32_MAX);
    if (tag.fields.size() != 4 || !id || !index) return;
    requestOnce<ActRedEnvelopeRsp>(ActRedEnvelopeReq{*id, static_cast<Int32>(*index)});
}

/// A link passes only a tab, and not as JSON, which would read as any data: so a screen that needs more stays closed.
void openLinkedScreen(std::string_view idAndTab) {
    // A target without a tab opens at tab 1. The name is checked against NEVER_LINKED after
    // parsing, so the check goes by the screen that would really open.
    const auto target = ScreenTarget::parse(idAndTab);
    if (!target || std::ranges::count(NEVER_LINKED, ScreenName(target->id).name)) return;
    open(target->id, TabData{target->index.value_or(1)});
}

void followLink(const ChatTag& tag) {
    if (tag.fields.size() < 2) return;
    // A field that gives no number counts as 0, which matches no case below, and is then tried as
    // a screen.
    const Int64 link = numberAt(tag.fields[1], 0).value_or(0);
    // For members of a legion 107 to 112 match no case below and open as ordinary screens. This
    // check is all that sets them apart.
    if (link >= FIRST_OF_WAR && link <= LAST_OF_WAR && !the<RoleManager>().isInGroup()) return showKey("team_1161");
    switch (link) {
        case LEGION_CHAPTERS: return the<TeamManager>().openCopies();
        case CREATE_LEGION:
        case LEGION: return showLegion(tag);
        case RED_ENVELOPE: return grabEnvelope(tag);
        case WORLD_MAP: return the<WorldManager>().changeScene(SceneId::World);
    }
    // The whole field is passed on, not the number read from it, because the tab is parsed from
    // the same text.
    openLinkedScreen(tag.fields[1]);
}

}  // namespace

// The length is checked before parsing, since a stranger decides how long the piece is. The kind
// of the tag then picks one function, which checks its own fields. A kind without a case does
// nothing.
void ChatManager::chatInfoLinkto(std::string_view piece) {
    const auto tag = piece.size() <= LONGEST_TAG ? ChatTag::parse(piece) : std::nullopt;
    if (!tag) return;
    switch (tag->kind) {
        case 'p': return showPlayer(*tag);
        case 'i': return showItem(*tag);
        case 'l': return followLink(*tag);
        case 't': return showPlace(*tag);
        case 'z': return showFightReport(*tag);
        case 'f': return showReplay(*tag);
        case 'x': return showMailReport(*tag, 0);
        case 'h': return showCarrier(*tag);
        case ChatTag::WEAPON: return showUnit(*tag);
    }
}

}  // namespace ovri
