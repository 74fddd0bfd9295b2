/*
 * Turns scenes and models into picture files, rendering only what the cache lacks. Both a model
 * and a film's frames end up in the shoot that takes a scene; from there, as from a cut-out, a
 * digest of scene, view and scale goes to the delivery, which renders on a miss and prints the
 * line for the picture either way. Whatever changes a picture therefore has to enter its digest,
 * or an old file is served. Grounds and outlines are code, not data, so they enter as samples.
 */
#include "studio.h"

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <iostream>

#include "render/parallel.h"
#include "render/renderer.h"

namespace ovri::art {
namespace {

/// A running digest of numbers and of structs that hold nothing else.
class Digest {
public:
    // Values go in as raw bytes. A vector or a string would add its address, which differs between
    // runs, so outlines are added corner by corner.
    void add(const auto&... values) { (addBytes(std::as_bytes(std::span(&values, 1))), ...); }
    std::string text() const { return std::to_string(_state); }

private:
    void addBytes(std::span<const std::byte> bytes) {
        // This is 64-bit FNV-1a: the byte is mixed in first, then multiplied, with overflow
        // wrapping around. The result depends on the order of the bytes.
        for (const std::byte byte : bytes) _state = (_state ^ static_cast<uint64_t>(byte)) * 0x100000001b3;
    }

