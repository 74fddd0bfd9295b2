#include "engine/animation.h"

#include "engine/load.h"
#include "engine/log.h"

namespace ovri {
namespace {

String frameName(std::string_view animation, int number) {
    return String(animation) + "_" + std::to_string(number) + ".png";
}

/// Shows each frame for one interval.
Action flipThrough(Picture& picture, std::vector<Frame> frames, const FrameOptions& options) {
    const double length = frames.size() * options.interval;
    return tween(length, [&picture, frames = std::move(frames), additive = options.additive](double fraction) {
        constexpr double ROUNDING = 1e-4;
        const auto index = static_cast<std::size_t>(std::max(fraction, 0.0) * frames.size() + ROUNDING);
        picture.setFrame(frames[std::min(index, frames.size() - 1)]);
        if (additive) picture.setBlend(Blend::Add);
    });
}

}  // namespace

void playFrames(Borrowed<Picture> picture, std::string_view name, const FrameOptions& options) {
    const Action end = call([&picture = *picture, remove = options.removeAtEnd, done = options.done] {
        if (remove) picture.remove();
        if (done) done();
    });
    stopFrames(picture);
    auto frames = loadFrames(name);
    if (frames.empty()) {
        logOnce("missing animation: " + String(name));
        picture->_animation = picture->run(end);
        return;
    }
    const Action round = flipThrough(*picture, std::move(frames), options);
    picture->_animation = picture->run(sequence({wait(options.delay), options.loop ? forever(round) : round, end}));
}

void stopFrames(Borrowed<Picture> picture) {
    picture->stop(std::exchange(picture->_animation, ActionId::None));
}

int countFrames(std::string_view name) {
    int count = 0;
    while (textures().hasFrame(frameName(name, count + 1))) ++count;
    return count;
}

std::vector<Frame> loadFrames(std::string_view name) {
    std::vector<Frame> frames;
    for (int number = 1, count = countFrames(name); number <= count; ++number) {
        if (auto frame = textures().find(frameName(name, number))) frames.push_back(std::move(*frame));
    }
    return frames;
}

Armature::Armature(const Options& options) : _keyframes(Keyframes::read(options.file)), _event(options.event) {
    setCascade(true);
    for (const String& picture : _keyframes.pictures) _parts.push_back(put<Picture>(*this, {.file = picture}));
    showPoses();
}

void Armature::play(std::string_view animation, Play play, Callback done, int track) {
    Track next{.motion = _keyframes.find(animation), .play = play, .done = std::move(done)};
    if (!next.motion && !_keyframes.motions.empty()) logOnce("missing animation: " + String(animation));

    Track& current = _tracks[track];
    if (current.motion && next.motion) {
        const auto mix = _mixes.find({current.motion->name, next.motion->name});
        next.fade = mix == _mixes.end() ? 0 : mix->second;
        for (std::size_t part = 0; part < _parts.size(); ++part) next.fadesFrom.push_back(current.poseOf(part));
    }
    current = std::move(next);
    _paused = false;
    showPoses();
    if (!running(_clock)) _clock = run(eachFrame([this](double dt) { advance(dt); }));
}

void Armature::setMix(std::string_view from, std::string_view to, double seconds) {
    _mixes[{String(from), String(to)}] = seconds;
}

void Armature::advance(double dt) {
    if (_paused) return;
    std::vector<Callback> due;
    for (auto& [number, track] : _tracks) advance(track, dt, due);
    showPoses();
    if (std::ranges::all_of(_tracks, [](const auto& entry) { return entry.second.over; })) stop(_clock);
    // Last, because they may play, clear or dispose.
    for (const Callback& function : due) guarded(function);
}

void Armature::advance(Track& track, double dt, std::vector<Callback>& due) {
    if (track.over) return;
    const double length = track.motion ? track.motion->length : 0;
    const auto passCues = [&] {
        if (!track.motion || !_event) return;
        for (const auto& cues = track.motion->cues; track.nextCue < cues.size(); ++track.nextCue) {
            if (cues[track.nextCue].time > track.time + TIME_TOLERANCE) break;
            due.push_back(bind([this, &event = cues[track.nextCue].event] { _event(event); }));
        }
    };
    track.time += dt;
    track.age += dt;
    passCues();
    if (track.time + TIME_TOLERANCE < length) return;

    const bool endless = track.play == Play::Loop;
    track.over = !endless || length <= 0;
    if (track.done && !(endless && track.over)) due.push_back(bind(track.done));
    if (track.over) return;
    track.time = std::fmod(std::max(track.time - length, 0.0), length);
    track.nextCue = 0;
    passCues();
}

std::optional<Pose> Armature::Track::poseOf(std::size_t part) const {
    const auto pose = motion ? motion->poseOf(part, std::min(time, motion->length)) : std::nullopt;
    if (over || age >= fade || !(pose || fadesFrom[part])) return pose;
    // A part that only one of the two animations shows fades in or out where it is.
    const auto faded = [](Pose other) {
        other.opacity = 0;
        return other;
    };
    const auto& before = fadesFrom[part];
    return (before ? *before : faded(*pose)).towards(pose ? *pose : faded(*before), age / fade);
}

void Armature::showPoses() {
    for (std::size_t part = 0; part < _parts.size(); ++part) {
        std::optional<Pose> pose;
        for (const auto& [number, track] : _tracks) {
            if (const auto own = track.poseOf(part)) pose = own;
        }
        Picture& picture = *_parts[part];
        picture.setVisible(pose.has_value());
        if (!pose) continue;
        picture.setPosition(pose->position);
        picture.setScale(pose->scale.x, pose->scale.y);
        picture.setRotation(pose->degrees);
        picture.setOpacity(pose->opacity);
    }
}

Ref<Armature> armature(std::string_view file) {
    return placed<Armature>({.file = String(file)});
}

}  // namespace ovri
