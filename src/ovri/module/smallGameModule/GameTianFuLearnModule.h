#pragma once

#include "ovri/data/TrainingTables.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/smallGameModule/GameTianFuData.h"

namespace ovri {

/// Tells of one talent of the training camp and teaches it, or tells of a skill. It is opened with a GameTianFuData.
class GameTianFuLearnModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;
    void showSkill(const XunLianYing_JiNengCfg& skill);
    void showTalent(const XunLianYing_JiNengCfg& skill, const TianFuCfg& talent);
};

}  // namespace ovri
