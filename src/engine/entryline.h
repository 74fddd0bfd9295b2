#pragma once

#include "engine/keyboard.h"
#include "engine/text.h"

namespace ovri {

/// The modal line over the game in which the text of an EditBox is typed. It takes all touches while it is open.
class EntryLine : public Node {
public:
    struct Options {
        String text;
        String placeholder;
        String mask;      // as for masked()
        double near = 0;  // the height of the box on the screen
        /// Gets the confirmed text, or nothing if the player backed out. The line has closed by then.
        std::function<void(std::optional<String>)> done;
    };

    explicit EntryLine(const Options& options);

    /// Null while none is open.
    static EntryLine* current();

    void press(const Keystroke& stroke);
    void confirm() { finish(_before + _after); }
    /// Confirms this text in place of what was typed.
    void enter(std::string_view text);
    void backOut() { finish(std::nullopt); }

protected:
    void onEnter() override { refresh(); }
    void onExit() override { stopTyping(); }

private:
    void buildBar(double middle);
    bool touched(const Touch& touch);
    void edit(const Keystroke& stroke);
    void moveCaretTo(double x);
    void refresh();
    void finish(std::optional<String> text);

    String _before;  // the caret
    String _composed;
    String _after;
    bool _allSelected = false;
    String _mask;
    std::function<void(std::optional<String>)> _done;

    Ref<Node> _field;
    Ref<Node> _strip;  // slides in the field to keep the caret in sight
    Ref<Node> _selection;
    Ref<Node> _underline;
    Ref<Node> _caret;
    Ref<Label> _label;
    Ref<Label> _placeholder;
};

/// The mask once for each character; without a mask, the text itself.
String masked(std::string_view text, std::string_view mask);

}  // namespace ovri
