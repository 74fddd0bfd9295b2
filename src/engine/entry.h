#pragma once

#include "engine/text.h"

namespace ovri {

class EntryLine;

enum class EditEvent { Began, Changed, Ended, Return };

/// One line of text that the player can change. A tap opens the modal entry line over the game. Confirming another
/// text gives Changed, once; Ended and Return always follow. It has no background of its own, and its anchor is
/// the centre.
class EditBox : public Node {
public:
    struct Options {
        String text;
        String placeholder;
        double size = 20;
        Colour colour;
        Colour placeholderColour = rgb(0x7589a0);
        Align align = Align::Left;
        bool secret = false;
        String passwordChar = "•";  // shown for each character of a secret
        PLACE
        std::function<void(EditEvent)> edit;
    };

    explicit EditBox(const Options& options);

    const String& getText() const { return _text; }
    /// Fires no event.
    void setText(String text);
    void setPlaceholder(String placeholder);
    void onEdit(std::function<void(EditEvent)> handler) { _edit = std::move(handler); }
    /// Opens the entry line, as a tap does.
    void beginEntry();

    void setSize(Size size) override;

protected:
    /// An open entry ends without events.
    void onExit() override;

private:
    void endEntry(std::optional<String> text);
    void report(EditEvent event);
    void refresh();

    String _text;
    String _placeholder;
    Colour _textColour;
    Colour _placeholderColour;
    Align _align;
    String _mask;  // empty unless the text is a secret
    std::function<void(EditEvent)> _edit;
    Ref<Label> _label;
    Ref<EntryLine> _line;  // during entry
};

/// A whole text for the open entry line, confirmed: what a script types.
struct EnteredText {
    String text;
};

bool entryIsOpen();

}  // namespace ovri
