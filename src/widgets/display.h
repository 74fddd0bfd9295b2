#pragma once

#include "engine/text.h"

// The measures, colours and skins that all screens share.

namespace ovri {

/// The screen in design units. Its middle is the origin of the four edges that begin with "c_".
namespace display {
inline double width() {
    return screenSize().width;
}
inline double height() {
    return screenSize().height;
}
inline double cx() {
    return width() / 2;
}
inline double cy() {
    return height() / 2;
}
inline Point centre() {
    return screenSize().centre();
}
inline double c_left() {
    return -cx();
}
inline double c_right() {
    return cx();
}
inline double c_top() {
    return cy();
}
inline double c_bottom() {
    return -cy();
}
}  // namespace display

/// The order in which a row or column of controls runs.
enum class Flow { LeftToRight, RightToLeft, TopToBottom, BottomToTop };

inline constexpr Colour COLOR_WHITE = WHITE, COLOR_BLACK = BLACK;
inline constexpr Colour COLOR_RED = rgb(0xff0000), COLOR_GREEN = rgb(0x00ff00), COLOR_BLUE = rgb(0x0000ff);
inline constexpr Colour COLOR_TAB_ON = rgb(0x323131);  // on keys and on the chosen tab
inline constexpr Colour COLOR_TAB_OFF = rgb(0xb6bbc1);
inline constexpr Colour COLOR_MILK_WHITE = rgb(0xf0d3a1);  // body text

inline constexpr Colour LABEL_COLOR_1 = rgb(0xffd249);  // gold
inline constexpr Colour LABEL_COLOR_2 = rgb(0x66a53b);  // green
inline constexpr Colour LABEL_COLOR_3 = rgb(0x3a2a04);  // dark brown
inline constexpr Colour LABEL_COLOR_4 = rgb(0x573001);  // brown
inline constexpr Colour LABEL_COLOR_5 = rgb(0xf88722);  // orange
inline constexpr Colour LABEL_COLOR_6 = rgb(0x136700);  // dark green
inline constexpr Colour LABEL_COLOR_TITLE = rgb(0xe5fcf8);
inline constexpr Colour LABEL_COLOR_TITLE2 = rgb(0x7589a0);  // muted
inline constexpr Colour LABEL_COLOR_RED = rgb(0xffb1b1);
inline constexpr Colour LABEL_COLOR_BLUE = rgb(0x8df0f9);
inline constexpr Colour LABEL_COLOR_new = rgb(0xf2eede);  // on bars

// The six qualities (white, green, blue, purple, orange, red), then grey.
inline constexpr Colour COLOR_1 = rgb(0xffffff), COLOR_2 = rgb(0x75fb5e), COLOR_3 = rgb(0x60b8fc);
inline constexpr Colour COLOR_4 = rgb(0xce81ff), COLOR_5 = rgb(0xfc9d51), COLOR_6 = rgb(0xff4f4f);
inline constexpr Colour COLOR_7 = rgb(0xc2c2c2);

// The same colours as they begin a run of rich text; the eighth is the muted one.
inline constexpr const char *COLOR_1_STR = "#ffffff", *COLOR_2_STR = "#75fb5e", *COLOR_3_STR = "#60b8fc";
inline constexpr const char *COLOR_4_STR = "#ce81ff", *COLOR_5_STR = "#fc9d51", *COLOR_6_STR = "#ff4f4f";
inline constexpr const char *COLOR_7_STR = "#c2c2c2", *COLOR_8_STR = "#7589a0";

inline constexpr double DEFAULT_TTF_FONT_SIZE = 20;

struct ButtonSize {
    double width = 0;
    double height = 0;
    double labelSize = 22;
};

inline constexpr ButtonSize BUTTON_SIZE_1{90, 56}, BUTTON_SIZE_2{120, 56}, BUTTON_SIZE_3{140, 56};
inline constexpr ButtonSize BUTTON_SIZE_4{280, 56, 24};

// The three keys: blue for the ordinary, yellow for what the player came for, red for danger and cancelling.
inline constexpr const char* BUTTON_BLUE = "image/common/btn_blue.png";
inline constexpr const char* BUTTON_YELLOW = "image/common/btn_yellow.png";
inline constexpr const char* BUTTON_RED = "image/common/btn_red.png";

// The stretched middles of the pictures that many screens use.
inline constexpr Rect BUTTON_INSETS{26, 18, 1, 1};
inline constexpr Rect BUTTON_INSETS_WIDE{22, 22, 19, 19};
inline constexpr Rect BAR_INSETS{1, 1, 18, 17};        // "#common/progress1.png" and its kin
inline constexpr Rect CELL_SCALE9_1{122, 17, 1, 1};    // "#common/bg7.png"
inline constexpr Rect CELL_SCALE9_2{12, 12, 1, 1};     // "#common/bg3.png"
inline constexpr Rect COMMON_9IMAGES_1{37, 37, 3, 3};  // "image/common/tips_bg.png", "image/common/bg_alert.png"

/// Controls ask for a sound by its id; the game listens and plays it.
inline constexpr Event<Int64> WIDGET_SOUND{"WIDGET_SOUND"};
inline constexpr Int64 NO_SOUND = 0, CLICK_SOUND = 3001, TAB_SOUND = 1005;

}  // namespace ovri
