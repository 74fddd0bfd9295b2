#pragma once

#include "engine/node.h"
#include "ovri/module/fightModule/FightConfig.h"
#include "ovri/net/Proto/Fight.h"

namespace ovri {

class FightJiangLingCell;
class ShipSkillItem;

/// Introduces one side of a fight: the player on his banner, his generals and his carrier's skills. It lies around its
/// position, and the enemy's is the mirror image of the own one.
class FightPlayerView : public Node {
public:
    struct Options {
        FightPlayerInfo player;
        FightSide side = FightSide::Own;
        PLACE
    };

    explicit FightPlayerView(const Options& options);

    /// Generals and skills are hidden until then.
    void showJiangLing();
    /// The skill glows while its strike runs.
    void showSkillLight(Int64 skillId);
    void hideSkillLight(Int64 skillId);

private:
    void putPlayer(const FightPlayerInfo& player, FightSide side);
    void putGenerals(std::span<const GeneralUnit> generals, FightSide side);
    void putSkills(std::span<const Int32> skills, FightSide side);

    Ref<Node> _retinue;
    std::vector<Ref<FightJiangLingCell>> _generals;
    std::vector<Ref<ShipSkillItem>> _skills;
};

}  // namespace ovri
