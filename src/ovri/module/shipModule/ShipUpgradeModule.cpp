/*
 * Shows a carrier with its figures, its skill and the cost of its next level, and requests the
 * upgrade. The window keeps only the berth's index and looks the carrier up in ShipManager each
 * time, so every redraw uses the current state. An upgrade reply for this berth redraws everything
 * through updateData(), while a change in the bag or the resources refreshes only the cost part
 * through updateMaxState(). An empty nextCost() is what marks the top level throughout.
 */
#include "ovri/module/shipModule/ShipUpgradeModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {
namespace {

// MIDDLE is the centre of a section that starts RIM from the left edge.
constexpr double RIM = 5, MIDDLE = Section::WIDTH / 2 + RIM;
constexpr double COSTS_SHARE = 0.33, ALL_COSTS_HEIGHT = 392;
constexpr int CAMPAIGN_TAB = 2;

}  // namespace

void ShipUpgradeModule::registerAll() {
    addEvent<ShipUpgradeRsp>([this](ShipUpgradeRsp& reply) {
        // Replies for other berths are passed over, since this window draws only its own.
        if (reply.index == _index) updateData(_index);
    });
    addEvent({EventName::BASE_RESOURCE_CHANGE, EventKey{.opcode = BagChangeNotify::opcode}},
             [this] { updateMaxState(); });
}

void ShipUpgradeModule::initUI() {
    setTitle(getLang("ship_upgrade_title"));
    _footer = body().footer({.buttons = {goldKey("toImprove", getLang("ship_to_upgrade"), [this] { improve(); })}});
    const auto toCampaign = [](const String&, Point) { open("ChapterMod", TabData{CAMPAIGN_TAB}); };
    const auto link = put<UIRichText>(_footer, {.x = Section::WIDTH - Section::PADDING,
                                                .y = Footer::HEIGHT / 2,
                                                .anchor = CENTER_RIGHT,
                                                .touched = toCampaign});
    link->setFontSize(20).setTable({RichTextRun{
        .text = getLang("ship_battle"), .colour = COLOR_2, .underlined = true, .touchable = true, .name = "battle"}});
    _link = link;

    // A third of the body, but no more than the cap: a height of 1000 gives 330, while 1300 would
    // give 429 and gets 392.
    const double costsHeight = std::min(std::round(body().height() * COSTS_SHARE), ALL_COSTS_HEIGHT);
    const auto costs = body().bottom(costsHeight + RIM);
    _costs = put<CostRows>(costs,
                           {.canScroll = true, .x = RIM, .fromTop = 0, .width = Section::WIDTH, .height = costsHeight});
    // Lies in the same place as the cost rows; updateMaxState() shows one or the other.
    _topNotice = put<Section>(costs, {.x = MIDDLE, .fromTop = 0, .height = costsHeight});
    put<Text>(_topNotice, {.text = getLang("ship_upgrade_max"),
                           .style = Text::TITLE,
                           .align = Align::Centre,
                           .x = Section::WIDTH / 2,
                           .y = costsHeight / 2,
                           .z = 1});

    _skillRow = put<ListRow>(body().bottom(ListRow::HEIGHT + RIM), {.x = MIDDLE, .y = ListRow::HEIGHT / 2 + RIM});
    _skill = _skillRow->putIcon<SkillCell>({.name = "skill", .size = 84});

    // The picture gets what the figures leave. A body height of 1000 gives tall = 990 and stage =
    // 990 - 200 - 10 = 780.
    const double tall = body().height() - 2 * RIM, stage = tall - ShipProperty::HEIGHT - 2 * RIM;
    put<Section>(body(), {.x = MIDDLE, .fromTop = RIM, .height = tall});
    _picture = put<ShipPicture>(
        body(),
        {.x = MIDDLE, .fromTop = 2 * RIM + stage / 2, .width = Section::WIDTH - Section::PADDING, .height = stage});
    _property = put<ShipProperty>(body(), {.showLv = true,
                                           .showAdd = true,
                                           .showSkillLv = true,
                                           .x = RIM + Section::PADDING,
                                           .y = 2 * RIM,
                                           .width = Section::WIDTH - 2 * Section::PADDING});
}

void ShipUpgradeModule::doLoad(const LoadData& data) {
    const auto* ship = data.as<ShipData>();
    // updateData() sets the index only once it has found both the carrier and its type. If it is
    // still 0 afterwards there is nothing to show and the window closes, so 0 cannot serve as a
    // berth's index here.
    _index = 0;
    if (ship) updateData(ship->index);
    if (_index == 0) close();
}

void ShipUpgradeModule::updateData(int index) {
    const ShipData* ship = the<ShipManager>().getShipDataByIndex(index);
    auto* type = ship ? row<HangMuCfg>(ship->id) : nullptr;
    if (!type) return;
    // Must come before the calls below: updateMaxState() and setSkillLabel() both reach
    // nextCost(), which looks the carrier up by this index.
    _index = index;
    updateMaxState();
    _property->updateData(ship->id, ship->level);
    _picture->show(*type);
    setSkillLabel(*type, ship->level);
}

std::optional<Cost> ShipUpgradeModule::nextCost() const {
    const ShipData* ship = the<ShipManager>().getShipDataByIndex(_index);
    auto* type = ship ? row<HangMuCfg>(ship->id) : nullptr;
    auto* next = type ? the<ShipManager>().nextLevel(*type, ship->level) : nullptr;
    // The price belongs to the row of the next level and depends on the carrier's colour.
    return next ? std::optional(Cost{.item_cost = next->cost(type->color)}) : std::nullopt;
}

void ShipUpgradeModule::updateMaxState() {
    const auto cost = nextCost();
    // At the top level there is nothing to pay, so the rows, the link and the button vanish
    // together and the notice takes their place.
    for (Node* node : std::initializer_list<Node*>{_costs.get(), _link.get(), &_footer->buttons()})
        node->setVisible(cost.has_value());
    _topNotice->setVisible(!cost);
    if (cost) _costs->setData(&*cost);
}

void ShipUpgradeModule::setSkillLabel(const HangMuCfg& type, int level) {
    const int skillLevel = type.skillLevel(level);
    _skill->setItemDatas(type.skill, skillLevel);
    _skillRow->setTitle(_skill->getName());
    // Skill level 0 names the carrier level x_skill that opens the skill. Otherwise the next step
    // is a multiple of it: with x_skill = 10 and skill level 2 the text names 30. Without a next
    // carrier level the skill counts as complete.
    _skillRow->setDetail(skillLevel == 0 ? getLang("ship_skill_open", type.x_skill)
                         : nextCost()    ? getLang("ship_skill_next", (skillLevel + 1) * type.x_skill)
                                         : getLang("ship_skill_max"));
}

void ShipUpgradeModule::improve() const {
    const auto cost = nextCost();
    if (!cost) return;
    // setData() also redraws the rows; a result that is not empty means that something is lacking,
    // and no request goes out.
    if (!_costs->setData(&*cost).empty()) return showKey("ship_not_enough");
    the<ShipManager>().reqUpgradeShip(_index);
}

SCREEN(ShipUpgradeModule)

}  // namespace ovri
