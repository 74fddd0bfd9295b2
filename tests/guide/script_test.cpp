/*
 * Reads the game's real guide tables and checks that what they name exists: guides, operations,
 * events, messages, screens and controls. Ids are looked up in the tables; event and control names
 * are searched for as quoted text in the source tree, so the tests need the sources under
 * SOURCE_FOLDER at run time. Most checks only note a failure with the row's id and go on, so one
 * run can list several bad rows.
 */
#include <filesystem>
#include <fstream>
#include <regex>
#include <set>
#include <sstream>

#include "engine/format.h"
#include "engine/tables.h"
#include "ovri/data/GuideTables.h"
#include "ovri/data/TaskTables.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/net/ProtoFactory.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

/// What the rows of the tutorial name, against what there is.
class Script : public RoleTest {
protected:
    // The path is relative to SOURCE_FOLDER. A file that cannot be opened gives an empty text
    // rather than an error, and names sought in it are then reported as missing.
    static String sourceOf(const String& file) {
        std::ifstream in(join(SOURCE_FOLDER, "/", file));
        std::ostringstream text;
        text << in.rdbuf();
        return text.str();
    }

    // Empty fields are dropped, so an index counts only the filled ones, and an empty column gives
    // no fields at all.
    static std::vector<String> fieldsOf(const String& column) { return split(column, "|", Empty::Drop); }
};

TEST_F(Script, NamesOnlyGuidesAndOperationsThatExist) {
    std::set<Int64> used;
    for (const auto& guide : rows<YinDaozongCfg>()) {
        EXPECT_FALSE(guide.operate_ids.empty()) << guide.id;
        EXPECT_TRUE(guide.next_id == YinDaozongCfg::NONE || row<YinDaozongCfg>(guide.next_id)) << guide.id;
        for (const auto& step : guide.operate_ids) {
            EXPECT_FALSE(step.empty()) << guide.id;
            // Collected in a set, so that an operation used by many steps is looked up once. The
            // set also serves the reverse check below, which finds operations that no guide uses.
            used.insert(step.begin(), step.end());
        }
    }
    for (const Int64 id : used) EXPECT_TRUE(row<YinDaoxiCfg>(id)) << id;
    for (const auto& operation : rows<YinDaoxiCfg>()) {
        EXPECT_TRUE(used.contains(operation.id)) << operation.id;
        EXPECT_TRUE(operation.diaoxian == 0 || row<YinDaozongCfg>(operation.diaoxian)) << operation.id;
    }
    for (const auto& trigger : rows<YinDaogongnengCfg>()) {
        for (const auto& [key, guide] : trigger.gongneng) EXPECT_TRUE(row<YinDaozongCfg>(guide)) << guide;
    }
    for (const auto& task : rows<RenWuCfg>()) {
        // The model is parsed only for tasks that lead to a guide; for others it need not be a
        // number, and std::stoi would throw.
        const bool known = task.go_type != GoType::Guide || row<YinDaozongCfg>(std::stoi(task.model));
        EXPECT_TRUE(known) << task.id;
    }
}

/// A login reads only the first operation of the step.
TEST_F(Script, AllOperationsOfAStepNameTheSameGuideToGoOnWith) {
    for (const auto& guide : rows<YinDaozongCfg>()) {
        for (const auto& step : guide.operate_ids) {
            // An empty step never reaches front(), since this loop then does not run. The ids must
            // exist, which the test above checks.
            for (const Int64 id : step)
                EXPECT_EQ(row<YinDaoxiCfg>(id)->diaoxian, row<YinDaoxiCfg>(step.front())->diaoxian) << id;
        }
    }
}

TEST_F(Script, TheCourseLeadsFromTheFirstGuideToAnEnd) {
    // The count stops a ring of next_id values, which would otherwise run for good. After at most
    // 29 moves the walk ends, and a guide other than NONE fails the test.
    int guide = 1, steps = 0;
    while (guide != YinDaozongCfg::NONE && ++steps < 30) guide = row<YinDaozongCfg>(guide)->next_id;
    EXPECT_EQ(guide, YinDaozongCfg::NONE);
}

