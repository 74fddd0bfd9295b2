#pragma once

#include "widgets/UIPushButton.h"

namespace ovri {

inline constexpr double INFO_BOX_WIDTH = 440;

/// Shows an explanation that a touch closes. `keyOrText` is a key of the help texts or of the language table, or else
/// the text itself.
void infoBox(std::string_view keyOrText, double width = INFO_BOX_WIDTH);

/// The round question mark that opens an infoBox.
///
///     put<HelpButton>(root, {.help = "bossranktips", .boxWidth = 520, .x = 590, .fromTop = 160});
class HelpButton : public UIPushButton {
public:
    struct Options {
        String help;  // as for infoBox()
        double boxWidth = INFO_BOX_WIDTH;
        PLACE
    };

    explicit HelpButton(const Options& options);
};

}  // namespace ovri
