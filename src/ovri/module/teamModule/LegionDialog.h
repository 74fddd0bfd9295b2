#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The content of a box over one of the legion's windows. It goes when the player's post changes, on which all that it
/// offers depends.
class LegionDialog : public Column {
protected:
    explicit LegionDialog(Popup& box);

    void close() const { _box.close(); }
    /// A plate as wide as the box allows.
    Ref<Section> putForm(const String& title = {}, Align align = Align::Centre);

private:
    Popup& _box;
};

/// Shows one dialog at a time.
class DialogSlot {
public:
    static constexpr double LIGHT_DIM = 150;

    explicit DialogSlot(const char* screen) : _screen(screen) {}

    /// Does nothing while one is shown.
    template <std::derived_from<LegionDialog> Dialog, class... Arguments>
    void show(const Popup::Options& options, Arguments&&... arguments) {
        if (_box && !_box->isDisposed()) return;
        _box = showPopup(_screen, options);
        if (!_box->isDisposed()) _box->column().add(make<Dialog>(*_box, std::forward<Arguments>(arguments)...));
    }

private:
    const char* _screen;
    Ref<Popup> _box;
};

}  // namespace ovri
