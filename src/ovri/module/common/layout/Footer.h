#pragma once

#include "ovri/module/common/layout/ButtonRow.h"
#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// The bar at the bottom of a window: one or two lines of notes at the left, buttons at the right. Without notes the
/// buttons stand in the middle. Body::footer() makes it.
class Footer : public Node {
public:
    static constexpr double HEIGHT = 84;

    struct Options {
        std::vector<String> notes;
        std::vector<UIPushButton::Options> buttons;
        PLACE
    };

    explicit Footer(const Options& options);

    void setNotes(const std::vector<String>& notes);
    UIPushButton& button(std::string_view name) const { return _buttons->button(name); }
    /// Takes further things, such as a Price or a ClaimButton.
    ButtonRow& buttons() const { return *_buttons; }

private:
    Ref<ButtonRow> _buttons;
    std::vector<Ref<Text>> _notes;
};

}  // namespace ovri
