#pragma once

#include <map>

#include "ovri/data/ChapterTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Chapter.h"
#include "ovri/net/Proto/CorpsLife.h"

namespace ovri {

struct FightResV2;

/// A stage and its place on the stage map; the data of the events that move the focus.
struct StageFocus {
    Int64 id = 0;
    Spot pos;
    FIELDS(id, pos)
};

/// How a stage stands. The last three fields are those of a legion's copy.
struct StageRecord : BattleInfo {
    enum State : UInt16 { STANDING = 1, KILLED, CLAIMED };

    Int32 hisState = 0;  // 1: it was once killed, which opens the next
    Int64 curHp = 0, maxHp = 0;

    bool isStanding() const { return state <= STANDING; }
};

/// A stage as the stage map shows it.
struct StageEntry {
    bool focus = false;  // the next to play
    bool open = false;
    StageRecord battle;
    Spot pos;

    Int64 battleId() const { return battle.battleId; }
};

struct ChapterRecord {
    Int64 chapterId = 0;
    bool isPass = false;
    std::array<bool, ZhangJieCfg::STAR_TIERS> starRewardFlag{};
    std::vector<StageEntry> battleList;  // in the order of the map, without the side stages
};

/// One of a chapter's star rewards. Only one that is reached counts as claimed.
struct StarTier {
    bool reached = false;
    bool claimed = false;

    bool waits() const { return reached && !claimed; }
    bool operator==(const StarTier&) const = default;
};

/// The copies of a legion's chapter: all, those killed, and those of them whose reward waits.
struct CopyTally {
    int total = 0, killed = 0, waiting = 0;
    bool operator==(const CopyTally&) const = default;
};

struct ChapterState {
    std::map<Int64, ChapterRecord> chapterMap;
    std::vector<Int64> chapterList, exploreList, jtChapterList;
    std::map<Int64, StageEntry> zhixianBattleMap;
    KeyedStore<ChapterCountInfo, &ChapterCountInfo::typeId> attempts;
    CorpsCopyCounterRsp corpsCopyCounter;
};

/// The campaign: chapters with their stages and stars, the day's attempts, and the legion's copies. It mirrors what the
/// server sends and makes up the chapters and stages that lie ahead. Every reload builds all records anew, so screens
/// keep ids and ask again. An id without a row or a record gives an empty pointer, an empty text, false or 0.
class ChapterManager : public Manager<ChapterState> {
public:
    /// The `type` and the `result` with which updateBattle() records something.
    static constexpr int STAGE_FIGHT = 1, WON = 1;

    static bool isCommonChapter(Int64 chapterId) { return chapterId < 1000; }
    static bool isExploreChapter(Int64 chapterId) { return chapterId >= 1000 && chapterId < 1099; }
    static bool isJunTuanChapter(Int64 chapterId) { return chapterId >= 2000; }

    // Chapters

    void reqChapterList();
    /// Ids: the main line from chapter 1 on, explorations from the highest down, the legion's from the lowest up.
    const std::vector<Int64>& getChapterList() const { return _state.chapterList; }
    const std::vector<Int64>& getExploreList() const { return _state.exploreList; }
    const std::vector<Int64>& getJTChapterList() const { return _state.jtChapterList; }
    const ChapterRecord* getChapterInfo(Int64 chapterId) const;
    /// Extends the main line up to the first chapter that the role's level does not reach.
    void createNextChapter();

    String getChapterName(Int64 chapterId) const;
    bool isChapterPass(Int64 chapterId) const;
    bool isFirstChapterPass() const { return isChapterPass(1); }
    /// Whether the player may enter it.
    bool isChapterOpen(Int64 chapterId) const;
    /// Whether the chapter before it is passed; the role has its level; the role has the level of the one before it.
    bool isQianZhiPass(Int64 chapterId) const;
    bool isLevelPass(Int64 chapterId) const;
    bool isQianZhiLevelPass(Int64 chapterId) const;

    // Stages

