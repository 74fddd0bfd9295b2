/*
 * Shows what a scout found out about a target. The sections go into one scrolling column: the
 * target itself, then its plunder or its yield, the players garrisoned there and the units. The
 * kind of target decides in nearly every function what is said, and a section with nothing to say
 * is left out. A shared report has no keys, no place and no tap to the map.
 */
#include "ovri/module/mailModule/SpyMailModule.h"

#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/mapOrders.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/report/EnvelopeRow.h"
#include "ovri/module/common/view/SpyWeaponCell.h"
#include "ovri/module/mailModule/reportDeeds.h"
#include "ovri/module/mailModule/view/FightResourceCell.h"
#include "ovri/module/mailModule/view/OperatBtnAlert.h"
#include "ovri/module/screens.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/WorldUtil.h"
#include "ovri/util/placeText.h"
#include "widgets/Bar.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

using namespace GameDef;

/// 0 if there is no picture of it.
Int64 modelOf(const ReportScoutInfo& report) {
    const auto& world = the<WorldManager>();
    // A report without an avatar shows the base that belongs to the target's prosperity level,
    // which is derived from frCur.
    const auto* base = world.getJiDiAvatarCfg(the<CommanderManager>().getProsperityLevel(report.frCur).level);
    const Int64 model = report.avatar == 0 && base ? base->waixing_id : report.avatar;
    // The id is looked up as well, so a report that names an unknown model also ends in 0.
    return world.getAvatarCfg(model) ? model : 0;
}

String legionText(const ReportScoutInfo& report) {
    // This kind has a fixed text; neither of the two legion names is looked at.
    if (report.type == TROOP_FIGHT) return getLang("mail_1053");
    const bool isPlayer = report.type == TROOP_PLAYER;
    // A player's legion is in teamName, that of all other targets in zjTeamName.
    const String& name = isPlayer ? report.teamName : report.zjTeamName;
    if (name.empty()) return getLang("common_none");
    if (isPlayer) return coloured(name, COLOR_2);
    return isPirateKind(report.type) ? coloured(join("[", name, "]"), COLOR_6) : verbatim(name);
}

// The text is empty if the target isn't found in the configuration, and putPassage then makes no
// section.
String yieldText(const ReportScoutInfo& report) {
    if (isPirateKind(report.type)) {
        const auto* pirates = the<WorldManager>().getHaiDaoById(report.targetId);
        return pirates ? getLang("mail_1051", pirates->diaoluomiaoshu) : "";
    }
    const auto* mine = the<WorldManager>().getKuangDianById(report.targetId);
    if (!mine) return "";
    // The rate is multiplied by 60 for display: 50 becomes 3000 before it is shortened. The cast
    // comes first, so the product can't overflow an integer.
    return getLang("mail_1019", shortNumber(static_cast<double>(report.zjValue)),
                   shortNumber(static_cast<double>(mine->chanchusudu) * 60), mine->name);
}

void putTarget(Column& column, const ReportScoutInfo& report, bool isOwn) {
    constexpr double HEIGHT = 187, LEFT = 216, ROOM = 394;
    const auto card = put<Node>(column, {.width = Section::WIDTH, .height = HEIGHT});
    putPlate(card, card->size());
    put<Picture>(card, {.file = "image/mailReport/target_sea.png", .x = 104, .y = HEIGHT / 2});
    const auto picture =
        put<ModelView>(card, {.model = modelOf(report), .x = 104, .y = HEIGHT / 2, .width = 170, .height = 155});
    picture->setName("target");
    // The position is copied, because the tap comes long after the report was read.
    if (isOwn) onTap(picture, {.press = Press::Brighten}, [position = report.pos] { showOnMap(position); });

    const auto lines = put<Column>(
        card, {.gap = 9, .align = Align::Left, .x = LEFT, .y = HEIGHT / 2, .width = ROOM, .anchor = CENTER_LEFT});
    put<Text>(lines, {.text = getLang("mail_1011", verbatim(report.name), report.lv),
                      .style = Text::NAME,
                      .size = 22,
                      .width = ROOM});
    // In a shared report this line is missing, and the column closes up over it.
    if (isOwn) put<Text>(lines, {.text = getLang("mail_1012", placeText(report.pos))});
    put<Text>(lines, {.text = getLang("mail_1013", legionText(report)), .width = ROOM});
    put<Text>(lines, {.text = postmark(report.sendTime), .style = Text::MUTED});
    // Only a player's base has prosperity, so the bar is left to it and has to come last.
    if (report.type != TROOP_PLAYER) return;
    put<Bar>(lines, {.percent = percent(report.frCur, report.frMax),
                     .text = getLang("world_fanRong", report.frCur, report.frMax),
                     .labelSize = 16,
                     .width = ROOM,
                     .height = 24});
}

