#pragma once

#include "engine/picture.h"
#include "ovri/util/UIEffects.h"

namespace ovri {

/// The sets of digit pictures.
enum class NumType { Common = 1, Crtical, Power, PowerAdd, PowerSub, Level, Vip, Chat_vip, Main, MainBlack, Stock };

/// The picture of a character is this, the character and ".png". Empty for an unknown set.
std::string_view getPrefixOfType(NumType type);

enum class Sign { MinusOnly, PlusToo };

/// A number or a time as a row of digit pictures. The node is as wide as the row, the gap after its last picture
/// included, and its anchor is the centre.
///
///     put<DigitRow>(header, {.text = shortNumber(power), .type = NumType::Power, .x = 200, .y = 30, .height = 20});
class DigitRow : public Node {
public:
    struct Options {
        String text;
        NumType type = NumType::Common;
        Point gap;  // from each picture to the next
        std::optional<TintFactors> tint;
        PLACE  // the pictures are scaled to the height, if one is given
    };

    explicit DigitRow(const Options& options);

    // Both return the new width.
    double setText(String text);
    double setNumber(double number, Sign sign = Sign::MinusOnly);
    void setType(NumType type);
    void setFactors(const TintFactors& tint);

    const std::vector<Ref<Picture>>& digits() const { return _digits; }
    String shownText() const override { return _options.text; }

private:
    void showText();

    Options _options;
    std::vector<Ref<Picture>> _digits;
};

}  // namespace ovri