    uint64_t _state = 0xcbf29ce484222325;
};

/// Whether a part can show in a cut of a landscape, if only by its shadow.
bool reaches(const Part& part, const View& view) {
    const Bounds bounds = part.worldBounds();
    const Point middle = view.camera.pixelOf(bounds.middle());
    // The margin grows with the height, for the shadow: a part 100 high and 150 across its
    // diagonal reaches 150 + 200 = 350 at zoom 1. Anything lower than 60 counts as 60. Parts
    // beyond it stay out of the digest, so a change there does not render the picture anew.
    const float reach = (length(bounds.size()) + std::max(bounds.high.z * 2, 120.f)) * view.camera.zoom;
    return std::fabs(middle.x - view.centre.x) < view.size.width / 2 + reach &&
           std::fabs(middle.y - view.centre.y) < view.size.height / 2 + reach;
}

/// The ground is a program, so it is known by samples of what it gives.
void addGround(Digest& digest, const View& view) {
    constexpr int STEP = 3;
    struct Sample {
        Surface surface;
        float height;
    };
    // Each task fills only its own row, which needs no lock. The digest is fed afterwards in one
    // thread, since it depends on the order.
    std::vector<std::vector<Sample>> rows(view.size.height / STEP + 1);
    parallel(static_cast<int>(rows.size()), [&](int row) {
        for (int x = 0; x <= view.size.width; x += STEP) {
            const Vec3 at = view.camera.groundAt(
                {view.centre.x + x - view.size.width / 2, view.centre.y + row * STEP - view.size.height / 2});
            rows[row].push_back({view.ground->surface({at.x, at.y}), view.ground->height({at.x, at.y})});
        }
    });
    for (const auto& row : rows) {
        for (const Sample& sample : row) digest.add(sample.surface, sample.height);
    }
}

std::string digestOf(const Scene& scene, const View& view, int scale) {
    Digest digest;
    digest.add(scale, view.size, view.centre, view.fill, view.camera, view.light, view.shadow, view.quality, view.fade);
    if (view.ground) addGround(digest, view);
    for (const Part& part : scene.parts()) {
        if (view.ground && !reaches(part, view)) continue;
        digest.add(part.shape, part.size, part.round, part.top, part.bounds, part.material, part.frame);
        for (const Point corner : part.outline) digest.add(corner);
    }
    return digest.text();
}

/// The share of a pixel with that middle and side that the parts above the ground fill.
float coverage(const Scene& scene, const Camera& camera, Point pixel, float side) {
    constexpr float EYE_DISTANCE = 1000;
    float share = 0, chance = 0;
    for (const float across : SIDES) {
        for (const float up : SIDES) {
            const Vec3 ground = camera.groundAt({pixel.x + across * side / 4, pixel.y + up * side / 4});
            // The ray starts 1000 before the ground and ends on it, so only what stands in front
            // of that point counts. A hit adds a quarter.
            if (scene.blocks({ground - camera.way() * EYE_DISTANCE, camera.way(), EYE_DISTANCE}, chance)) share += .25f;
        }
    }
    return share;
}

/// In one step, since other builds may be reading the cache.
void store(const std::string& path, const std::string& bytes) {
    // The process number keeps two builds from writing the same draft. A failed write throws
    // before the renaming, so a broken file never gets the final name.
    const std::string draft = path + ".draft" + std::to_string(getpid());
    std::ofstream file;
    file.exceptions(std::ios::failbit | std::ios::badbit);
    file.open(draft, std::ios::binary);
    file << bytes;
    file.close();
    std::filesystem::rename(draft, path);
}

}  // namespace

Studio::Studio(std::string folder, int scale, std::vector<std::string> prefixes)
    : _folder(std::move(folder)), _scale(scale), _prefixes(std::move(prefixes)) {
    std::filesystem::create_directories(_folder);
}

bool Studio::wants(std::string_view name) const {
    return _prefixes.empty() ||
           std::ranges::any_of(_prefixes, [name](const std::string& prefix) { return name.starts_with(prefix); });
}

Picture Studio::rendered(const Scene& scene, View view) const {
    // At scale 2, a grid of 5 becomes 4. The view is a copy, and its digest is taken from the
    // unchanged one.
    view.quality.grid -= _scale - 1;  // smaller pixels need fewer rays
    return render(scene, view, _scale);
}

void Studio::deliver(const std::string& name, const std::string& digest, const std::function<Picture()>& make) const {
    // The name gives only the ending, so two names with equal content share one file.
    const std::string ending = std::filesystem::path(name).extension(), path = _folder + "/" + digest + ending;
    if (!std::filesystem::exists(path)) {
        store(path, make().encoded(ending));
        // Progress goes to the error stream, because standard output carries the list of pictures.
        if (++_rendered % 100 == 0) std::cerr << "art/scene: " << _rendered << " pictures rendered\n";
    }
    std::cout << name << ' ' << path << '\n';
}

void Studio::shoot(const std::string& name, const Scene& scene, const View& view) const {
    if (wants(name)) deliver(name, digestOf(scene, view, _scale), [&] { return rendered(scene, view); });
}

void Studio::cutOut(const std::string& name, const Scene& scene, const View& view,
                    const std::function<float(Point)>& solidity) const {
    if (!wants(name)) return;
    // Rows count downwards from the top left, while the view's points count upwards, hence the
    // opposite signs.
    const auto pixelAt = [&](float x, float y) {
        return Point{view.centre.x + x - view.size.width / 2.f, view.centre.y - y + view.size.height / 2.f};
    };
    const auto solidityAt = [&](Point pixel) {
        const Vec3 at = view.camera.groundAt(pixel);
        return solidity({at.x, at.y});
    };
    // The solidity is sampled at every third pixel, whatever the scale, and becomes a second part
    // of the file's name.
    Digest outline;
    for (int y = 0; y < view.size.height; y += 3) {
        for (int x = 0; x < view.size.width; x += 3) outline.add(solidityAt(pixelAt(x, y)));
    }
    deliver(name, digestOf(scene, view, _scale) + "-" + outline.text(), [&] {
        Picture picture = rendered(scene, view);
        for (int y = 0; y < view.size.height * _scale; y++) {
            for (int x = 0; x < view.size.width * _scale; x++) {
                // The middle of the small pixel, in unscaled pixels: at scale 2, x = 3 gives 1.75.
                const Point pixel = pixelAt((x + .5f) / _scale, (y + .5f) / _scale);
                float share = solidityAt(pixel);
                // What stands on the fading ground stays visible: a share of .4 half covered by a
                // model becomes .7. Solid pixels skip the costly rays.
                if (share < 1) share = mix(share, 1.f, coverage(scene, view.camera, pixel, 1.f / _scale));
                // The colour is multiplied by its share, so the picture holds premultiplied alpha.
                picture.at(x, y) = {picture.at(x, y).colour * share, share};
            }
        }
        return picture;
    });
}

void Studio::shoot(const std::string& name, Model model, const Pose& pose, const View& view) const {
    Kit kit(pose);
    model(kit);
    shoot(name, Scene(kit.takeParts()), view);
}

void Studio::film(const std::string& name, int frames, Model model, Pose pose, const View& view) const {
    for (int frame = 0; frame < frames; frame++) {
        // Eight frames give 0, .125 and so on to .875. The moment 1 is left out, while the file
        // numbers start at 1.
        pose.moment = static_cast<float>(frame) / frames;
        shoot(name + "_" + std::to_string(frame + 1) + ".png", model, pose, view);
    }
}

}  // namespace ovri::art
