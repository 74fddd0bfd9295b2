#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// What the player's legion has of the city war: its cities with their dividend, the offices of all cities, and who
/// holds which city. It is opened with a TabData, or with nothing.
class TeamCityModule : public TabWindow {
private:
    enum Tab { OCCUPIED = 1, OFFICES, CITIES };

    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
