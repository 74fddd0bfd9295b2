#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/module/shipModule/ShipSlots.h"
#include "ovri/net/Proto/Ship.h"

namespace ovri {

/// A carrier's equipment, and beside it the piece that the player is about to mount.
class ShipFormationUI : public Node {
public:
    struct Options {
        PLACE
    };

    explicit ShipFormationUI(const Options& options);

    /// The chosen piece stays.
    void updateData(const ShipData& ship);
    /// The chosen piece has gone to that slot.
    void showMounted(int position);
    void setSkillData(Int64 itemId);

private:
    void putChoice(double x, double room);
    void clearSelectedSkill();
    void mount() const;

    int _index = 0;
    Ref<ShipSlots> _slots;
    Ref<ShipSkillItem> _chosen;
    Ref<Text> _hint, _name;
};

}  // namespace ovri
