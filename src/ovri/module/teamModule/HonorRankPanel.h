#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// The legion's members by their honour.
class HonorRankPanel : public Node {
public:
    struct Options {
        PLACE
    };

    explicit HonorRankPanel(const Options& options);

    void updatePanel();

private:
    std::vector<CorpsMember> _members;
    Ref<RankTable> _table;
};

}  // namespace ovri
