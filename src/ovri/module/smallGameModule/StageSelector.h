#pragma once

#include "engine/picture.h"
#include "ovri/module/common/layout/Text.h"
#include "widgets/Handler.h"

namespace ovri {

/// The plate of one stage.
class StageIcon : public Picture {
public:
    struct Options {
        int stage = 1;
        PLACE
    };

    explicit StageIcon(const Options& options);

    int stage() const { return _stage; }
    void setStage(int stage);

private:
    int _stage = 0;
    Ref<Text> _label;
};

/// The current stage of the training camp between its neighbours. Stage 1 stands on the left.
class StageSelector : public Node {
public:
    struct Options {
        int stage = 1;
        PLACE
        Handler<int> tapped;  // takes the way from the current stage
    };

    enum class Glide { No, Yes };

    explicit StageSelector(const Options& options);

    int stage() const { return _stage; }
    void show(int stage, Glide glide = Glide::Yes);

private:
    void place(StageIcon& icon, Glide glide) const;

    int _stage;
    std::vector<Ref<StageIcon>> _icons;
};

}  // namespace ovri
