#pragma once

#include <set>

#include "ovri/data/Bonuses.h"
#include "ovri/data/TeamTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/LegionLife.h"
#include "ovri/manager/PagedList.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct TeamState {
    // Membership
    std::optional<CorpsInfoRsp> legion;  // the own one, once the server has told it
    std::vector<CorpsMember> members;
    std::vector<CorpsApplyMember> applicants;
    PagedList<CorpsBrief> legions;
    std::set<Int64> appliedTo;
    TimeLeft recruitPause;
    bool opensCopies = false;

    // Life in it
    LegionGrowth growth;
    LegionStore store;
    LegionNews news;
    std::vector<TeamHelpInfo> callsForHelp;
    std::optional<CorpsHonorInfoRsp> honour;
    std::vector<CorpsMember> honourRanking;
    LegionLogos logos;
    Int64 copyRewards = 0;
};

/// The player's legion.
class TeamManager : public Manager<TeamState> {
public:
    enum Building : UInt16 { LEGION_HALL = 1, TECHNOLOGY_HALL, WELFARE_HOUSE };
    enum Welfare : Int16 { DAILY_WELFARE, ACTIVITY_WELFARE };
    enum NewsType : Int16 { CIVIL_NEWS = 1, HONOUR_NEWS };
    enum HelpType : UInt16 { HELP_BUILDING = 1, HELP_RESEARCH };
    enum JoinType : UInt16 { JOIN_AT_ONCE = 1, JOIN_BY_APPLICATION };
    enum Verdict : Int64 { ACCEPT = 1, REFUSE };
    static constexpr int MAX_DEPUTIES = 2;
    static constexpr int IMPEACHABLE_AFTER = 3 * 86400;  // seconds of the chief's absence
    static constexpr UInt16 MAIL_SENT = 1;
    static constexpr UInt32 DAILY_WELFARE_PRICE = 5;  // in contribution

    // Finding a legion: TeamManagerMembers.cpp

    /// Asks for the next page, unless one is on its way or the list is complete.
    void reqCorpsListReq();
    void cleanTeamListInfo();
    const PagedList<CorpsBrief>& getTeamListArray() const { return _state.legions; }
    bool hasAppliedTo(Int64 corpsId) const { return _state.appliedTo.contains(corpsId); }
    /// The answers to these two open the legion's details.
    void reqCorpsDetailReq(Int64 corpsId);
    void reqCorpsSearchReq(const String& name);
    /// What a link to a legion does.
    void checkOpenTeamMod(Int64 corpsId);
    void reqCorpsApplyJoinReq(Int64 corpsId);
    void reqCorpsCreateReq(const CorpsCreateReq& founding);

    // The own legion and its members: TeamManagerMembers.cpp

    void reqCorpsInfoReq();
    void reqCorpsMemberListReq();
    void reqCorpsApplyListReq();
    void reqCorpsQuitReq(Int64 corpsId);
    /// Role id 0 refuses all.
    void reqCorpsProcessApplyReq(Int64 roleId, Verdict verdict);
    void reqCorpsKickoutReq(Int64 roleId);
    void reqCorpsAppointReq(Int64 roleId, int post);
    void reqCorpsDemiseChiefReq(Int64 roleId);
    void reqCorpsImpeachChiefReq();
    void reqCorpsSettingReq(const CorpsSettingReq& settings);
    void reqCorpsSendEMailReq(const String& content);
    void reqCorpsBuyCallupReq(const String& text);
    void reqCorpsLeaderMigrateReq();
    void reqCorpsAlarmReq();

    /// Empty before the first answer; a blank record after leaving.
    const CorpsInfoRsp* getMyTeamInfo() const { return _state.legion ? &*_state.legion : nullptr; }
    int getTeamLevel() const { return _state.legion ? _state.legion->corpsLv : 0; }
    /// The player's; 0 outside a legion.
    int post() const;
    /// Whether he is chief or deputy.
    bool isLeader() const;
    /// The same, and tells him if he is not.
    bool checkLeader() const;
    /// In the server's order.
    const std::vector<CorpsMember>& getMemberList() const { return _state.members; }
    std::vector<CorpsMember> getWeekGongXianList() const;
    Int64 getMemberNum() const { return std::ssize(_state.members); }
    Int64 getFuTuanNum() const;
    const std::vector<CorpsApplyMember>& getApplyList() const { return _state.applicants; }
    /// Tells the legion window's tab how many applications wait.
    void updateApplyJoinList() const;
    static void sortByGongXian(std::vector<CorpsMember>& members);
    static void sortByPower(std::vector<CorpsMember>& members);

