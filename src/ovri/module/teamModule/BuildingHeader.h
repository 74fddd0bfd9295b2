#pragma once

#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/LegionEmblem.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The head of a window about one of the legion's buildings: its level, what the next one costs, the construction
/// points that pay for it, and the key that raises it.
class BuildingHeader : public Node {
public:
    static constexpr double HEIGHT = 144;

    struct Options {
        TeamManager::Building building = TeamManager::LEGION_HALL;
        const char* labels = "";  // the key of a text with a line for each of the three
        PLACE
    };

    explicit BuildingHeader(const Options& options);

    /// Nothing changes while the own legion is not known.
    void refresh();

private:
    TeamManager::Building _building;
    Ref<LegionEmblem> _emblem;
    Ref<Text> _name;
    std::vector<Ref<Fact>> _facts;
    Ref<UIPushButton> _raise;
    bool _isKnown = false;
};

}  // namespace ovri
