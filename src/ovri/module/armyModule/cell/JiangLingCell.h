#pragma once

#include "engine/node.h"
#include "ovri/manager/TroopManager.h"

namespace ovri {

class GeneralSeat;
class Text;

/// The general of a slot, with his name. With a page it follows that page's formation, and a tap takes the general out
/// or offers the list of generals; without one it only shows the general that it was given. Its anchor is the centre.
class JiangLingCell : public Node {
public:
    struct Options {
        std::optional<ArmyPage> page;
        int location = 1;  // named "general1" ...
        Int64 generalId = 0;
        int quality = 0;
        PLACE
    };

    explicit JiangLingCell(const Options& options);

    void updateUI();
    void setCanClick(bool canClick);

    Int64 getJiangLingId() const { return _generalId; }
    int getJiangLingQual() const { return _quality; }

private:
    void show(Int64 generalId, int quality);
    void onTapped();

    std::optional<ArmyPage> _page;
    int _location;
    Int64 _generalId = 0;
    int _quality = 0;
    Ref<GeneralSeat> _seat;
    Ref<Node> _namePlate;
    Ref<Text> _name;
};

}  // namespace ovri