    /// Of a stage of any kind, found through its row.
    const StageEntry* getStageEntry(Int64 battleId) const;
    const StageEntry* getZhixianBattleInfo(Int64 battleId) const;
    /// Both false for a side stage.
    bool isBattlePass(Int64 chapterId, Int64 battleId) const;
    bool isBattleOpen(Int64 chapterId, Int64 battleId) const;
    Int64 getChapterIdByBattleId(Int64 battleId) const;
    Int32 getChapterTypeByBattleId(Int64 battleId) const;
    String getBattleName(Int64 battleId) const;
    /// All six slots, the empty ones too.
    static std::vector<WeaponUnit> getBattleMonster(Int64 battleId);

    /// Records a won stage: keeps its best stars, opens what lies beyond and tells the screens.
    void updateBattle(int type, Int64 chapterId, Int64 battleId, int result, int star);
    /// Records the end of a fight for a stage of any kind. On a legion's copy a lost one counts too.
    void recordFight(Int64 battleId, int result, int star);

    // Stars

    int getBattleStar(Int64 chapterId, Int64 battleId) const;
    int getGainTotalStar(Int64 chapterId) const;
    int getTotalStar(Int64 chapterId) const;
    std::array<StarTier, ZhangJieCfg::STAR_TIERS> xingRewardEnable(Int64 chapterId) const;

    // The day's attempts, which are counted for each type of chapter

    const ChapterCountInfo* getChapterCountInfo(Int64 chapterType) const { return _state.attempts.find(chapterType); }
    const ChapterCountInfo* getChapterCountInfoByBattleId(Int64 battleId) const;
    /// 1 where attempts are not counted.
    Int64 getChapterCountByBattleId(Int64 battleId) const;
    /// Over all types that are open to the player.
    Int64 getChapterLeftCount() const;
    /// Asks whether to buy more, in an alert of that type, or tells why none can be bought today. Does nothing for a
    /// type that has no counter or no prices. `ordered` hears that the purchase has been sent.
    void offerAttempts(Int64 chapterType, const String& alertType, const Callback& ordered = {});

    // The legion's copies

    /// Drops them, and asks for them anew if the player is in a legion.
    void reqCorpCopyList();
    void reqCorpsCopyCounterReq();
    const CorpsCopyCounterRsp& getCorpsCopCounter() const { return _state.corpsCopyCounter; }
    Int64 getCorpsCopyLeftCount() const { return _state.corpsCopyCounter.curCount; }
    /// After an attack on a copy, of which the server sends no new count. Fires UPDATE_CORPS_COUNTER if one was left.
    void spendCorpsCopyCount();
    const StageEntry* getJtBattleInfo(Int64 copyId) const;
    std::optional<CopyTally> getJunTuanChapterStatisInfo(Int64 chapterId) const;
    /// The contribution that all waiting rewards cost together.
    Int64 getJTTotalXiaohao() const;
    /// The hit points of those units together.
    static Int64 getUnitListHp(std::span<const WeaponUnit> units);

private:
    void registerAll() override;
    void registerCopies();

    void rspChapterList(const ChapterListRsp& reply);
    ChapterRecord& addChapter(Int64 chapterId, std::span<const BattleInfo> known = {});
    void resortChapterList();
    std::vector<StageEntry> resortBattleList(Int64 chapterId, std::span<const BattleInfo> known);
    void notifyChapterFinish(Int64 chapterId);
    void passLegionChapter(Int64 chapterId);
    void onStarRewardRsp(const ChapterStarRewardRsp& reply);
    void reloadDaily();
    void winStage(ChapterRecord& chapter, StageEntry& stage, int star);
    void showFight(const FightResV2& reply);

    void rspCorpsChapterInfo(const CorpsChapterInfoRsp& reply);
    static std::vector<StageEntry> resortCorpsBattleList(const ZhangJieCfg& chapter, std::span<const CorpsCopy> known);
    void onCorpsCopyNotify(const CorpsCopy& copy);
    void onCopyRewardRsp(Int64 copyId);
    void onAllCopyRewardsRsp();

    const StageEntry* entry(Int64 chapterId, Int64 battleId) const;
    StageEntry* entry(Int64 chapterId, Int64 battleId);
    static Spot placeOf(const ZhangJieCfg& chapter, std::size_t index);
};

}  // namespace ovri
