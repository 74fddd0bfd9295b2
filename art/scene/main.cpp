// shoot TABLES CACHE SCALE [PREFIX...]: renders what the cache lacks and lists every picture. `make` runs it.
#include <iostream>

#include "shots/shots.h"

// The try around the whole function also covers reading the arguments, so a missing one or a scale
// that is no number ends with a message and status 1.
int main(int count, char** words) try {
    using namespace ovri::art;
    const std::vector<std::string> arguments(words + 1, words + count);
    const Tables tables = Tables::read(arguments.at(0));
    const int scale = std::stoi(arguments.at(2));
    // at(2) has succeeded by now, so begin() + 3 is valid; without prefixes the list is empty.
    const Studio studio(arguments.at(1), scale, {arguments.begin() + 3, arguments.end()});
    shootBuildings(studio, tables);
    shootUnits(studio, tables);
    shootBattleUnits(studio);
    shootMapBattles(studio);
    shootTrainingCamp(studio);
    shootBattlefields(studio);
    shootHomeBase(studio, tables);
    shootWorldMap(studio, tables);
    shootBasePlan(studio);
    shootVistas(studio);
    shootPlaces(studio);
    shootStageMaps(studio, tables);
    shootChapterBanners(studio);
} catch (const std::exception& fault) {
    std::cerr << "art/scene: " << fault.what() << '\n';
    return 1;
}
