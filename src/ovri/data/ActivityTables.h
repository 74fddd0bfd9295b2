#pragma once

#include "engine/tables.h"

namespace ovri {

/// An activity that the operator schedules. All but the first stand in the menu of the activity window.
struct ActivityCommonCfg {
    Int64 id = 0;
    String name;
    String icon;
    Int32 clientid = 0;
    Int32 reset = 0;
    Int32 levellimit = 0;
    Int32 VIPlimit = 0;  // the growth plan can be bought from this VIP level on
    Int32 VIPfree = 0;
    Int32 costfree = 0;
    Int32 freelottery = 0;
    Int64 jinBiCost = 0;   // of the growth plan
    Int32 mrshuliang = 0;  // draws for the daily wheel's gift
    Int32 rechargefree = 0;
    Int32 wuziban = 0;                    // draws that a player needs for the ranking
    std::vector<Int64> onecost, tencost;  // of one and of ten draws, by the price tier of the details
    std::vector<Int32> hddangci;
    std::vector<Int64> lbtubiao;  // the items on the reels
    TABLE("ActivityCommonCfg", id, name, icon, clientid, reset, levellimit, VIPlimit, VIPfree, costfree, freelottery,
          jinBiCost, mrshuliang, rechargefree, wuziban, onecost, tencost, hddangci, lbtubiao)
};

/// The weekly hours of a great event, each as HHMM; 0 for none.
struct HuoDongShiJianCfg {
    Int32 id = 0;
    String name;
    Int32 baoming = 0, bmjieshu = 0;  // signing up
    Int32 kaishi = 0, hdjieshu = 0;   // the event itself
    Int32 kyugao = 0, zyugao = 0;     // announcements
    Int32 tubiao = 0;                 // its icon appears
    std::vector<Int32> kaifang;       // weekdays
    std::vector<Int32> fenhong;       // the hours in which the cities' dividend can be collected
    TABLE("HuoDongShiJianCfg", id, name, baoming, bmjieshu, kaishi, hdjieshu, kyugao, zyugao, tubiao, kaifang, fenhong)
};

}  // namespace ovri
