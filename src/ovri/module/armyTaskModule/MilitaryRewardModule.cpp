/*
 * Shows the contents of one merit box in a small popup, built straight from the opening data
 * without asking a manager or the server. Data of another type, or none, closes it before anything
 * is built.
 */
#include "ovri/module/armyTaskModule/MilitaryRewardModule.h"

#include "ovri/module/armyTaskModule/MilitaryRewardData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/NamedRewards.h"

namespace ovri {

void MilitaryRewardModule::doLoad(const LoadData& data) {
    const auto* box = data.as<MilitaryRewardData>();
    if (!box) return close();
    // As the close button is left out, the Outside option is what lets a tap dismiss the window.
    Column& column = popup({.title = getLang("militaryExploit_1001", box->index),
                            .closeButton = false,
                            .width = 460,
                            .outside = Outside::AnyTouchCloses,
                            .dim = 150})
                         .column();
    put<NamedRewards>(column, {.rewards = box->data, .pitch = 100, .width = column.width()});
}

SCREEN(MilitaryRewardModule)

}  // namespace ovri
