#pragma once

#include "kit/materials.h"
#include "render/part.h"

namespace ovri::art {

class Kit;

/// A model describes itself to the kit. Buildings stand around (0, 0); units and ships also face along x.
using Model = void (*)(Kit&);

/// What varies between the pictures of one model.
struct Pose {
    float turn = 0;    // of the whole model
    float moment = 0;  // of its movement, 0 to 1: rotors, arms, flags, steps
    float turret = 0;  // turn of the gun
    int look = 0;      // the variant: a building's prosperity, a weapon's grade
    bool walking = false;
    bool wreck = false;
    bool spent = false;    // its missile has left
    bool hostile = false;  // in the enemy's colours
};

/// The words with which models are described, and the parts that they have made so far. Everything stands on its z:
/// a box at z = 10 has its bottom there. Sizes are in units, angles in degrees. The sides one sees are -y (lower left,
/// in the sun) and +x (lower right).
class Kit {
public:
    /// While it lives, what is described counts from another place.
    class [[nodiscard]] Place {
    public:
        Place(Frame& current, const Frame& next) : _current(current), _before(current) { current = next; }
        Place(const Place&) = delete;
        ~Place() { _current = _before; }

    private:
        Frame& _current;
        Frame _before;
    };

    explicit Kit(const Pose& pose = {});

    Pose pose;

    std::vector<Part> takeParts() { return std::move(_parts); }
    float random(float low = 0, float high = 1);
    void seed(uint32_t value);

    Place at(float x, float y, float z = 0, float turn = 0, float pitch = 0, float roll = 0, float scale = 1);
    /// On a wall x runs along it, y up and z out of it. Turn 0 is the wall to the lower left, 90 to the lower right.
    Place onWall(float x, float y, float z, float turn = 0) { return at(x, y, z, turn, 0, 90); }
    /// Another model as a part of this one, in a pose of its own.
    void place(Model model, Vec3 position, const Pose& itsPose = {}, float scale = 1);

    // Shapes. `round` is the radius of the edges, `top` the upper size as a share of the lower.
    void box(float x, float y, float z, float width, float depth, float height, const Material& material,
             float round = .8f, float top = 1);
    void pillar(float x, float y, float z, float radius, float height, const Material& material, float top = 1,
                float round = .6f);
    void ball(float x, float y, float z, float radius, const Material& material, float flat = 1, float deep = 1);
    void ring(float x, float y, float z, float radius, float thickness, const Material& material);
    void rock(float x, float y, float z, float radius, const Material& material, float flat = .8f);
    /// Leaves or smoke: a rough ball.
    void clump(float x, float y, float z, float radius, const Material& material, float flat = .85f, float rough = 1.1f,
               float detail = 3.2f);
    /// A flat outline, raised.
    void prism(const std::vector<Point>& outline, float x, float y, float z, float height, const Material& material,
               float round = .8f, float top = 1);
    /// An outline seen from the side (along x, up), with a width across: hulls, wedges, gables.
    void side(const std::vector<Point>& outline, float x, float y, float z, float width, const Material& material,
              float round = .8f);
    void bar(Vec3 from, Vec3 to, float radius, const Material& material, float top = 1);
    void star(float x, float y, float z, float radius, const Material& material, float thickness = 1.2f);
    void bowl(float radius, const Material& material);
    void frond(float length, const Material& material);

    // Pieces of buildings.
    /// The ground plate that all buildings share.
    void plate(float width, float depth, const Material& material = CONCRETE);
    /// Storeys with rows of windows on the two sides one sees, a plinth and a ledge.
    void block(float x, float y, float z, float width, float depth, float height, const Material& material,
               int rows = 1, float step = 13, const Material& trim = WHITE);
    void window(float x, float y, float width, float height, const Material& frame = WHITE);
    /// A gate with a marked frame; `open` is how far the shutter is up.
    void gate(float x, float y, float z, float turn, float width, float height, float open = .6f);
    /// A saddle roof whose ridge runs along x.
    void gable(float x, float y, float z, float width, float depth, float height, const Material& roof,
               const Material& material);
    /// A roof that leans in on all four sides.
    void hip(float x, float y, float z, float width, float depth, float height, const Material& material,
             float top = .04f);
    /// A flat roof with a parapet.
    void terrace(float x, float y, float z, float width, float depth, const Material& rim = WHITE,
                 const Material& floor = CONCRETE);
    /// A half round hut along x, with a door in its end.
    void hut(float x, float y, float z, float length, float radius, const Material& material);
    /// A lattice mast.
    void mast(float x, float y, float z, float below, float above, float height, int levels, const Material& material,
              float radius = .7f);
    void chimney(float x, float y, float z, float radius, float height, const Material& material = BRICK);
    void cooler(float x, float y, float z, float size = 9);
    void dish(float radius, const Material& material);
    void radar(float x, float y, float z, float radius, const Material& material);
    /// A gear as a sign on a wall.
    void gear(float x, float y, float radius, const Material& material);

    // Things that stand about.
    void wall(float x, float y, float z, float length, float turn = 0, const Material& material = WALL,
              float height = 9);
    void fence(float x, float y, float z, float length, float turn = 0);
    void sandbags(float x, float y, float z, float width, int rows = 3, float turn = 0);
    void crate(float x, float y, float z, float size = 8, float turn = 0);
    void barrel(float x, float y, float z, const Material& material = RED);
    void container(float x, float y, float z, int colour);
    void tent(float x, float y, const Material& material);
    void lamp(float x, float y, float z, float height = 26);
    void flag(float x, float y, float z, float height, const Material& material = BLUE);

    // Plants.
    void hedge(float x, float y, float z, float length, float turn = 0, float height = 6);
    void bush(float x, float y, float z, float radius = 7);
    void tree(float x, float y, float z, float height = 40);
    void palm(float x, float y, float z, float height = 38, float lean = 8);
    void fir(float x, float y, float z, float height, const Material& tips);

private:
    /// Takes a part whose measures count in the present frame.
    void add(Vec3 position, Part part);
    /// Burns and bends a part. False if it is gone altogether.
    bool burn(Part& part);

    std::vector<Part> _parts;
    Frame _frame;
    uint32_t _dice = 7;
};

/// For loops over the two sides of something.
constexpr float SIDES[] = {-1, 1};

}  // namespace ovri::art