void putPassage(Column& column, const String& text) {
    // Without this an empty text would still leave an empty box in the column.
    if (text.empty()) return;
    const auto section = put<Section>(column, {});
    put<Text>(section, {.text = text, .size = 20, .wrap = true, .width = section->innerWidth()});
}

void putPlunder(Column& column, const ReportScoutInfo& report) {
    const auto section = put<Section>(column, {.title = getLang("mail_1015", shortNumber(resourceSum(report)))});
    putResources(*section, resourcesOf(report), shortNumber);
}

String garrisonText(const ReportScoutInfo& report) {
    String lines;
    // Each line starts with a break, so the list begins below the words of mail_1035: two players
    // give "\nAnn Lv. 12\nBob Lv. 9", apart from the colours.
    for (const ZJRoleInfo& player : report.zjList)
        lines += "\n" + coloured(join(player.name, " Lv. ", player.val), COLOR_6);
    return lines.empty() ? "" : getLang("mail_1035", lines);
}

void putUnits(Column& column, const ReportScoutInfo& report) {
    const auto section = put<Section>(column, {.title = getLang("mail_1016")});
    const auto& role = the<RoleManager>();
    // The six slots stand in two rows, 1 to 3 and 4 to 6.
    for (const int first : {1, 4}) {
        const auto row = put<ButtonRow>(section, {.gap = 30});
        for (const int slot : {first, first + 1, first + 2}) {
            const auto cell = put<SpyWeaponCell>(row, {});
            // Units are found by their slot and not by their order in the list. A slot without any
            // keeps its bare cell, so the others stay in place.
            if (auto* units = findBy(report.unitList, &WeaponUnit::index, slot))
                cell->updateDatas(units->id, units->amount);
            // A report shared by somebody else can be about the viewer himself.
            if (report.name == role.getRoleName()) cell->setRoleId(role.getRoleId().value_or(0));
        }
    }
}

UIPushButton::Options fightKey(const ReportScoutInfo& report) {
    const String& legion = the<RoleManager>().getGroupName();
    // Only a base of the player's own legion gets the garrison key. The test for an empty name is
    // needed because two players without a legion would otherwise pass for comrades.
    if (report.type != TROOP_PLAYER || legion.empty() || report.teamName != legion) {
        return goldKey("Fight", getLang("property_gongji"),
                       [report] { attackFromReport(report.type, report.pos, report.name, report.targetPower); });
    }
    // Opens the army window to send a guard; the attack goes through attackFromReport instead.
    const ArmyData garrison{.enemyType = EnemyType::Garrison,
                            .type = TROOP_GUARD,
                            .targetXY = static_cast<Int32>(report.pos),
                            .name = report.name,
                            .power = report.targetPower};
    return goldKey("Fight", getLang("main_1015"), [garrison] { open("ArmyMod", garrison); });
}

}  // namespace

void SpyMailModule::registerAll() {
    ReportWindow::registerAll();
    addEvent<ReportDeleteRsp>([this] { close(); });
}

void SpyMailModule::doLoad(const LoadData& data) {
    const auto* given = data.as<ScoutReportData>();
    if (!given || !given->info) return close();
    const ReportScoutInfo& report = *given->info;
    const bool isOwn = !given->isShared();

    // The target card scrolls along with the rest, as nothing is put on the page before the
    // column.
    Column& column = scrollingRest(newPage(getLang("mail_1018"), isOwn ? keysFor(report) : std::vector<Key>()));
    putTarget(column, report, isOwn);
    if (report.type == TROOP_PLAYER || report.type == TROOP_FIGHT_CITY) {
        putPlunder(column, report);
    } else {
        putPassage(column, yieldText(report));
    }
    putPassage(column, garrisonText(report));
    // The units are tied to the picture: where modelOf finds none, this section is left out.
    if (modelOf(report) != 0) putUnits(column, report);
}

// Called for the player's own reports only. Remove and the fight key are there for any target, the
// actions and writing just for a player's base.
std::vector<ReportWindow::Key> SpyMailModule::keysFor(const ReportScoutInfo& report) {
    const bool isBase = report.type == TROOP_PLAYER;
    return {removeKey("SpyMailModule.Remove", [id = report.id] { the<MailManager>().reqDeleteReport(id); }),
            keyIf(isBase, actionsKey([report] { return make<OperatBtnAlert>(report); })),
            keyIf(isBase, writeKey(report.name)), fightKey(report)};
}

SCREEN(SpyMailModule)

}  // namespace ovri
