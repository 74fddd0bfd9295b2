#pragma once

#include "widgets/UIPushButton.h"

namespace ovri {

class Text;

/// A card of the commander's details: something that adds troops to an army, and the button that leads to more of it.
class DetailsCell : public Node {
public:
    static constexpr double WIDTH = 206, HEIGHT = 250;

    UIPushButton& button() const { return *_button; }

protected:
    /// `tapped` hears a tap on the card itself.
    DetailsCell(const Options& options, const String& logo, const UIPushButton::Options& key, Callback tapped = {});

    void show(String title, Int64 troops);

private:
    Ref<Text> _title, _troops;
    Ref<UIPushButton> _button;
};

}  // namespace ovri
