/*
 * Checks the pictures named by two scene tables against the built files, reading the JSON itself
 * instead of the game's own table classes. `rows` turns a config file into small structs that
 * declare just the fields needed, and `moves` searches the sheets' plists for frames. A still
 * picture is looked up as a file, an animated one as frames.
 */
#include "engine/files.h"
#include "engine/json.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

struct Avatar {
    Int64 id = 0;
    String path;
    Int32 isAnimation = 0;
    std::vector<std::vector<RawJson>> effects;
    FIELDS(id, path, isAnimation, effects)
};

struct MovingGroup {
    Int64 id = 0;
    std::vector<String> skins;
    Int32 isAnimation = 0;
    FIELDS(id, skins, isAnimation)
};

/// The scene's tables name pictures that only the art's build makes; a wrong name would leave a hole in the base.
class ScenePictures : public EngineTest {
protected:
    template <class Row>
    std::vector<Row> rows(const String& table) {
        std::vector<Row> rows;
        // A missing file becomes an empty text and faults are swallowed, so the check for
        // emptiness below is what reports a table that yields nothing.
        readJson(files().read("config/" + table + ".json").value_or(""), rows, [](const JsonFault&) {});
        EXPECT_FALSE(rows.empty()) << table;
        return rows;
    }

    /// Whether the sheets of the family, such as "fight/unit/fight_unit", hold an animation of that name.
    bool moves(const String& family, const String& name) {
        // The newline in front lets the very first entry match like the later ones. Searching from
        // a newline keeps "tank" from matching inside "bigtank".
        String frames = "\n";
        for (char sheet = '0'; sheet <= '5'; sheet++)
            frames += files().read(family + "_" + sheet + ".plist").value_or("");
        // Frame 2 is asked for, since a name with a single frame would not move.
        return frames.find("\n" + name + "_2.png ") != String::npos;
    }

    const String UNITS = "fight/unit/fight_unit", BUILDING_EFFECTS = "map/building/build_effect";
};

TEST_F(ScenePictures, EveryAvatarAndItsEffectsExist) {
    for (const Avatar& avatar : rows<Avatar>("MoXingCfg")) {
        const String name = avatar.path.substr(avatar.path.find('|') + 1);
        EXPECT_TRUE(avatar.isAnimation ? moves(UNITS, name) || moves(BUILDING_EFFECTS, name) : files().exists(name))
            << avatar.path;
        for (const auto& effect : avatar.effects) {
            String frames;
            // The elements of an effect are kept as raw JSON; the first is a string, and reading
            // it again takes off its quotes.
            readJson(toJson(effect.at(0)), frames);
            EXPECT_TRUE(moves(BUILDING_EFFECTS, frames)) << frames << " on " << avatar.id;
        }
    }
}

TEST_F(ScenePictures, EverySkinOfAMovingGroupExists) {
    for (const MovingGroup& group : rows<MovingGroup>("ZhuChengDongTaiCfg")) {
        EXPECT_EQ(group.skins.size(), 2u) << group.id;
        for (const String& skin : group.skins)
            EXPECT_TRUE(group.isAnimation ? moves(UNITS, skin) : files().exists(skin)) << skin;
    }
}

}  // namespace
}  // namespace ovri
