#include "config.h"

#include "engine/files.h"
#include "engine/json.h"
#include "engine/log.h"

namespace ovri {
namespace {

constexpr std::string_view SETTINGS_FILE = "settings.json";

bool applySetting(const Setting& setting, Config& config) {
    const auto field = FieldRef(config).field(setting.name);
    if (!field) return false;
    if (!field->text()) return parseJson(setting.value, *field, {});
    *field->text() = setting.value;
    return true;
}

}  // namespace

Config readConfig(const std::vector<Setting>& settings) {
    Config config;
    if (files().exists(SETTINGS_FILE)) {
        readJson(files().read(SETTINGS_FILE).value_or(""), config, [](const JsonFault& fault) {
            consoleLine(String(SETTINGS_FILE) + " " + fault.path + ": " + fault.problem);
        });
    }
    for (const Setting& setting : settings) {
        if (!applySetting(setting, config)) consoleLine("unknown switch or unfit value: " + setting.name);
    }
    return config;
}

}  // namespace ovri
