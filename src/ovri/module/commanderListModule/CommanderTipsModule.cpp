/*
 * Each showAlert() empties the node before it lays the 500 by 150 plate, so the owner adds content
 * afterwards.
 */
#include "ovri/module/commanderListModule/CommanderTipsModule.h"

#include "ovri/module/common/alerts/Window.h"

namespace ovri {

void CommanderTipsModule::showAlert(String alertType) {
    _alertType = std::move(alertType);
    clear();
    putTipsBackground(*this, {500, 150});
}

}  // namespace ovri
