#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/data/CityTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/CityWar.h"

namespace ovri {

/// What a player can do about a city, or about one of its strongholds.
enum class CityAction {
    Wait,      // nobody holds it, and no war is on
    Garrison,  // the own legion's city
    Spare,     // another legion's, which is protected
    Contest,   // open to all legions for as long as the war is on
    Raid,      // another legion's, between the wars
    Leave,     // a stronghold that fell with its city
};

struct CityWarState {
    KeyedStore<CityWarOffice, &CityWarOffice::officeId> offices;
    std::vector<CityWarOffice> legionOffices;  // vacant ones too
    KeyedStore<CityState, &CityState::cityId> cities;
    std::optional<std::vector<CityState>> legionCities;
    std::vector<CityReport> reports;
    std::optional<CityOwnBonusRsp> bonus;
    std::vector<RankData> allMerit, legionMerit;
    UInt16 meritPage = 0;
    std::vector<String> topThree;
    std::optional<int> noticesLeft;
};

/// The war of the legions for the cities of the world map: who holds them, what they yield, and who has their offices.
/// It has no events of its own: screens hear the replies after it.
class CityWarManager : public Manager<CityWarState> {
public:
    // Cities

    static constexpr int PROTECTED = 1, RECOVERING = 10, OPEN = 11;  // the `status` of a CityMapInfo
    static constexpr int NOT_YET_OPEN = 2;                           // its `isAct`

    /// The city to which a stronghold belongs, or the city itself.
    static Int64 centreOf(Int64 cityId) { return cityId / 10 * 10 + 1; }
    /// Those that are held come first, then those that are fought for.
    std::vector<Int64> getCenterCityIdList() const;
    void sortCityListInfo(std::vector<Int64>& centreIds) const;
    std::span<const ZhuChengShuXingCfg> getCityListCfg() const { return rows<ZhuChengShuXingCfg>(); }
    /// Only the cities themselves have one, not their strongholds.
    const ZhuChengShuXingCfg* getCityShuXingCfg(Int64 cityId) const { return row<ZhuChengShuXingCfg>(cityId); }
    const ZhanLingShiJianCfg* getCityTypeCfg(int strongholdType) const {
        return row<ZhanLingShiJianCfg>(strongholdType);
    }
    const CityState* getWarCityInfo(Int64 cityId) const { return _state.cities.find(cityId); }
    /// The legion's. Empty until the server has told.
    const std::optional<std::vector<CityState>>& getMyTeamCityList() const { return _state.legionCities; }
    /// Whether that legion is the player's.
    static bool isOwnLegion(Int64 legionId);
    /// Empty where no city stands, and for one of which the server has not told.
    std::optional<CityAction> getActionAt(int position) const;
    String getHelpCfg(Int64 number) const;

    void reqCityScoutReq(int position);
    void reqCityStateListReq();
    void reqCityReportReq();
    enum Reports { ALL_REPORTS = 1, OWN_REPORTS };
    std::vector<CityReport> getWarReportInfo(int index) const;
    void resetAllInfo();

    // The dividend

    void reqCityOwnBonusRep();
    void reqCityTaxReq();
    /// The hour at which the dividend can next be collected; none while it can be.
    static std::optional<int> nextTaxHour(double time);
    const std::optional<CityOwnBonusRsp>& getOwnBonusInfo() const { return _state.bonus; }

    // Merit

    enum MeritList : UInt16 { ALL_PLAYERS, OWN_LEGION };
    void reqCityMeritListReq(MeritList type);
    void reqCityLastMeritListReq();
    /// The next request asks for the first page again.
    void resetCurPage();
    const std::vector<RankData>& getAllSeverMeritList() const { return _state.allMerit; }
    const std::vector<RankData>& getTeamMeritList() const { return _state.legionMerit; }
    /// Of the last war; there may be fewer.
    const std::vector<String>& getTopThreeList() const { return _state.topThree; }
    std::span<const PaiHangJiangLiCfg> getMeritRankCfg() const { return rows<PaiHangJiangLiCfg>(); }

    // Offices

    enum Appointment : UInt16 { APPOINT, DISMISS };
    void reqCityAllOfficeListReq();
    void reqCityTeamOfficeListReq();
    void reqCitySetOffcieReq(UInt32 officeId, Int64 roleId, Appointment type);
    const ChengShiGuanZhiCfg* getOfficeCfg(Int64 officeId) const { return row<ChengShiGuanZhiCfg>(officeId); }
    Int64 getPresidentId() const;
    /// All but the president's; those with a holder come first.
    std::vector<Int64> getAllOfficeListCfg() const;
    void sortOfficeInfo(std::vector<Int64>& officeIds) const;
    /// Empty for a vacant office.
    const CityWarOffice* getOfficeInfo(Int64 officeId) const { return _state.offices.find(officeId); }
    const std::vector<CityWarOffice>& getOfficeInfoList() const { return _state.offices.all(); }
    const std::vector<CityWarOffice>& getTeamOfficeInfoList() const { return _state.legionOffices; }
    /// Those that the player holds.
    std::vector<const ChengShiGuanZhiCfg*> ownOffices() const;
    /// What they add to his units.
    Bonuses getMyFenHong() const;
    /// Whether the player holds an office of that level; 1 is the president.
    bool holdsOfficeOfLevel(int level) const;

    /// The president's notice to all players.
    void reqCityNationMailReq(const String& text);
    void reqCityNationMailNumReq();
    /// How many are left today. Empty until the server has told.
    std::optional<int> getNoticeNum() const { return _state.noticesLeft; }

private:
    void registerAll() override;
    void registerOffices();
    void takeStates(const std::vector<CityState>& states);
    void emptyBonus();
    void takeOffice(const CitySetOffcieRsp& reply);
};

}  // namespace ovri
