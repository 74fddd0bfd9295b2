/*
 * Writes a carrier's name, level limit, skill and six figures from its table row and a level. The
 * constructor creates the figure lines column by column, and updateData() walks them in step with
 * FIGURES, so the table and the layout must change together. The skill goes through showSkill(),
 * which also stores the id and level that the tap handler needs later.
 */
#include "ovri/module/shipModule/ShipProperty.h"

#include "ovri/data/SkillTables.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/util/Colours.h"

namespace ovri {
namespace {

// One line of the table: its label, the key under which the type gives the rate for a level, and
// the member that holds the base value. With isPercent the base is kept in hundredths of a
// percent.
struct Figure {
    const char* name;
    const char* rate;
    Int32 HangMuCfg::*base;
    bool isPercent = true;
};

/// The carrier's three, then its fleet's.
constexpr Figure FIGURES[] = {{"property_gongji", "gongji", &HangMuCfg::gongji},
                              {"property_hp", "hp", &HangMuCfg::hp},
                              {"property_sudu", "sudu", &HangMuCfg::sudu},
                              {"property_gongji", "jdgongji", &HangMuCfg::jianduigongji, false},
                              {"property_mingzhong", "jdmingzhong", &HangMuCfg::jianduimingzhong},
                              {"property_baoji", "jdbaoji", &HangMuCfg::jianduibaoji}};
constexpr double PITCH = 28;

}  // namespace

ShipProperty::ShipProperty(const Options& options) : _options(options) {
    setSize({options.width, HEIGHT});
    const double right = width() / 2 + 10, room = width() - right;
    _name = put<Text>(*this, {.style = Text::NAME, .size = 24, .fromTop = 18, .width = room});
    if (options.showLv) {
        const auto label =
            put<Text>(*this, {.text = getLang("ship_cur_lv"), .style = Text::NAME, .x = right, .fromTop = 18});
        _level = put<EquipAdd>(*this, {.x = right + label->width(), .fromTop = 18});
    }
    _limit = put<Text>(*this, {.style = Text::NAME, .fromTop = 52, .width = room});
    // The skill's id and level are read at the tap, so the tooltip fits the last updateData()
    // although the handler is made before any carrier is known.
    const auto onSkillClick = [this](const String&, Point) {
        the<AlertManager>().showSkillTipsAlert("ShipProperty:onSkillClick", _skillId, _skillLevel);
    };
    _skill = put<UIRichText>(*this, {.x = right, .fromTop = 52, .anchor = CENTER_LEFT, .touched = onSkillClick});
    _skill->setFontSize(20);
    // Three lines per column, the carrier's own first and the fleet's second, which is the order
    // of FIGURES.
    for (const auto& [x, title] : {std::pair{0.0, "ship_base_prop"}, {right, "ship_fleet_prop"}}) {
        put<Text>(*this, {.text = getLang(title), .style = Text::GOLD, .x = x, .fromTop = 94, .width = room});
        for (int line = 1; line <= 3; ++line)
            _figures.push_back(put<EquipAdd>(*this, {.x = x, .fromTop = 96 + line * PITCH}));
    }
}

void ShipProperty::updateData(Int64 shipId, int level) {
    const auto& ships = the<ShipManager>();
    auto* type = ships.getShipCfgById(shipId);
    if (!type) return;
    _name->setText(ships.getShipName(*type), qualityColour(type->color));
    _limit->setText(getLang("ship_upgrade_limit", type->gaijin_max));
    showSkill(*type, level);

    // showFull moves only the six figures to the top level; the skill and the level label still
    // follow `level`.
    const int shown = _options.showFull ? type->gaijin_max : level;
    const bool hasNext = _options.showAdd && ships.nextLevel(*type, shown);
    for (auto line = _figures.begin(); const Figure& figure : FIGURES) {
        // A percentage with a base of 1500 counts as 15. If the rate is 2 now and 3 at the next
        // level, the line reads +30% with a gain of 15%.
        const double base = type->*figure.base / (figure.isPercent ? 100.0 : 1.0);
        const double now = type->rate(figure.rate, shown), next = type->rate(figure.rate, shown + 1);
        const char* unit = figure.isPercent ? "%" : "";
        // A rate that stays the same at the next level shows no gain, even when there is such a
        // level.
        const bool grows = hasNext && next > now;
        (*line++)->updateData(join(getLang(figure.name), " +", shortest(base * now), unit, "  "),
                              grows ? std::optional(shortest(base * (next - now)) + unit) : std::nullopt);
    }
    // The label exists only with showLv.
    if (!_level) return;
    _level->updateData(join("Lv.", level, level == type->gaijin_max ? getLang("ship_full") : "", "  "),
                       hasNext ? std::optional<String>("1") : std::nullopt);
}

void ShipProperty::showSkill(const HangMuCfg& type, int level) {
    auto* skill = row<SkillCfg>(type.skill);
    _skillId = type.skill;
    // Level 0 means that the skill is not open yet: with showSkillLv the name then gets no "Lv."
    // but a grey note after it.
    _skillLevel = type.skillLevel(level);
    String name = skill ? skill->name : "";
    if (_options.showSkillLv && _skillLevel > 0) name += join(" Lv.", _skillLevel);
    std::vector<RichElement> runs{
        RichTextRun{.text = getLang("ship_skill2")},
        RichTextRun{
            .text = name, .underlined = _options.clickSkill, .touchable = _options.clickSkill, .name = "skill"}};
    if (_options.showSkillLv && _skillLevel == 0)
        runs.emplace_back(RichTextRun{.text = getLang("ship_skill_not_open"), .colour = rgb(0xaaaaaa)});
    _skill->setTable(runs);
}

}  // namespace ovri
