#pragma once

#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/layout/keys.h"

namespace ovri {

class ItemCell;

/// The row of most lists; a feature's cell derives from it. Its anchor is the centre.
///
///     +------+---------------------------------------+
///     | icon | title                   note or aside |
///     |      | detail                     [ button ] |
///     |      | under                                 |
///     +------+---------------------------------------+
///
///     StoreCell() : ListRow({.button = blueKey("buy", getLang("store_buyBtn"), buy), .tapped = buy}),
///                   _price(putAside<Price>({})) {}
class ListRow : public Node {
public:
    static constexpr double WIDTH = 630, HEIGHT = 110;  // unless given
    static constexpr double GAP = 4;

    struct Options {
        String name;
        bool well = true;  // for the icon; without it the texts begin at the left edge
        String icon;
        String title;
        String detail;  // wraps
        std::optional<UIPushButton::Options> button;
        PLACE
        Callback tapped;
    };

    explicit ListRow(const Options& options);

    void setIcon(std::string_view file);
    void setTitle(String title, Colour colour = Text::NAME.colour) { _title->setText(std::move(title), colour); }
    void setDetail(String detail, Colour colour = Text::BODY.colour) { _detail->setText(std::move(detail), colour); }
    /// A few muted words at the end of the title's line, such as a date.
    void setNote(String note);
    /// Icon, title and description of an item. Whether the icon has a count is settled by the first call.
    void showItem(Int64 itemId, std::optional<Int64> amount = {});

    // These need a row that was made with a button.
    UIPushButton& button() const { return *_button; }
    /// Gives it the skin and text of another key; its click stays.
    void setButton(const char* skin, const String& text);
    Text& detail() const { return *_detail; }

    // The places for what a cell has of its own. The texts make room.

    /// In the well: an ItemCell, an AvatarView, an emblem.
    template <class T>
    Ref<T> putIcon(typename T::Options options = {}) {
        return putAt<T>(std::move(options), wellCentre());
    }
    /// Above the button, such as a Price; in a row without one, in its place, such as a ClaimButton.
    template <class T>
    Ref<T> putAside(typename T::Options options = {}) {
        options.anchor = CENTER;
        return putAt<T>(std::move(options), makeRoomAside());
    }
    /// Under one line of detail and as wide: a Bar, a Countdown, a ButtonRow of prices.
    template <class T>
    Ref<T> putUnder(typename T::Options options = {}) {
        const Point at = makeRoomUnder();
        if (options.width <= 0) options.width = _detail->width();
        options.anchor = CENTER_LEFT;
        return putAt<T>(std::move(options), at);
    }

private:
    template <class T>
    Ref<T> putAt(typename T::Options options, Point at) {
        options.x += at.x;
        options.y += at.y;
        return put<T>(*this, options);
    }
    Point wellCentre() const;
    double sideCentre() const;
    Point makeRoomAside();
    Point makeRoomUnder();
    void fitTexts();

    Ref<Picture> _icon;
    Ref<ItemCell> _item;
    Ref<Text> _title, _detail, _note;
    Ref<UIPushButton> _button;
    double _sideWidth = 0;
    bool _hasUnder = false;
    bool _tappable;
};

}  // namespace ovri
