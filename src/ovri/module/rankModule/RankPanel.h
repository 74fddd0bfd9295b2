#pragma once

#include "ovri/manager/RankManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/rankModule/RankCell.h"

namespace ovri {

/// One ranking, from the top: its heading with the player's own place, the column titles, the rows, and what it ranks.
class RankPanel : public Node {
public:
    struct Options {
        RankType type = RankType::Power;
        PLACE
    };

    explicit RankPanel(const Options& options);

    RankType type() const { return _type; }
    /// Shows what has been fetched, and keeps the place in the list.
    void refresh();

private:
    void putOwnLine();
    void putBottom();
    void showOwn(const RankData& own);

    RankType _type;
    Ref<Text> _ownRank, _ownLevel, _ownValue;
    Ref<ListOf<RankCell, std::optional<RankData>>> _list;
};

}  // namespace ovri
