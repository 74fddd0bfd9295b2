#include "ovri/module/teamModule/legionLayout.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/TeamTables.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/language.h"
#include "ovri/util/TextUtil.h"

namespace ovri {

String postName(int post) {
    return post >= GameDef::CORPS_POS_1 && post <= GameDef::CORPS_POS_3 ? getLang(join("team_109", post)) : "";
}

String headCount(Int64 members, int legionLevel) {
    const auto* level = the<TeamManager>().getTeamCfg(legionLevel);
    return level ? join(members, "/", level->renshuxianzhi) : join(members);
}

std::vector<Ref<Fact>> putFacts(Column& column, std::string_view labelsKey, const std::vector<String>& values,
                                double width) {
    constexpr double VALUE_AT = 96;
    std::vector<Ref<Fact>> facts;
    const std::vector<String> labels = getStringSplit(getLang(labelsKey), "\n");
    for (std::size_t i = 0; i < std::min(labels.size(), values.size()); ++i) {
        facts.push_back(
            put<Fact>(column, {.label = labels[i], .value = values[i], .valueAt = VALUE_AT, .width = width}));
    }
    return facts;
}

Ref<Node> putHead(Node& strip, TableColumns columns) {
    return put<TableHead>(strip, {.columns = std::move(columns), .x = strip.width() / 2, .y = strip.height() / 2});
}

UIPushButton::Options rowKey(UIPushButton::Options key) {
    key.width = BUTTON_SIZE_1.width;
    return key;
}

Ref<UICheckBoxButtonGroup> putChoice(Node& parent, String name, std::vector<String> labels, int selected) {
    return put<UICheckBoxButtonGroup>(parent, {.name = std::move(name),
                                               .labels = std::move(labels),
                                               .skins = CheckBoxSkins::tick(),
                                               .flow = Flow::TopToBottom,
                                               .spacing = 8,
                                               .selected = selected,
                                               .labelSize = Text::NAME.size,
                                               .onColour = Text::NAME.colour,
                                               .offColour = Text::MUTED.colour,
                                               .labelAnchor = CENTER_LEFT,
                                               .audioId = CLICK_SOUND});
}

Ref<UICheckBoxButtonGroup> putJoinTypes(Node& parent, int selected) {
    return putChoice(parent, "joinType", {getLang("team_1011"), getLang("team_1012")}, selected);
}

}  // namespace ovri
