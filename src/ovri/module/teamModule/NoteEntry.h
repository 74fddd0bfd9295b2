#pragma once

#include "ovri/module/common/layout/Text.h"
#include "widgets/TextEntry.h"

namespace ovri {

/// An input field for several lines that other players will read. What is typed is cut to its length and loses its
/// banned words. Its anchor is the centre.
class NoteEntry : public Node {
public:
    struct Options {
        String name;
        String text;
        String placeholder;
        int maxLength = 50;  // in characters
        double size = 20;
        PLACE
        Handler<const String&> changed;
    };

    explicit NoteEntry(const Options& options);

    const String& text() const { return _options.text; }

private:
    void take(const String& typed);
    void draw();

    Options _options;
    Ref<TextEntry> _box;
    Ref<Text> _shown, _count;
};

/// Whether a filtered text bears the mark of a banned word.
inline bool isCensored(std::string_view text) {
    return text.find('*') != text.npos;
}

}  // namespace ovri
