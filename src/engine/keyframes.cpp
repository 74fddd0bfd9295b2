/*
 * Reads armature files from JSON and works out the pose of a part at a given time. Reading sorts
 * keys and cues by time, and the binary search in poseOf relies on that order. One index serves
 * for a part's picture and its key list, in every motion of the file. A JSON error anywhere gives
 * up the whole file.
 */
#include "engine/keyframes.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/log.h"

namespace ovri {
namespace {

using Json = nlohmann::ordered_json;

void readKeys(const Json& rows, Motion& motion) {
    constexpr std::size_t EVENT = 7;
    // Added even when there are no rows, so that later parts keep their index.
    auto& keys = motion.keys.emplace_back();
    for (const Json& row : rows) {
        const auto number = [&](std::size_t column) { return row.at(column).get<double>(); };
        keys.push_back({number(0), {{number(1), number(2)}, {number(3), number(4)}, number(5), number(6)}});
        if (row.size() > EVENT) motion.cues.push_back({number(0), row[EVENT].get<String>()});
    }
    // Keys of equal time keep their order in the file, so two of them make a jump to the later
    // one.
    std::ranges::stable_sort(keys, {}, &Motion::Key::time);
}

Keyframes parse(const String& text) {
    const Json file = Json::parse(text);
    const Json& parts = file.at("parts");
    const Json none = Json::array();
    Keyframes keyframes;
    for (const Json& picture : parts) keyframes.pictures.push_back(picture.get<String>());
    for (const auto& [name, animation] : file.at("animations").items()) {
        Motion& motion = keyframes.motions.emplace_back(Motion{name, animation.at("length").get<double>()});
        for (const auto& part : parts.items()) {
            readKeys(animation.contains(part.key()) ? animation[part.key()] : none, motion);
        }
        // Only now are the cues of all parts together; each part appended its own behind the last.
        std::ranges::stable_sort(motion.cues, {}, &Motion::Cue::time);
    }
    return keyframes;
}

}  // namespace

Pose Pose::towards(const Pose& other, double fraction) const {
    return {position + (other.position - position) * fraction, scale + (other.scale - scale) * fraction,
            std::lerp(degrees, other.degrees, fraction), std::lerp(opacity, other.opacity, fraction)};
}

std::optional<Pose> Motion::poseOf(std::size_t part, double time) const {
    const auto& own = keys[part];
    if (own.empty()) return {};
    // The first key still ahead. With keys at 0 and 1.2, time 0.3 finds the one at 1.2, a fraction
    // of 0.25.
    const auto next = std::ranges::upper_bound(own, time + TIME_TOLERANCE, {}, &Key::time);
    if (next == own.begin()) return next->pose;
    const Key& last = next[-1];
    if (next == own.end()) return last.pose;
    // The tolerance can pick a key slightly ahead of `time`; without the max the fraction would
    // then be negative.
    return last.pose.towards(next->pose, std::max(time - last.time, 0.0) / (next->time - last.time));
}

Keyframes Keyframes::read(const String& file) {
    const auto text = files().read(file);
    if (!text) {
        logOnce("missing armature: " + file);
        return {};
    }
    try {
        return parse(*text);
    } catch (const Json::exception& error) {
        logOnce("damaged armature: " + file + ": " + error.what());
        return {};
    }
}

const Motion* Keyframes::find(std::string_view name) const {
    const auto found = std::ranges::find(motions, name, &Motion::name);
    return found == motions.end() ? nullptr : &*found;
}

}  // namespace ovri
