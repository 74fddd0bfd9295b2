/*
 * Loads pictures, armatures and sounds listed in the tables, spreading most of the work over
 * delayed steps, and later releases textures. The two loading operations with a progress callback
 * count all files first, then schedule the loads; each finished load reports through a shared Run.
 * Other loads run without a count. Cleaning waits for a short delay under a fixed name, so it can
 * be cancelled before it runs.
 */
#include "ovri/manager/ResManager.h"

#include "engine/animation.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/sound.h"
#include "ovri/data/AudioTables.h"
#include "ovri/data/PreloadTables.h"
#include "ovri/event/EventName.h"

namespace ovri {
namespace {

constexpr int LAST_PRELOADED_SHEET = 5;
// More sheets are released than are preloaded, so those numbered 6 to 10 are covered too if they
// were loaded by other means.
constexpr int LAST_RELEASED_SHEET = 10;
constexpr double SOON = 0.01;
constexpr double PACE = 0.05;
constexpr double PACE_AFTER_ENTERING = 0.2;
constexpr double CLEAN_DELAY = 0.5;

using Type = ResPreLoadCfg::Type;

/// The sheets of all families, each up to its first gap.
std::vector<String> existingSheets(int last) {
    std::vector<String> sheets;
    for (const auto& family : rows<ResPreLoadCfg>()) {
        // The limit is inclusive: 5 allows the sheets _0 to _5. Rows of another type fail the
        // condition at once and add nothing.
        for (int i = 0; family.type == Type::Sheets && i <= last; ++i) {
            String sheet = join(family.path, "_", i);
            // Numbering must have no holes: with _0, _1 and _3 on disk, only the first two are
            // found.
            if (!files().exists(sheet + ".plist")) break;
            sheets.push_back(std::move(sheet));
        }
    }
    return sheets;
}

std::vector<String> existingFiles(Type type, std::string_view ending = {}) {
    std::vector<String> paths;
    for (const auto& entry : rows<ResPreLoadCfg>()) {
        // The ending is part of both the check and the returned path, so callers must not add it
        // again.
        String path = join(entry.path, ending);
        if (entry.type == type && files().exists(path)) paths.push_back(std::move(path));
    }
    return paths;
}

std::vector<String> soundsToPreload(AudioPreload when) {
    std::vector<String> paths;
    for (const auto& audio : rows<GameAudioCfg>()) {
        if (audio.preloadType == when && !audio.fileName.empty()) paths.push_back(audio.file(0));
    }
    return paths;
}

}  // namespace

/// The count of one call of a loading operation.
class ResManager::Run {
public:
    // Each pending step holds the Run by shared pointer, so it outlives the call that made it and
    // goes with the last step.
    explicit Run(LoadQueue::Progress progress) : _progress(std::move(progress)) {}

    /// Returns the number of loads so far.
    int expect(std::string_view file) {
        logLine(join("preload , path = ", file));
        return ++_total;
    }

    /// All is counted; returns the total.
    int begin() {
        // With nothing to load no finish() would follow, so completion is reported here as 1 of 1,
        // which also avoids a total of 0. The returned total is still 0.
        if (_total == 0) _progress(1, 1);
        return _total;
    }

