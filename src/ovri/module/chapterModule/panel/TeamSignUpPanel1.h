#pragma once

#include "ovri/module/chapterModule/cell/TeamSignUpCell.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The legions that take part in the legion war, and the keys to join them.
class TeamSignUpPanel1 : public TabPage {
public:
    explicit TeamSignUpPanel1(Borrowed<Node> window);

    void refresh() override;

private:
    void registerAll() override;
    void putHeader(Node& strip);
    void putRewards(Node& strip);
    void showCountdown();

    Ref<Text> _state, _count, _countdown;
    Ref<ListOf<TeamSignUpCell, SignUpCorpsInfo>> _legions;
    Ref<Footer> _footer;
};

}  // namespace ovri
