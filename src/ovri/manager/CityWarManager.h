#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/data/IdAmount.h"
#include "ovri/data/Table.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/CityWar.h"

namespace ovri {

/// An office that comes with a city.
struct ChengShiGuanZhiCfg {
    Int64 id = 0;
    String name;
    Int32 level = 0;     // from 1, the president, to 5; 0 a secretary
    Int32 jiacheng = 0;  // added to the holder's dividend, in 1/10000
    IdAmounts gongji;    // the attributes that it raises, and by how much
    TABLE("ChengShiGuanZhiCfg", id, name, level, jiacheng, gongji)
};

struct CityWarState {
    KeyedStore<CityWarOffice, &CityWarOffice::officeId> offices;
};

/// The cities of the world map: who holds their offices.
class CityWarManager : public Manager<CityWarState> {
public:
    /// Of all the offices that the player holds.
    Bonuses getMyFenHong() const;

private:
    void registerAll() override;
};

}  // namespace ovri
