#pragma once

#include <set>
#include <span>

#include "ovri/data/Bonuses.h"
#include "ovri/module/common/alerts/tips.h"

namespace ovri {

struct ChatTag;
struct WuQiCfg;

/// Begins the rich text of what is in effect for the player.
inline constexpr const char* BONUS_COLOUR_STR = "#3aff3f";

/// Something that makes the player's units stronger.
struct BonusSource {
    std::string_view key;
    Bonuses (*of)(int category);
    bool inPoints = false;  // whatever the attribute
};

std::span<const BonusSource> bonusSources();

/// What the card of a unit says, taken at one moment: for the player's own units with all bonuses, for those of others
/// the bare values, and for a link of the chat what its sender saw.
class WeaponSheet {
public:
    WeaponSheet(const WuQiCfg& unit, const WeaponTips& tips);

    Int64 count() const { return _count; }
    /// Rich text: "#ffffff3% #3aff3f+1.5%".
    String text(std::string_view key) const;
    bool hasBonus(std::string_view key) const { return _withBonus.contains(key); }
    bool counterActive() const { return isOn("kezhi"); }
    bool auraActive() const { return isOn("active"); }

    WeaponAttTips breakdown(const String& key) const;
    /// The link that shows other players this sheet.
    ChatTag link() const;

private:
    bool isOn(std::string_view key) const;

    Int64 _weaponId;
    String _name;
    Int64 _count;
    WeaponTexts _texts;
    std::set<String, std::less<>> _withBonus;
    std::map<String, Bonuses, std::less<>> _sources;
};

/// The card that a link of the chat opens. Nothing for a link without a known unit and a count.
std::optional<WeaponTips> weaponTipsOf(const ChatTag& link);

}  // namespace ovri
