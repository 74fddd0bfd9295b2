// All models, by the file that describes them.
#pragma once

#include "kit/kit.h"

namespace ovri::art {

/// Tanks, soldiers, helicopters and missile cars come in so many grades; a pose's look chooses one.
constexpr int WEAPON_GRADES = 11;
constexpr int CARRIER_CLASSES = 9;

/// The colours of a grade, the same for all kinds of weapons so that a player can tell it at a glance.
struct Livery {
    Material coat, plain, trim;
};
Livery liveryOf(int grade);
/// The enemy's are dark, with red blotches and marks.
Livery liveryOf(const Pose& pose);
/// Only on a hostile model that is whole.
void enemyFlag(Kit& kit, Vec3 foot, float height);

/// A whole outline from its half at positive y, given from back to front.
std::vector<Point> mirrored(std::vector<Point> half);

// halls.cpp
void command(Kit& kit);
void grandCommand(Kit& kit);
void laboratory(Kit& kit);
void turningDish(Kit& kit);
void academy(Kit& kit);
void legionHall(Kit& kit);
void welfareHouse(Kit& kit);
void arena(Kit& kit);
void prison(Kit& kit);
void carrierHq(Kit& kit);
void meritHall(Kit& kit);
void warCentre(Kit& kit);
void monument(Kit& kit);
void obelisk(Kit& kit);
void prosperityEmblem(Kit& kit);
void standard(Kit& kit);

// factories.cpp
void tankFactory(Kit& kit);
void barracks(Kit& kit);
void heliport(Kit& kit);
void missileFactory(Kit& kit);
void refit(Kit& kit);
void store(Kit& kit);
void partsFactory(Kit& kit);
void manufacturingPlant(Kit& kit);
void repairWorks(Kit& kit);
void garage(Kit& kit);
void airport(Kit& kit);
void silo(Kit& kit);
void openSilo(Kit& kit);
void superMissile(Kit& kit);
void waterTower(Kit& kit);

// mines.cpp
void ironMine(Kit& kit);
void windingWheel(Kit& kit);
void oilField(Kit& kit);
void pumpBeam(Kit& kit);
void powerPlant(Kit& kit);
void crystalMine(Kit& kit);
void siliconWorks(Kit& kit);
void emptyLot(Kit& kit);

// harbour.cpp
void carrier(Kit& kit);
void cruiser(Kit& kit);
void harbourCrane(Kit& kit);
void port(Kit& kit);
void coastGun(Kit& kit);

// vehicles.cpp
void tank(Kit& kit);
/// The point on a turret's axis that is as high as the muzzle.
Vec3 gunPivotOf(int grade);
/// Raises its launcher in the course of the moment.
void missileCar(Kit& kit);
void lorry(Kit& kit);
void fuelLorry(Kit& kit);
void jeep(Kit& kit);

// aircraft.cpp
void helicopter(Kit& kit);
void fighter(Kit& kit);
void bomber(Kit& kit);

// infantry.cpp
void trooper(Kit& kit);
void squad(Kit& kit);
void fightingTrooper(Kit& kit);
void firingTrooper(Kit& kit);
void fallenTrooper(Kit& kit);
/// The upper grades are large, and one of them fills the place of three.
bool fightsAlone(int grade);

// people.cpp
void soldier(Kit& kit);
void refugee(Kit& kit);

// scenery.cpp
void camp(Kit& kit);
void battery(Kit& kit);
void pier(Kit& kit);
void goods(Kit& kit);
void obstacles(Kit& kit);
void mountain(Kit& kit);
void blaze(Kit& kit);
void wake(Kit& kit);

// front.cpp
void ruin(Kit& kit);
void cottage(Kit& kit);
void church(Kit& kit);
void haystack(Kit& kit);
void clayHouse(Kit& kit);
void desertFort(Kit& kit);
void bunker(Kit& kit);
void watchtower(Kit& kit);
void barbedWire(Kit& kit);
void deadTree(Kit& kit);
void landingCraft(Kit& kit);
void railway(Kit& kit);
void iceFloe(Kit& kit);
void reef(Kit& kit);
void buoy(Kit& kit);
void sunkenShip(Kit& kit);

// wrecks.cpp
void tankWreck(Kit& kit);
void helicopterWreck(Kit& kit);
void missileCarWreck(Kit& kit);
void trackMarks(Kit& kit);

}  // namespace ovri::art
