#pragma once

#include "ovri/module/chapterModule/cell/TeamSignUpCell.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// Which members of the own legion are ready for the legion war.
class TeamSignUpPanel2 : public TabPage {
public:
    explicit TeamSignUpPanel2(Borrowed<Node> window);

    void refresh() override;

private:
    void registerAll() override;

    Ref<Text> _count;
    Ref<ListOf<TeamSignUpCell, CorpsMemberSignUpInfo>> _members;
};

}  // namespace ovri
