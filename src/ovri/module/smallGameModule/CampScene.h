#pragma once

#include "ovri/module/smallGameModule/CampActor.h"
#include "ovri/module/smallGameModule/CampBattle.h"
#include "widgets/Handler.h"

namespace ovri {

/// What a CampBattle looks like: the sea that passes by, ships, shots and smoke, and what a kill yields.
class CampScene : public Node {
public:
    /// How long a monster's ship is still seen after its end.
    static constexpr double SINKING_TIME = 0.5;

    struct Options {
        PLACE
        Callback touched;  // a finger goes down on the field
    };

    explicit CampScene(const Options& options);

    void show(const CampBattle& battle, const CampBattle::Step& step);
    /// The beam of the adjutant.
    void showAssist(const CampBattle& battle);

    /// Experience flies to the middle of its icon.
    void showBalls(Point from, Point icon);
    void showItems(Int64 count, Point icon);

private:
    struct Missile {
        Ref<CampShot> shot;
        Ref<Picture> face;
    };

    void scroll();
    void followUnits(const CampBattle& battle);
    void takeOff(CampActor& actor);
    void sink(CampActor& actor);
    CampActor* actorOf(const CampUnit& unit) const;
    void launch(const Ref<CampShot>& shot);
    void followMissiles();
    void putSmoke(std::string_view puff, Point at);
    void showHit(const CampBattle::Hit& hit);
    void letWhalesSwim();

    Ref<Node> _ground, _content, _effects;
    std::vector<Ref<Picture>> _sea;  // from the left
    std::vector<Ref<CampActor>> _actors;
    std::vector<Missile> _missiles;
    std::vector<double> _whaleTimers;
};

}  // namespace ovri
