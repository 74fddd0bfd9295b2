#pragma once

#include "engine/picture.h"

namespace ovri {

class Badge;
class DigitRow;

/// A round short cut at the edge of the screen, with a count in its corner and a few digits at its foot.
class QuickIconCell : public Picture {
public:
    struct Options {
        String name;
        String image;
        PLACE
        Callback click;
    };

    explicit QuickIconCell(const Options& options);

    void setStackValue(Int64 count);
    void setLit(bool lit);

    // The foot shows one of these at a time.
    void showNothing() { showDigits(""); }
    void showShare(const String& part, const String& whole);
    /// Asks every second, until no time is left.
    void showCountdown(std::function<double()> secondsLeft);
    /// A pulsing picture.
    void showOffer(std::string_view file);

private:
    void showDigits(String text);

    Ref<Badge> _badge;
    Ref<DigitRow> _digits;
    Ref<Picture> _offer;
};

}  // namespace ovri
