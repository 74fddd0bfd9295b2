#pragma once

#include "ovri/module/BasePage.h"

namespace ovri {

/// A page of the chat window.
class ChatPage : public BasePage {
public:
    static constexpr double KEYS_HEIGHT = 84;  // of the channel keys below every page

    using BasePage::BasePage;

    /// At every choice of its tab, and when another is chosen.
    virtual void show() { showPage(); }
    virtual void hide() { hidePage(); }

protected:
    /// The area of its list: below the title and a header, if it has put one, and that far above the channel keys.
    Rect listArea(double above = 0) const;
    /// A bar with a text in its middle, at the top of the page.
    Ref<Node> putHeader(const String& title);
    /// The same with a key that leads back to the list of partners.
    void putBackHeader(const String& title);

private:
    double _headerHeight = 0;
};

}  // namespace ovri
