/*
 * Lays out the emblem, name, three facts and raise key once, and fills them in refresh() from the
 * manager's record of the legion. The emblem also follows changes in the player's attributes by
 * itself.
 */
#include "ovri/module/teamModule/BuildingHeader.h"

#include "ovri/module/teamModule/legionBuildings.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

BuildingHeader::BuildingHeader(const Options& options)
    : Node({.x = options.x, .y = options.y, .width = Section::WIDTH + 10, .height = HEIGHT}),
      _building(options.building) {
    constexpr double TEXT_X = 155, FACTS_WIDTH = 290;
    put<Section>(*this, {.x = width() / 2, .fromTop = 4, .height = HEIGHT - 8});
    _emblem = put<LegionEmblem>(*this, {.emblem = ownEmblem(), .x = 80, .y = HEIGHT / 2});
    _name = put<Text>(*this, {.style = Text::TITLE, .x = TEXT_X, .fromTop = 32, .width = FACTS_WIDTH + 30});
    const auto facts = put<Column>(*this, {.gap = 0, .x = TEXT_X + FACTS_WIDTH / 2, .fromTop = 54});
    _facts = putFacts(*facts, options.labels, {"", "", ""}, FACTS_WIDTH);
    _raise = put<UIPushButton>(*this, goldKey("levelUp", getLang("team_1111"), [this] {
        // The key does nothing until a refresh has found the legion.
        if (_isKnown) askToRaise(_building);
    }));
    _raise->setPosition({545, HEIGHT / 2});
    addEvent<PlayerAttrNotify>([this] { _emblem->show(ownEmblem()); });
}

void BuildingHeader::refresh() {
    const auto* legion = the<TeamManager>().getMyTeamInfo();
    // The labels must yield three facts, or nothing is filled in.
    if (!legion || _facts.size() < 3) return;
    _isKnown = true;
    _name->setText(verbatim(legion->corpsName));
    const auto cost = costOfNextLevel(_building);
    _facts[0]->setValue(join(levelOf(_building)));
    _facts[1]->setValue(cost ? join(*cost) : getLang("common_10020"));
    // An empty cost means there is no next level. With a cost of 500, 300 points appear in COLOR_6
    // and 500 in COLOR_1; lacking points only change the colour, and the key goes grey only
    // without a next level.
    _facts[2]->setValue(join(legion->conTtl), !cost || legion->conTtl >= *cost ? COLOR_1 : COLOR_6);
    setGray(_raise, !cost);
}

}  // namespace ovri
