#pragma once

#include "engine/picture.h"
#include "ovri/manager/InstallManager.h"

namespace ovri {

class Text;

/// The row of one option, with its switch, which is named after the option's key: "switch4".
class InstallGameCell : public Node {
public:
    struct Options {
        GameOption option = GameOption::Music;
        PLACE
    };

    explicit InstallGameCell(const Options& options);

    /// Shows what the server has last confirmed.
    void refresh() { show(the<InstallManager>().isOn(_option)); }

private:
    void show(bool on);

    GameOption _option;
    bool _on = true;
    Ref<Text> _state;
    Ref<Picture> _switch;
};

}  // namespace ovri
