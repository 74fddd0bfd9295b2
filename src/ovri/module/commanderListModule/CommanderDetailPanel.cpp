#include "ovri/module/commanderListModule/CommanderDetailPanel.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/generalGrowth.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/module/commanderListModule/GeneralAttributeGrid.h"
#include "ovri/module/commanderListModule/GeneralPortrait.h"
#include "ovri/module/commanderListModule/GeneralSkillCell.h"
#include "ovri/module/commanderListModule/growthViews.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/screens.h"
#include "ovri/util/findBy.h"
#include "widgets/Bar.h"
#include "widgets/fillCells.h"

namespace ovri {
namespace {

constexpr int GAPS = 9;               // around the content of the four sections, and under the portrait
constexpr double TIGHT_HEIGHT = 804;  // of all sections, on the shortest screen
constexpr double HEADER_HEIGHT = 258, BESIDE_PORTRAIT = 186, SKILLS_GAP = 10;
constexpr double STEP_HEIGHT = 76, BESIDE_ICON = 92, STEP_TEXT_WIDTH = 330, LINE_1 = 65, LINE_2 = 38, LINE_3 = 11;

void leaveGenerals() {
    close("CommanderDetailMod");
    close("CommanderListMod");
}

}  // namespace

CommanderDetailPanel::CommanderDetailPanel(Body& body) : Column({.gap = 3}) {
    _footer = body.footer({.buttons = {goldKey("pick", getLang("commanderList_1036"), [this] { pick(); }),
                                       goldKey("appoint", getLang("commanderList_1042"),
                                               [this] { open("CommanderAppointMod", GeneralRef{_data.id}); }),
                                       redKey("dismiss", getLang("commanderList_1045"), [this] { dismiss(); })}});
    Vista::putOver(body, TIGHT_HEIGHT, "academy");
    _air = std::max(0.0, (body.height() - TIGHT_HEIGHT) / GAPS);
    putHeader();

    _level = putStep(getLang("commanderList_1009"),
                     goldKey("levelUp", getLang("commanderList_1009"), [this] { raiseLevel(); }));
    _level.button->setButtonClickedAudioId(0);  // the reply has a sound of its own
    putTrainingLink();

    _quality = putStep(getLang("commanderList_1010"), blueKey("qualityUp", getLang("commanderList_1010"), [this] {
                           open("QualUpSuccessMod", GeneralRef{_data.id});
                       }));
    _files =
        put<Bar>(_quality.line,
                 {.labelSize = 16, .x = BESIDE_ICON, .y = LINE_3, .width = STEP_TEXT_WIDTH, .anchor = CENTER_LEFT});
    _topQuality = put<Text>(
        _quality.line, {.text = getLang("commanderList_1035"), .style = Text::GOOD, .x = BESIDE_ICON, .y = LINE_3});

    const auto skills = putSection(getLang("commanderList_1011"));
    _insteadOfFooter[0] = put<Node>(skills, {.height = Footer::HEIGHT / 2 - SKILLS_GAP});
    _skills = put<ButtonRow>(skills, {});
    _insteadOfFooter[1] = put<Node>(skills, {.height = Footer::HEIGHT / 2 - SKILLS_GAP});
    setPosition({body.width() / 2, body.height() - 2});
}

Ref<Column> CommanderDetailPanel::putSection(const String& title) {
    const auto section = put<Section>(*this, {.title = title, .gap = 0});
    put<Node>(section, {.height = _air});
    const auto content = put<Column>(section, {.gap = SKILLS_GAP, .width = section->innerWidth()});
    put<Node>(section, {.height = _air});
    return content;
}

void CommanderDetailPanel::putHeader() {
    const auto plate = putSection({});
    const double width = plate->width(), room = width - BESIDE_PORTRAIT;
    const auto header = put<Node>(plate, {.width = width, .height = HEADER_HEIGHT + _air});
    _portrait = put<GeneralPortrait>(header, {.fromTop = -4, .anchor = TOP_LEFT});
    _status = put<Text>(header, {.style = Text::GOLD, .x = BESIDE_PORTRAIT, .fromTop = 14, .width = room});
    _quote = put<Text>(header, {.size = 22, .wrap = true, .x = BESIDE_PORTRAIT, .fromTop = 48, .width = room});
    _year = put<Text>(header, {.style = Text::MUTED, .align = Align::Right, .x = width, .fromTop = 140});
    _attributes = put<GeneralAttributeGrid>(header, {.y = -8, .width = width, .anchor = BOTTOM_LEFT});
}

CommanderDetailPanel::Step CommanderDetailPanel::putStep(const String& title, UIPushButton::Options key) {
    const auto section = putSection(title);
    const auto line = put<Node>(section, {.width = section->width(), .height = STEP_HEIGHT});
    key.x = line->width() - 70;
    key.y = STEP_HEIGHT / 2;
    return {line, put<ItemCell>(line, {.isNum = false, .size = STEP_HEIGHT, .x = STEP_HEIGHT / 2, .y = key.y}),
            put<Text>(line, {.style = Text::NAME, .x = BESIDE_ICON, .y = LINE_1, .width = STEP_TEXT_WIDTH}),
            put<Text>(line, {.x = BESIDE_ICON, .y = LINE_2, .width = STEP_TEXT_WIDTH}), put<UIPushButton>(line, key)};
}

void CommanderDetailPanel::putTrainingLink() {
    const auto goTraining = [](const String&, Point) {
        leaveGenerals();
        open("SmallGameMod");
    };
    const auto link = put<UIRichText>(
        _level.line, {.size = 18, .x = BESIDE_ICON, .y = LINE_3, .anchor = CENTER_LEFT, .touched = goTraining});
    link->setTable({RichTextRun{
        .text = getLang("commanderList_1020"), .size = 18, .colour = COLOR_2, .underlined = true, .touchable = true}});
    _trainingLink = link;
}

void CommanderDetailPanel::Step::showItem(Int64 itemId) const {
    icon->setItemDatas(itemId);
    name->setText(itemTitle(itemId), itemColour(itemId));
}

void CommanderDetailPanel::show(const CommanderDetailData& data) {
    _data = data;
    refreshData();
}

void CommanderDetailPanel::refreshData() {
    const auto general = the<CommanderListManager>().getCommanderDetailInfo(_data.id);
    if (!general) return;
    showHeader(*general);
    showLevel(*general);
    showQuality(*general);
    showSkills(*general);
    showKeys(*general);
}

void CommanderDetailPanel::playEffect() {
    playGrowthEffect(*_portrait);
}

void CommanderDetailPanel::showHeader(const GeneralRow& general) {
    _portrait->show(general, general.lv, general.qual);
    _quote->setText(general.mingyan);
    _year->setText("------" + general.time);
    _attributes->show(general.id, general.lv, general.qual);
    if (general.isCivil() && general.status > 0) return _status->setText(postText(general.status));
    _status->setText(_data.InData.picks() || general.status > 0 ? getLang("commanderList_1048") : "");
}

void CommanderDetailPanel::showLevel(const GeneralRow& general) {
    const auto* reached = row<JunGuanShengJiCfg>(general.lv);
    if (reached && !reached->xiaohao.empty()) _level.showItem(reached->xiaohao[0][0]);
    const auto cost = generalLevelCost(general.lv);
    _trainingLink->setVisible(cost.has_value());
    _level.button->setGray(!cost);
    if (!cost) return _level.remark->setText(getLang("commanderList_1034"));
    const auto [itemId, needed] = *cost;
    const Int64 owned = the<BagManager>().getBaseItemAmount(itemId);
    _level.remark->setText(getLang(owned >= needed ? "commanderList_1018" : "commanderList_1019", owned, needed));
}

void CommanderDetailPanel::showQuality(const GeneralRow& general) {
    const auto* next = row<ShengPinCfg>(general.qual + 1);
    _quality.showItem(general.shengpin_item);
    _quality.remark->setText(qualityBonusText(general, general.qual));
    _quality.button->setGray(!next);
    _topQuality->setVisible(!next);
    _files->setVisible(next != nullptr);
    if (next) _files->show(the<BagManager>().getBaseItemAmount(general.shengpin_item), next->item_num);
}

void CommanderDetailPanel::showSkills(const GeneralRow& general) {
    fillCells(
        _skillCells, the<CommanderListManager>().getSkillList(general.id),
        [this](int) { return put<GeneralSkillCell>(_skills); },
        [&general](GeneralSkillCell& cell, const GeneralSkill& slot) {
            const KeyUInt16* learnt = findBy(general.skill, &KeyUInt16::key, slot.pos);
            cell.show(slot, learnt ? std::optional<int>(learnt->value) : std::nullopt, general.qual);
        });
}

void CommanderDetailPanel::showKeys(const GeneralRow& general) {
    _footer->button("pick").setVisible(_data.InData.picks());
    _footer->button("appoint").setVisible(general.isCivil() && general.status == 0);
    _footer->button("dismiss").setVisible(general.isCivil() && general.status > 0);
    _footer->setVisible(_data.InData.picks() || general.isCivil());
    for (const auto& air : _insteadOfFooter) air->setVisible(!_footer->visible());
}

void CommanderDetailPanel::raiseLevel() {
    const GeneralInfo* general = the<CommanderListManager>().getUnitData(_data.id);
    const auto cost = general ? generalLevelCost(general->lv) : std::nullopt;
    if (!cost) return;
    const auto [itemId, needed] = *cost;
    if (the<BagManager>().getBaseItemAmount(itemId) < needed) return doNotEnoughItem(itemId);
    const bool mayRise = general->lv < the<BuildManager>().levelOf(GameDef::BUILDING_CONMMANDER);
    if (requestOnce<GeneralUpgradeRsp>(GeneralUpgradeReq{.id = general->id}) && mayRise) playEffect();
}

void CommanderDetailPanel::pick() const {
    dispatchEvent(EventName::ARMY_SELECT_COMMANDER.of(_data.InData.page), {.id = _data.id, .loc = _data.InData.loc});
    leaveGenerals();
}

void CommanderDetailPanel::dismiss() {
    if (const GeneralInfo* general = the<CommanderListManager>().getUnitData(_data.id))
        the<CommanderListManager>().GeneralAppointReq(general->id, general->status, 1);
}

}  // namespace ovri