    /// Posts the text, or without one the usual words, with a link to the legion in the world chat.
    void recruit(const String& text);
    /// The seconds until the next recruiting post.
    Int64 getCdTime() const;
    /// Starts that pause, unless it runs.
    void checkCdTime();
    /// Asks for the copies that the legion fights; their window opens with the answer.
    void openCopies();

    // Buildings, donations, technologies and welfare: TeamManagerGrowth.cpp

    void reqCorpsLvDonateInfoReq();
    /// One donation at a time. The key is that of a row of the donations.
    void reqCorpsLvDonateReq(UInt32 key);
    void reqCorpsLvUpReq(Building building);
    void reqCorpsTechInfoReq();
    void reqCorpsTechDonateReq(Int64 technology, UInt32 key);
    void reqCorpsDonateAnnReq(Int64 contribution);
    void reqCorpselfareInfoReq();
    void reqCorpsWelfareReceiveReq(Welfare welfare);
    /// False if the same is on its way.
    bool reqCorpsRewardAssignReq(Int64 roleId, Int32 itemId, Int32 amount);

    const JianzhuShengjiCfg* getTeamCfg(int level) const { return row<JianzhuShengjiCfg>(level); }
    int getMaxTeamLevel() const { return largest(&JianzhuShengjiCfg::lv); }
    /// What raising the welfare house from that level costs; at the top, what the last step did.
    Int64 FuliYuanUpcost(int level) const;
    int getKeJiLevel() const { return _state.growth.techLevel; }

    const JuanXianCfg* getLevelDonateCfg(Int64 key) const { return row<JuanXianCfg>(key); }
    const KeJiJuanXianCfg* getTechDonateCfg(Int64 key) const { return row<KeJiJuanXianCfg>(key); }
    /// Today's count of a kind, if the server has told one.
    const KeyUInt16* getLevelDonateInfo(Int64 kind) const { return _state.growth.levelDonations.find(kind); }
    const KeyUInt16* getTechDonateInfo(Int64 kind) const { return _state.growth.techDonations.find(kind); }
    /// How often the player has donated to technologies today.
    Int64 getTodayDonateNum() const;
    /// The contribution that donations to the level have earned since the last reset.
    Int64 getLvDonateGX() const { return _state.growth.unannounced; }
    void resetLvDonateGX() { _state.growth.unannounced = 0; }

    const IdLvValue* getTechInfo(Int64 technology) const { return _state.growth.technologies.find(technology); }
    const KeJiCfg* getTechTypeCfg(Int64 key) const { return row<KeJiCfg>(key); }
    /// The technologies of a tab.
    std::vector<Int32> getFightKeJiCfg(int tab) const;
    /// What the technologies add to the units of the members.
    Bonuses getTechJiaCheng() const;
    /// What they add to the load of a march, as a fraction.
    double getTechnologyZZDS() const;

    const std::optional<CorpsWelfareInfoRsp>& getWelfareData() const { return _state.growth.welfare; }
    /// The spoils of war that are still to be allotted: item and amount.
    std::span<const KeyInt32> getWelfareRewardInfo() const;

    // Store, news, help and honour: TeamManagerLife.cpp

    void reqCorpsStoreInfoReq();
    void reqCorpsBuyReq(Int32 goods);
    const JunTuanShangdianCfg* getTeamStoreCfg(Int64 goods) const { return row<JunTuanShangdianCfg>(goods); }
    /// The ordinary goods, and the rare ones that are on offer.
    std::vector<Int32> getPuTongItemList() const;
    const std::vector<Int32>& getZenPinItemList() const { return _state.store.rareGoods; }
    void resetZenPin() { _state.store.rareGoods.clear(); }
    /// The purchases of the whole legion, and those of the player.
    const KeyInt32* getItemBuyInfo(Int64 goods) const { return _state.store.boughtByAll.find(goods); }
    Int64 getRoleBuyTimes(Int64 goods) const;
    /// The contribution that the player can spend.
    Int64 getPerGongXian() const { return _state.store.contribution; }
    /// Of rare goods, for the whole legion.
    Int64 leftInStore(const JunTuanShangdianCfg& goods) const;
    bool canPay(const JunTuanShangdianCfg& goods) const;
    bool canBuy(const JunTuanShangdianCfg& goods) const;

