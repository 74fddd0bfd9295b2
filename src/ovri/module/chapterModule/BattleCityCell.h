#pragma once

#include "engine/picture.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/module/common/TouchBlock.h"

namespace ovri {

class Bar;
class RewardBox;

/// One stage on the stage map: its stronghold, name and stars, and the roads that lead on from it. A legion's copy also
/// has hit points, and a reward box once it is destroyed. After a win it lights its stars and hands the focus on.
class BattleCityCell : public Node {
public:
    static constexpr double FOCUS_HEIGHT = 110;

    struct Options {
        ZhanYiCfg stage;
        PLACE
        Callback chosen;  // the player wants to fight here
    };

    explicit BattleCityCell(const Options& options);

    /// Empty while the model has dropped it, as during a reload of the legion's copies.
    const StageEntry* getBattleInfo() const { return the<ChapterManager>().getStageEntry(_stage.id); }
    Int64 getZhixianId() const { return _stage.zhixian_id; }
    /// Forgets how things were, and shows the stage as the model has it now.
    void reload();

private:
    void listen();
    Ref<Picture> putLine(const String& file, const std::vector<double>& info, Point from);
    void putStronghold(Point foot);
    void putPrize();
    void putRewardBox();

    void refresh();
    void showLines();
    void showStanding(const StageEntry& entry);
    std::vector<Ref<Picture>> showStars(int lit);
    void showFocus(bool on);

    void onTapped();
    void getJTReward();

    void onBattlePass();
    void lightStars();
    void tellNextChapter() const;
    void handFocusOn();
    void startGuide(int guide);

    ZhanYiCfg _stage;
    Callback _chosen;
    // The model has moved on by the time that the pass is shown, so the node remembers how things were.
    bool _isPass = false, _isFocus = false;
    std::optional<StageFocus> _next;
    TouchBlock _guideMask;

    Ref<Node> _standing, _stars, _focus, _reward;
    Ref<Node> _aim;  // over the stage that comes next, where the tutorial points
    Ref<Picture> _line, _sideLine, _base, _stronghold;
    Ref<Bar> _hitPoints;
    Ref<RewardBox> _box;
};

}  // namespace ovri
