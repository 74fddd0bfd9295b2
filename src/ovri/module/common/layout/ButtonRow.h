#pragma once

#include "ovri/module/common/layout/Arranged.h"
#include "ovri/module/common/layout/keys.h"

namespace ovri {

/// Buttons, and whatever else is put into it, side by side. With a width they are spread evenly over it. Its anchor is
/// the centre.
///
///     put<ButtonRow>(column, {.buttons = {redKey("no", getLang("common_cancel"), cancel), goldKey("yes", sure,
///     send)}});
class ButtonRow : public Arranged {
public:
    struct Options {
        String name;
        std::vector<UIPushButton::Options> buttons;
        double gap = 24;
        PLACE
    };

    explicit ButtonRow(const Options& options);

    /// By its name, which must be one of the row's.
    UIPushButton& button(std::string_view name) const;

private:
    void place(const std::vector<Member>& members) override;

    double _gap;
    double _spread;
};

}  // namespace ovri
