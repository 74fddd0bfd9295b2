#pragma once

#include "engine/entry.h"
#include "engine/picture.h"
#include "widgets/Handler.h"

namespace ovri {

/// The input field of every screen: an edit box on a background, with the rules for what may be typed into it.
/// Its anchor is the centre.
///
///     put<TextEntry>(box, {.placeholder = getLang("login_name"), .x = 320, .y = 200, .width = 360,
///                          .clean = [](const String& name) { return cutName(name, 18).text; }});
class TextEntry : public EditBox {
public:
    static constexpr Size DEFAULT_SIZE{300, 46};

    struct Options {
        String name;
        String text;
        String placeholder;
        double size = 20;
        Colour colour;
        Align align = Align::Left;
        bool secret = false;
        String passwordChar = EditBox::Options{}.passwordChar;
        int maxLength = 0;                           // in characters; 0 is any
        String background = "#common/input_bg.png";  // may be empty
        String typingBackground;
        String disabledBackground;
        PLACE
        Callback began;  // before the entry line opens, with what setText() leaves in the box
        std::function<String(const String&)> clean;  // what is typed goes through it, after the cut to maxLength
        Handler<const String&> changed;              // the player has confirmed another text; never for setText()
        Handler<const String&> ended;                // the entry is over, with or without a change
    };

    explicit TextEntry(const Options& options);

    void setEnabled(bool enabled);

private:
    void edited(EditEvent event);
    void showBackground(const String& file);

    Options _options;
    Ref<Picture> _background;
};

}  // namespace ovri
