#pragma once

#include "ovri/data/Layer.h"
#include "ovri/module/UIModule.h"
#include "ovri/module/common/alerts/Window.h"

namespace ovri {

class Column;

/// What a touch beside a popup does. With AnyTouchCloses one on the box closes it too, if no control takes it.
enum class Outside { Blocks, Closes, AnyTouchCloses };

/// A framed box in the middle of the screen, over a backdrop that swallows touches. Content is placed from the box's
/// lower left corner. A screen that is such a box derives from PopupModule; any other shows one with showPopup().
class Popup : public Node {
public:
    static constexpr double TITLE_HEIGHT = TITLE_BAR_HEIGHT;
    static constexpr double WIDTH = 580;  // unless given
    static constexpr double PADDING = 20;
    static constexpr double INNER_WIDTH = WIDTH - 2 * PADDING;

    struct Options {
        String title;  // empty: no title bar
        bool closeButton = true;
        PLACE  // x and y count from the middle of the screen
        Outside outside = Outside::Blocks;
        double dim = BACKDROP_DIM;
        Callback closed;
    };

    explicit Popup(const Options& options);

    /// For content that stands one below the other. A box without a height takes that of its column.
    ///
    ///     Column& column = popup({.title = getLang("store_title")}).column();
    Column& column();

    /// Ends the box and all that it holds, then calls `closed`; once.
    void close();

private:
    void putFrame(const Options& options);
    void fitColumn();

    Options _options;
    Ref<Node> _plate, _closeButton;
    Ref<Column> _column;
};

/// Shows a box above the screen of that name. It goes when that screen closes: at once, if it has closed already.
Ref<Popup> showPopup(std::string_view screen, const Popup::Options& options, LAYER onLayer = LAYER::FRAME_LAYER);

/// A screen that is one box. Its root stays at the lower left corner.
class PopupModule : public UIModule {
protected:
    /// For doLoad(): an empty box in the place of the last one. Box and screen close each other.
    Popup& popup(Popup::Options options);

private:
    void disappear() final;

    Ref<Popup> _box;
};

}  // namespace ovri