TEST_F(Script, NamesOnlyEventsMessagesAndScreensThatExist) {
    const String events = sourceOf("src/ovri/event/EventName.h") + sourceOf("src/ovri/module/Modulable.h");
    const auto expectScreen = [](const YinDaoxiCfg& operation, const String& id) {
        const auto number = parseInteger(id);
        // Screen numbers count from 1, so the highest valid one equals the size of the table.
        EXPECT_TRUE(number && *number >= 1 && *number <= std::ssize(ModuleIdCfg())) << operation.id;
    };
    const auto expectEvent = [&](const YinDaoxiCfg& operation, const String& column) {
        const auto fields = fieldsOf(column);
        // ASSERT leaves only this lambda, so the fields below are not read and the loop goes on to
        // the next row.
        ASSERT_FALSE(fields.empty()) << operation.id;
        if (const auto opcode = parseInteger(fields[0])) {
            EXPECT_TRUE(ProtoFactory::find(static_cast<UInt16>(*opcode))) << operation.id;
        } else {
            // Both quotes belong to the search; without them a name would also be found as part of
            // a longer one.
            EXPECT_NE(events.find(join("\"", fields[0], "\"")), String::npos) << operation.id << " " << fields[0];
        }
        // Events of this family carry a screen number as their second field, as in
        // "Modulable_Loaded|9". If it is missing, at() throws and the test fails.
        if (fields[0].starts_with("Modulable_")) expectScreen(operation, fields.at(1));
    };
    for (const auto& operation : rows<YinDaoxiCfg>()) {
        const auto fields = fieldsOf(operation.param_1);
        if (operation.type == GuideAction::Send) expectEvent(operation, operation.param_1);
        // A click such as "0.5|2|BagIcon" names screen 2 and a control on it. With one field it
        // points at a place, and there is no screen to check.
        if (operation.type == GuideAction::Click && fields.size() > 1) expectScreen(operation, fields[1]);
        if (operation.type == GuideAction::OpenScreen || operation.type == GuideAction::CloseScreen)
            expectScreen(operation, fields.at(0));
        if (operation.complete_type == GuideEnd::OnEvent) expectEvent(operation, operation.complete_param);
        if (operation.complete_type == GuideEnd::OnButton)
            expectScreen(operation, fieldsOf(operation.complete_param).at(0));
        if (!operation.click_event.empty()) expectEvent(operation, operation.click_event);
    }
}

/// Of the controls, only the names can be looked up without playing: somebody must give that name.
TEST_F(Script, NamesOnlyControlsThatSomeScreenHas) {
    std::set<String> wanted;
    for (const auto& operation : rows<YinDaoxiCfg>()) {
        const auto fields = fieldsOf(operation.param_1);
        if (operation.type == GuideAction::Click && fields.size() > 2) wanted.insert(fields[2]);
    }
    String sources;
    for (const char* folder : {"src/ovri/module", "res/config/main"}) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(join(SOURCE_FOLDER, "/", folder))) {
            // The folder is taken off again because sourceOf puts it in front itself.
            if (entry.is_regular_file()) sources += sourceOf(entry.path().lexically_relative(SOURCE_FOLDER));
        }
    }
    for (const String& control : wanted) {
        // Numbered names are often put together at run time, so the digits at the end are cut off
        // and only the opening quote is sought: "item12" is found through "item followed by
        // anything. A name made of digits alone leaves an empty stem and passes.
        const String stem = std::regex_replace(control, std::regex("[0-9]+$"), "");
        EXPECT_TRUE(stem.empty() || sources.find(join("\"", stem)) != String::npos) << control;
    }
}

}  // namespace
}  // namespace ovri
