#pragma once

#include <deque>
#include <map>

#include "engine/format.h"
#include "engine/node.h"
#include "ovri/manager/RoleManager.h"

namespace ovri {

enum class NumType;
struct PlayerGainTipsRsp;

struct GainTipsState {
    struct Gain {
        Int64 itemId = 0;
        Int64 count = 0;
    };

    std::map<Int64, Int64> batch;  // counts by item, gathered for a moment or for the length of a fight
    std::deque<Gain> lines;        // waiting for their turn
    std::vector<Weak<Node>> flights;
    std::optional<int> heldLevel;
    std::optional<PowerChange> heldPower;
};

/// Shows the floating notices, which most code reaches through showKey() and showWord() of language.h, and whatever
/// the player gains. Gains, power and level wait for the end of a fight, whose outcome they would give away.
class TipsWordManager : public Manager<GainTipsState> {
public:
    /// The one tip line: it takes the place of the one on the screen. An empty text does nothing.
    void showWord(std::string_view text, std::string_view band = {});
    void showWordFormat(std::string_view pattern, std::initializer_list<FormatArgument> arguments);
    /// A notice below the middle of the screen; several may be there at once.
    void showBottomWord(const String& text);
    void showMiddleTips(const Ref<Node>& node);

    /// These two show nothing to a player who has only just begun.
    void showPowerUp(const PowerChange& change);
    void showPropUp(const String& imgWord, NumType numType, Int64 oldValue, Int64 newValue);
    /// Shows the level that was reached during a fight, if any, after that time.
    void releaseLevelUp(double seconds);
    /// Hands out, once, the level that was reached during a fight.
    std::optional<int> resetLevelUpFlag() { return std::exchange(_state.heldLevel, {}); }

private:
    void registerAll() override;
    void tearDown() override;

    void onTipsRsp(const PlayerGainTipsRsp& push);
    void onModuleUnload(const String& name);
    void onHoldEnded();
    void releaseSoon();
    void playBatchSoon();
    void playTipsResource(const std::vector<Int64>& itemIds);
    void playBatch();
    void playTipsItem();

    Weak<Node> _tipsNode;  // a line that is on its way at a relogin is still the one to replace
};

}  // namespace ovri
