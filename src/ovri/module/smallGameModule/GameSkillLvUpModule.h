#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/smallGameModule/GameSkillLvUpCell.h"
#include "widgets/ListOf.h"

namespace ovri {

/// Where the experience of the training camp is spent. It leaves the upper half of the battle in sight.
class GameSkillLvUpModule : public UIModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void putPanel();
    /// The complete ones come last.
    void putInOrder();
    void refresh();

    std::vector<Int32> _order;  // of the skills; it stays while the window is open
    Ref<ListOf<GameSkillLvUpCell, XunLianYing_JiNengCfg>> _list;
    Ref<Text> _commander, _adjutant, _experience;
};

}  // namespace ovri
