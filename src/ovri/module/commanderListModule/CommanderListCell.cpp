#include "ovri/module/commanderListModule/CommanderListCell.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/commanderListModule/GeneralPortrait.h"
#include "ovri/module/commanderListModule/growthViews.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/screens.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Size CELL{609, 180};
constexpr double TEXT_LEFT = 176, TEXT_WIDTH = 270, KEY_CENTRE = 528;
constexpr double FIRST_CONDITION = 76, CONDITION_PITCH = 32;

std::vector<String> conditionLines(const JunguanCfg& general, const RecruitConditions& meets) {
    std::vector lines{getLang(meets.academy ? "commanderList_1005" : "commanderList_1015", general.jianzhu_lvl)};
    if (general.zhanyi_id != 0)
        lines.push_back(getLang(meets.chapter ? "commanderList_1006" : "commanderList_1016",
                                the<ChapterManager>().getChapterName(general.zhanyi_id)));
    if (general.junxian_lvl != 0) {
        lines.push_back(getLang(meets.rank ? "commanderList_1007" : "commanderList_1017",
                                the<RoleManager>().getGradeName(general.junxian_lvl)));
    }
    return lines;
}

/// The name of the one key that his row has; empty for none.
std::string_view keyFor(const GeneralRow& general, bool picking) {
    if (!general.recruit) return "recruit";
    if (picking) return general.status == GeneralRow::MARCHING ? "" : "pick";
    if (!general.isCivil()) return "view";
    return general.status == GeneralRow::FREE ? "appoint" : "dismiss";
}

String statusOf(const GeneralRow& general, bool picking) {
    if (!general.recruit) return {};
    if (picking) return getLang("commanderList_1048");
    return general.isCivil() ? postText(general.status) : "";
}

}  // namespace

CommanderListCell::CommanderListCell() {
    setSize(CELL);
    setAnchor(CENTER);
    putPlate(*this, CELL);
    _portrait = put<GeneralPortrait>(*this, {.x = 88, .y = CELL.height / 2 - 1});
    _portrait->setScale(0.88);
    _kind = put<Text>(*this, {.style = Text::NAME, .size = 22, .x = TEXT_LEFT, .fromTop = 34});
    _motto = put<Text>(*this, {.style = Text::MUTED, .wrap = true, .x = TEXT_LEFT, .fromTop = 64, .width = TEXT_WIDTH});
    _status = put<Text>(*this, {.style = Text::GOLD, .x = TEXT_LEFT, .y = 32, .width = TEXT_WIDTH});
    for (int line = 0; Ref<Text> & condition : _conditions)
        condition = put<Text>(*this, {.x = TEXT_LEFT, .fromTop = FIRST_CONDITION + CONDITION_PITCH * line++});
    _away = put<Text>(*this, {.text = getLang("commanderList_1052"),
                              .style = Text::BAD,
                              .align = Align::Centre,
                              .x = KEY_CENTRE,
                              .y = CELL.height / 2});
    _keys =
        put<ButtonRow>(*this, {.buttons = {goldKey("recruit", getLang("commanderList_1004"), [this] { openGeneral(); }),
                                           blueKey("view", getLang("commanderList_1003"), [this] { openGeneral(); }),
                                           goldKey("pick", getLang("commanderList_1036"), [this] { pick(); }),
                                           goldKey("appoint", getLang("commanderList_1042"),
                                                   [this] { open("CommanderAppointMod", GeneralRef{_id}); }),
                                           redKey("dismiss", getLang("commanderList_1045"), [this] { dismiss(); })},
                               .x = KEY_CENTRE,
                               .y = CELL.height / 2});
    onTap(*this, {}, [this] { openGeneral(); });
}

void CommanderListCell::show(const GeneralRow& general, const CommanderListData& purpose) {
    _id = general.id;
    _purpose = purpose;
    const RecruitConditions meets = the<CommanderListManager>().conditionsOf(general);
    const bool isReady = meets.met();
    _portrait->show(general, general.lv, general.qual);
    _portrait->setLocked(general, !isReady);
    _kind->setText(getLang(join("commanderListKind_", general.leixing)));
    _motto->setText(isReady ? general.mingyan : "");
    _status->setText(isReady ? statusOf(general, purpose.picks()) : "");
    _away->setVisible(isReady && purpose.picks() && general.status == GeneralRow::MARCHING);
    offerKey(isReady ? keyFor(general, purpose.picks()) : "");

    std::vector<String> lines = isReady ? std::vector<String>{} : conditionLines(general, meets);
    lines.resize(_conditions.size());
    for (std::size_t line = 0; line < lines.size(); ++line) _conditions[line]->setText(lines[line]);
}

void CommanderListCell::offerKey(std::string_view name) {
    for (const auto& key : _keys->children()) key->setVisible(key->name() == name);
}

void CommanderListCell::openGeneral() const {
    const auto general = the<CommanderListManager>().getCommanderDetailInfo(_id);
    if (general && general->recruit) return open("CommanderDetailMod", CommanderDetailData{_id, _purpose});
    open("CommanderListRecruitMod", GeneralRef{_id});
}

void CommanderListCell::pick() const {
    dispatchEvent(EventName::ARMY_SELECT_COMMANDER.of(_purpose.page), {.id = _id, .loc = _purpose.loc});
    close("CommanderListMod");
}

void CommanderListCell::dismiss() {
    if (const GeneralInfo* general = the<CommanderListManager>().getUnitData(_id))
        the<CommanderListManager>().GeneralAppointReq(general->id, general->status, 1);
}

}  // namespace ovri
