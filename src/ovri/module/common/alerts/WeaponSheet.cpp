/*
 * Gathers what a unit's tooltip shows: a text for each attribute, two flags and the bonuses by
 * source. The constructor works everything out once, and the other methods only read the result.
 * Ready texts in the tips replace the computed ones, which is how a unit from a chat link keeps
 * the sender's figures: link() writes the texts out and weaponTipsOf() turns them back into tips.
 */
#include "ovri/module/common/alerts/WeaponSheet.h"

#include <limits>

#include "engine/format.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"
#include "ovri/data/unitBonus.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/util/ChatTag.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/display.h"

namespace ovri {
namespace {

Bonuses rankBonuses(int /*category*/) {
    const auto [hp, gongji] = the<RoleManager>().getJunxianAtt();
    return {{"hp", hp}, {"gongji", gongji}};
}

// The order here is the order of the lines in WeaponAttTipsAlert. Each key also names the entry in
// _sources and the language text "weapon_tips_" plus key, so a new source needs such a text.
constexpr BonusSource SOURCES[] = {
    {"keji", [](int category) { return the<ResearchManager>().getAddProperty(category); }},
    {"hangmu", [](int) { return the<ShipManager>().getMaxShipAttObj(); }},
    {"peijian", [](int category) { return the<EquipManager>().getAddProperty(category); }},
    {"xinpian", [](int category) { return the<CommanderManager>().getChipJiaCheng(category); }},
    {.key = "xinpianshuzhi",
     .of = [](int category) { return the<CommanderManager>().getChipJiaChengNum(category); },
     .inPoints = true},
    {"junxian", rankBonuses},
    {"guanzhi", [](int) { return the<CityWarManager>().getMyFenHong(); }},
    {"juntuan", [](int) { return the<TeamManager>().getTechJiaCheng(); }},
};

// An attribute without a row is written as a plain number.
String written(double value, const String& ofRole) {
    auto* attribute = the<RoleManager>().getPropertyCfgByKey(ofRole);
    const bool isRate = attribute && attribute->valueType == ShuXingBiaoCfg::ValueType::Rate;
    return isRate ? rateText(value) : shortest(value);
}

}  // namespace

std::span<const BonusSource> bonusSources() {
    return SOURCES;
}

WeaponSheet::WeaponSheet(const WuQiCfg& unit, const WeaponTips& tips)
    : _weaponId(unit.id), _name(unit.name), _count(tips.weaponNum.value_or(the<ArmoryManager>().owned(unit.id))) {
    // The player's bonuses count only for a tooltip with buttons and without ready texts.
    const bool own = tips.isShowBtn && !tips.proData;
    // Has to run before the loop below, which passes the "hangmu" entry to unitBonus().
    for (const BonusSource& source : SOURCES) _sources[String(source.key)] = source.of(unit.leixing);

    for (const RaisedAttribute& attribute : raisedAttributes()) {
        const String key(attribute.key), ofRole = attribute.nameFor(unit.leixing);
        const double bonus = own ? unitBonus(the<RoleManager>().record(), unit, key, _sources["hangmu"]) : 0;
        _texts[key] = COLOR_1_STR + written(column(&unit, key), ofRole);
        // Without a bonus the text is the base value alone. A base of 120 with a bonus of 30 reads
        // "120 +30", the second part in its own colour, and the key is remembered in _withBonus.
        if (bonus == 0) continue;
        _texts[key] += join(" ", BONUS_COLOUR_STR, "+", written(bonus, ofRole));
        _withBonus.insert(key);
    }
    _texts["kezhi"] = own && the<CommanderManager>().getWeaponKeZhi(unit.leixing) ? "1" : "0";
    _texts["active"] = own && the<CommanderManager>().getAuraActiveId(unit.guanghuan_id) ? "1" : "0";

    if (!tips.proData) return;
    // Comes last so that the flags are replaced as well. Only keys that already exist are looked
    // up, so extra ones in proData have no effect and absent ones keep the computed text.
    for (auto& [key, text] : _texts) {
        if (const auto shared = tips.proData->find(key); shared != tips.proData->end()) text = shared->second;
    }
}

String WeaponSheet::text(std::string_view key) const {
    const auto found = _texts.find(key);
    return found == _texts.end() ? String() : found->second;
}

// Flags are stored as the texts "1" and "0" among the attributes, so they travel in a link like
// the rest.
bool WeaponSheet::isOn(std::string_view key) const {
    return parseNumber(text(key)) == 1;
}

WeaponAttTips WeaponSheet::breakdown(const String& key) const {
    WeaponAttTips tips{.proId = key, .proStr = text(key)};
    for (const auto& [source, bonuses] : _sources) tips.attObj[source] = bonusOf(bonuses, key);
    return tips;
}

// Fields 0 to 2 are id, count and name, and the rest are pairs such as "active*1". weaponTipsOf()
// reads by these positions, so both must change together.
ChatTag WeaponSheet::link() const {
    ChatTag tag{ChatTag::WEAPON, {join(_weaponId), join(_count), _name}};
    for (const auto& [key, text] : _texts) tag.fields.push_back(key + "*" + text);
    return tag;
}

std::optional<WeaponTips> weaponTipsOf(const ChatTag& link) {
    constexpr Int64 MOST = std::numeric_limits<UInt32>::max();
    constexpr std::size_t FIRST_TEXT = 3;
    // The id starts at 1, but a count of 0 is valid.
    const auto weaponId = link.number(0, 1, MOST), count = link.number(1, 0, MOST);
    if (link.kind != ChatTag::WEAPON || !weaponId || !count || !row<WuQiCfg>(*weaponId)) return std::nullopt;

    WeaponTexts texts;
    for (std::size_t field = FIRST_TEXT; field < link.fields.size(); ++field) {
        const auto pair = split(link.fields[field], "*");
        // A field that does not split into exactly two parts, or whose text has a line break, is
        // skipped and the others still count.
        if (pair.size() == 2 && pair[1].find('\n') == String::npos) texts[pair[0]] = pair[1];
    }
    return WeaponTips{.weaponId = *weaponId, .proData = std::move(texts), .weaponNum = count, .isShowBtn = false};
}

}  // namespace ovri
