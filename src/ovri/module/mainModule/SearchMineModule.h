#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

class Picture;
class Text;
class UIPushButton;

/// A small radar that finds a mine of about the wanted level near the base, and takes the player there.
class SearchMineModule : public UIModule {
private:
    void doLoad(const LoadData& data) override;
    void search();
    void showResult();
    void goThere();

    int _level = 0;
    std::optional<int> _found;  // its position
    Ref<Picture> _radar;
    Ref<Text> _tip, _place;
    Ref<UIPushButton> _action;
};

}  // namespace ovri