    void finish(std::string_view file) {
        // The count goes up inside this log call, so the line can't be dropped without moving the
        // increment; the progress below needs the new value.
        logLine(join("hasLoadCount = ", ++_loaded, ", preLoadCount = ", _total, " ", file));
        _progress(_loaded, _total);
    }

private:
    LoadQueue::Progress _progress;
    int _total = 0;
    int _loaded = 0;
};

void ResManager::setUp() {
    textures().keep("map/1001");
}

void ResManager::registerAll() {
    addEvent(EventName::APP_MEMORY_RECOVERY_EVENT, [this] { memoryRecover(); });
}

void ResManager::later(double delay, Callback step) {
    // The running number gives each step a name of its own, so that steps waiting together stay
    // apart.
    after(join("step", ++_state.steps), delay, std::move(step));
}

int ResManager::beginLoad(LoadQueue::Progress progress) {
    const auto run = std::make_shared<Run>(std::move(progress));
    // The inner function copies the run and the file name, because it is called after this method
    // has returned. It counts the load whatever the bool says, so progress can still reach the
    // total.
    const auto finish = [&](const String& file) { return bind([run, file](bool) { run->finish(file); }); };

    for (const String& sheet : existingSheets(LAST_PRELOADED_SHEET)) {
        run->expect(sheet + ".plist");
        later(SOON, [sheet, done = finish(sheet)] { loadSheet(sheet, done); });
    }
    for (const String& image : existingFiles(Type::Image)) {
        // The delay grows with the running count, sheets included: after 4 sheets the first image
        // is number 5 and waits 0.25, the next 0.3.
        later(run->expect(image) * PACE, [image, done = finish(image)] { loadImage(image, done); });
    }
    return run->begin();
}

void ResManager::decodeAhead() {
    // These are the same files as in beginLoad(), but started at once and without a callback, so
    // nothing reports progress.
    for (const String& sheet : existingSheets(LAST_PRELOADED_SHEET)) loadSheet(sheet, {});
    for (const String& image : existingFiles(Type::Image)) loadImage(image, {});
}

int ResManager::beginLoadExpostJson(LoadQueue::Progress progress) {
    logLine("ResManager:beginLoadExpostJson!!!!!!!!!!");
    const auto run = std::make_shared<Run>(std::move(progress));

    const auto armatures = existingFiles(Type::Armature, ".ExportJson");
    // All armatures are counted before the chain starts, because the chain schedules only one at a
    // time and progress needs the full total.
    for (const String& path : armatures) run->expect(path);
    loadArmatures(armatures, PACE, run);

    for (const String& path : soundsToPreload(AudioPreload::AtLogin)) {
        later(run->expect(path) * PACE, [run, path] {
            logLine("preloadEffect " + path);
            sound().preload(path);
            run->finish(path);
        });
    }
    return run->begin();
}

// Each step loads the first path and passes the rest on to a new step, until the list is empty.
// Only the first waits for the given delay; those after it use SOON.
void ResManager::loadArmatures(std::vector<String> paths, double delay, const Ref<Run>& run) {
    if (paths.empty()) return;
    later(delay, [this, paths, run] {
        armature(paths.front());  // its pictures stay in the cache
        logLine("percent = 1");
        loadArmatures({paths.begin() + 1, paths.end()}, SOON, run);
        run->finish(paths.front());
    });
}

void ResManager::beginLoadAudio() {
    for (const String& path : soundsToPreload(AudioPreload::ForNewPlayers)) sound().preload(path);
}

void ResManager::beginLoadAfterEnterScene() {
    int count = 0;
    for (const String& image : existingFiles(Type::ImageAfterEntering)) {
        // The steps start at 0.2, 0.4, 0.6 and so on, which spreads the work while the scene is
        // already running.
        later(++count * PACE_AFTER_ENTERING, [image] {
            logLine("beginLoadAfterEnterScene , path = " + image);
            loadImage(image, [image](bool) { logLine("loaded " + image); });
        });
    }
}

void ResManager::beginClean() {
    // The name must match the one in stopClean(), which is how a waiting clean-up is called off.
    rearm("beginClean", CLEAN_DELAY, [] {
        logLine("removeUnusedTextures!!!!!!!!!!!!!!!!!!!!");
        textures().removeUnused();
    });
}

void ResManager::stopClean() {
    cancel("beginClean");
}

void ResManager::clearData() {
    // Sheets are removed by name before the textures are cleared as a whole. The same gap rule
    // applies as in loading, so a family's sheets beyond a missing number are not named here.
    for (const String& sheet : existingSheets(LAST_RELEASED_SHEET)) textures().removeSheet(sheet);
    textures().removeAll();
}

void ResManager::memoryRecover() {
    textures().removeUnused();
}

MANAGER(ResManager)

}  // namespace ovri
