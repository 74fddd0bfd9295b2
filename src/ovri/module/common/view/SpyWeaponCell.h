#pragma once

#include "engine/node.h"

namespace ovri {

class Text;

/// One slot of an army in a report: the figure, the name and the number of its units. A tap opens their tip. Its anchor
/// is the centre.
class SpyWeaponCell : public Node {
public:
    struct Options {
        PLACE
    };

    explicit SpyWeaponCell(const Options& options);

    /// Id 0 empties it.
    SpyWeaponCell& updateDatas(Int64 unitId, Int64 count = 0);
    /// Whose units they are: only the player's own get the full tip.
    SpyWeaponCell& setRoleId(Int64 roleId);
    SpyWeaponCell& setAmountLebel(String text);
    SpyWeaponCell& setAmountColor(Colour colour);

private:
    void showTip() const;

    Int64 _unitId = 0, _count = 0;
    std::optional<Int64> _roleId;
    Ref<Node> _figure;
    Ref<Text> _name, _amount;
};

}  // namespace ovri