    /// These ask for the next page, unless one is on its way or the list is complete.
    void reqCorpsInformationReq();
    void reqCorpsMinQingReq(NewsType type);
    const PagedList<CorpsInformation>& getJunQingList() const { return _state.news.intelligence; }
    const PagedList<KeyString>& getMinQingList() const { return _state.news.civil; }
    const PagedList<KeyString>& getHonorList() const { return _state.news.honour; }
    void cleanInfomation() { _state.news = {}; }

    void reqCorpsHelpInfo();
    /// Asks the legion to shorten the upgrade of a slot, or the research of a technology.
    void reqCorpsHelp(UInt32 buildId, HelpType helpType);
    /// Answers the calls of all other members, or one. No reply comes, so they leave the list at once.
    void reqCorpsHelpOther();
    void reqCorpsHelpOther(Int64 playerId, UInt32 buildId);
    const std::vector<TeamHelpInfo>& getHelpList() const { return _state.callsForHelp; }
    /// The calls for help that are not the player's own.
    Int64 othersToHelp() const;

    void reqCorpsHonorInfoReq();
    void reqCorpsMemberHonorRankReq();
    const std::optional<CorpsHonorInfoRsp>& getHonorInfo() const { return _state.honour; }
    /// The most honoured first; `gongXian` is the honour here.
    const std::vector<CorpsMember>& getHonorRankList() const { return _state.honourRanking; }
    const TeamHonorJiangliCfg* getHonorJiangLiCfg(int place) const { return row<TeamHonorJiangliCfg>(place); }

    // The emblem, and what waits for the player as the badges count it: TeamManagerEmblems.cpp

    void reqCorpsBuyEmblemReq(Int32 id);
    void reqCorpsActiveEmblemReq(TeamLogoCfg::Kind kind, Int32 id);
    /// All icons and all frames; none before the own legion is known.
    const std::vector<LegionLogo>& getLogoIconInfo() const { return _state.logos.icons; }
    const std::vector<LegionLogo>& getLogoBorderInfo() const { return _state.logos.frames; }

    void reqCorpsCopyRewardListReq();
    Int64 getApplyNum() const { return std::ssize(_state.applicants); }
    int getHasFuli() const { return _state.growth.hasFuli ? 1 : 0; }
    Int64 getTeamCopyRed() const { return _state.copyRewards; }
    /// The challenges left in the legion's campaign or, with none left, its rewards.
    Int64 copyRed() const;
    /// These two also tell the tabs of the legion's windows.
    int checkCityWarRed() const;
    void checkTeamTotalRed() const;

private:
    void registerAll() override;
    void onTimeTrigger(int hour);
    /// The player has left the legion.
    void resetAllInfo();

    void hearBrowsing();
    void hearMembers();
    void hearApplications();
    void followPost();
    void enterLegion(Int64 corpsId, const char* tip);
    void onAdmitted();
    void setPost(std::optional<Int64> roleId, Int64 post);
    void forgetMembership();
    void leaveTeamCloseMod();

    void hearGrowth();
    void rspCorpsLvDonateRsp(const CorpsLvDonateRsp& reply);
    void rspCorpsLvUpRsp(const CorpsLvUpRsp& reply);
    void corpsWelfareReceive(const CorpsWelfareReceiveRsp& reply);
    void setHasFuli(bool waiting);
    void renewDonations();
    const KeJiCfg* reachedLevelOf(Int64 technology) const;

    void hearLife();
    void forgetLife();
    void renewStore();
    void stock(const KeyInt32& goods);
    PagedList<KeyString>& bulletins(Int16 type);
    void notifyCorpsAddHelp(const TeamHelpInfo& call);

    void hearEmblems();
    /// Works out the states of all icons and frames.
    void getTeamLogoInfo();
};

}  // namespace ovri
