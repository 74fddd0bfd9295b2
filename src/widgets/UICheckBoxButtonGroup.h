#pragma once

#include "widgets/UIBoxLayout.h"
#include "widgets/UICheckBoxButton.h"

namespace ovri {

/// Where the label of one box differs from those of its group.
struct OwnLabelLook {
    std::optional<double> size;
    std::optional<Point> offset;  // counts where the group has none
};

/// A row or column of check boxes of which one is selected: tabs, choices, page dots. They count from 1.
/// The group is as large as its boxes need, and its anchor is the lower left corner.
///
///     put<UICheckBoxButtonGroup>(root, {.labels = {"队列", "图纸"}, .spacing = 4, .x = 44, .fromTop = 138,
///                                       .changed = [this](int index) { showPage(index); }});
class UICheckBoxButtonGroup : public UIBoxLayout {
public:
    struct Options {
        String name;                 // the boxes are named after it: "tab1", "tab2", ...
        std::vector<String> labels;  // one box for each; an empty text makes a box without a label
        CheckBoxSkins skins = CheckBoxSkins::tab();
        Flow flow = Flow::LeftToRight;
        double spacing = 0;              // added to the room of each box
        std::optional<Size> buttonSize;  // stretches the pictures
        int selected = 0;                // at the start, without a call; 0 is none yet
        double labelSize = 24;
        Colour onColour = COLOR_TAB_ON;
        Colour offColour = COLOR_TAB_OFF;
        std::optional<Outline> onOutline;
        std::optional<Outline> offOutline;
        Point labelAnchor = CENTER;
        std::optional<Point> labelOffset;  // as for one check box
        bool enabled = true;
        Int64 audioId = TAB_SOUND;
        PLACE
        Handler<int> changed;  // by a tap or by setSelectedIndex(), and only if the selection is another
    };

    explicit UICheckBoxButtonGroup(const Options& options);

    /// Adds a box at the end, in the look of the others.
    UICheckBoxButton& addButton(const String& text, const OwnLabelLook& own = {});
    int getButtonsCount() const { return static_cast<int>(_buttons.size()); }
    /// Empty for an index that no box has.
    UICheckBoxButton* getButtonAtIndex(int index) const;

    int getSelectedIndex() const { return _selected; }
    /// An index that no box has changes nothing.
    void setSelectedIndex(int index);
    void onButtonSelectChanged(Handler<int> changed) { _options.changed = std::move(changed); }

private:
    void boxChanged(int index);

    Options _options;
    std::vector<Ref<UICheckBoxButton>> _buttons;
    int _selected = 0;
};

}  // namespace ovri
