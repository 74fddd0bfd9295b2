/*
 * Builds the switches in layers, each over the one before: the defaults of Config, the settings
 * files from the last that resolveAll gives to the first, then the caller's single settings. A
 * fault in a file or a setting goes to the console, and the remaining layers are still applied.
 */
#include "config.h"

#include <ranges>
#include <tuple>

#include "engine/files.h"
#include "engine/format.h"
#include "engine/json.h"
#include "engine/log.h"
#include "start/Client.h"

namespace ovri {
namespace {

constexpr std::string_view SETTINGS_FILE = "settings.json";

bool applySetting(const Setting& setting, Config& config) {
    const auto field = FieldRef(config).field(setting.name);
    if (!field) return false;
    // Text is taken as it stands, without JSON quotes. Other fields are parsed, so "1" becomes the
    // number 1.
    if (!field->text()) return parseJson(setting.value, *field, {});
    *field->text() = setting.value;
    return true;
}

void readFile(const String& file, Config& config) {
    readJson(files().read(file).value_or(""), config,
             [&](const JsonFault& fault) { consoleLine(join(file, " ", fault.path, ": ", fault.problem)); });
}

/// All that an update may change. Nothing here keeps a player out, or the update that would mend it.
auto updatable(Config& config) {
    return std::tie(config.DEBUG, config.OPEN_CHEAT, config.REMOTE_LOG, config.DEBUG_FPS, config.DEBUG_MEM);
}

}  // namespace

Config readConfig(const std::vector<Setting>& settings) {
    Config config;
    for (const String& file : std::views::reverse(files().resolveAll(SETTINGS_FILE))) {
        Config changed = config;
        readFile(file, changed);
        if (file.starts_with(client().updateFolder())) {
            // The file was read into a copy, so whatever else an update sets is dropped with that
            // copy.
            updatable(config) = updatable(changed);
        } else {
            config = changed;
        }
    }
    for (const Setting& setting : settings) {
        if (!applySetting(setting, config)) consoleLine("unknown switch or unfit value: " + setting.name);
    }
    return config;
}

}  // namespace ovri
