#pragma once

#include "engine/node.h"
#include "ovri/module/common/alerts/WeaponSheet.h"

namespace ovri {

/// The card of a unit: its count, counter and aura, and all its attributes. That of the player's own units also shows
/// the bonuses, leads to their breakdown, and can be shared.
class WeaponTipsAlert : public Node {
public:
    explicit WeaponTipsAlert(const WeaponTips& tips);

private:
    void putDescription(const WuQiCfg& unit);
    void createCells(const WuQiCfg& unit, double fromTop, std::initializer_list<String> keys);
    void putShareButton();

    std::optional<WeaponSheet> _sheet;  // none for a unit without a row
    Ref<Node> _card;
};

}  // namespace ovri
