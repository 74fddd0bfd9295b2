#pragma once

#include "engine/node.h"

namespace ovri {

class Picture;
class Text;
class UIPushButton;

/// The panel at the bottom of the quick-build window, where automatic building is bought and switched. It folds away,
/// and tells so by ARMORY_SHOW_CHANGE. Its controls do nothing before the first updateInfo().
class BuildChangeUI : public Node {
public:
    explicit BuildChangeUI(const Options& options);

    void updateInfo();

private:
    bool isOpen() const;
    void putContents();
    void showTime();
    void toggle();
    void onSwitch();
    void onBuy();

    bool _informed = false;
    Ref<Node> _contents;
    Ref<Text> _title, _gold;
    Ref<Picture> _switch;
    Ref<UIPushButton> _fold;
};

}  // namespace ovri
