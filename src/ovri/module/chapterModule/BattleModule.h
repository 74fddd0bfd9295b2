#pragma once

#include <map>

#include "ovri/module/UIModule.h"

namespace ovri {

class BattleCityCell;
class BattleStrip;
class UIPushButton;
class UIRichText;
struct StageEntry;

/// The stage map of one chapter, where every fight of the campaign begins: a tap on a stage leads to the army, and the
/// server's answer to the replay. Opened with a BattleData.
class BattleModule : public UIModule {
public:
    /// Warns a player who is too weak for the stage, then opens the army window.
    void clickBattle(Int64 zhanyiId);

    // For the tutorial.
    /// The middle of the focus indicator on the screen. A stage that is named is brought into view first.
    Point getScreenFocusPos(std::optional<Int64> zhixianId = {});
    UIPushButton& getCloseBtn() const { return *_closeBtn; }

private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;
    void loadedEvent() override;

    bool isLegion() const;
    void putTitle(const String& name);
    void putStages(const std::vector<StageEntry>& stages);
    bool putStage(const StageEntry& stage);
    void reloadStages();
    void putLegionBar();
    void showLegionCount(std::string_view label);

    void chooseStage(Int64 zhanyiId);
    void closeClick();

    Int64 _chapterId = 0;
    Int64 _curSelectZhanyiId = 0;
    bool _leadsToChapters = false;  // when it closes

    Ref<Node> _content;
    Ref<BattleStrip> _strip;
    std::map<Int64, Ref<BattleCityCell>> _battleCellMap;
    Ref<UIPushButton> _closeBtn;
    Ref<UIRichText> _legionCount;  // in place of the other maps' bottom bar
};

}  // namespace ovri
