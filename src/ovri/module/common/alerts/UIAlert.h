#pragma once

#include "ovri/module/common/alerts/AlertBox.h"

namespace ovri {

class UICheckBoxButton;

/// The box of showAlert(): a text or a node, one or two buttons, and perhaps the choice not to be asked again.
class UIAlert : public AlertBox {
public:
    UIAlert(const AlertOptions& options, FinishHandler finish);

private:
    void putContent(const AlertOptions& options);
    void putKeys(const AlertOptions& options);
    void putChoice(const AlertOptions& options);
    void onClick(AlertMode tag) override;

    String _alertType;
    String _choice;
    Ref<UICheckBoxButton> _checkBox;
};

}  // namespace ovri
