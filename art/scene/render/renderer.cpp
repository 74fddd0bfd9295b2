#include "render/renderer.h"

#include "render/noise.h"
#include "render/parallel.h"

namespace ovri::art {
namespace {

constexpr Vec3 UP{0, 0, 1};
constexpr float EYE_DISTANCE = 1500, SUN_REACH = 900, SKY_REACH = 160;
constexpr float SUN_RADIUS = .055f;  // softness of the shadows
constexpr float SHADOW_RIM = 7;      // pixels over which a shadow fades before the canvas would cut it

/// Light to screen colour: deep shadows, soft whites.
Vec3 film(Vec3 light) {
    const auto curve = [](float value) {
        const float x = std::max(value, 0.f) * .30f;
        return std::pow(clamp(x * (2.51f * x + .03f) / (x * (2.43f * x + .59f) + .14f)), 1 / 2.2f);
    };
    const Vec3 colour{curve(light.x), curve(light.y), curve(light.z)};
    return max(min(mix(all(dot(colour, {.3f, .59f, .11f})), colour, 1.12f), all(1)), {});
}

Ray eyeRay(const Camera& camera, Point pixel) {
    return {camera.groundAt(pixel) - camera.way() * EYE_DISTANCE, camera.way(), 2 * EYE_DISTANCE};
}

/// Follows the rays of one pixel.
class Tracer {
public:
    Tracer(const Scene& scene, const View& view, uint32_t seed)
        : _scene(scene), _view(view), _light(view.light), _eye(view.camera.way()), _seed(seed) {}

    /// What lies under a point of the view; `index` counts the rays of the pixel.
    Pixel sample(Point pixel, int index) {
        _chance = fract(index * std::numbers::phi_v<float>);
        Ray ray = eyeRay(_view.camera, pixel);
        const Part* part = _scene.firstHit(ray, _chance);
        const float floor = _view.ground ? groundDistance(ray) : EYE_DISTANCE;
        const bool floating = !_view.ground && _view.shadow == Shadow::NONE;
        if (part && (floating || ray.reach < floor)) return {solid(*part, ray.from + _eye * ray.reach), 1};
        if (_view.ground) return {land(ray.from + _eye * floor), 1};
        return floating ? Pixel{} : shadow(ray.from + _eye * floor, pixel);
    }

private:
    /// Down the slope in steps that get finer.
    float groundDistance(const Ray& ray) const {
        const auto above = [&](float distance) {
            const Vec3 at = ray.from + _eye * distance;
            return at.z > _view.ground->height({at.x, at.y});
        };
        float distance = EYE_DISTANCE;
        if (ray.reach < distance || !above(distance + .05f)) return distance;
        for (const float step : {4.f, 1.f, .25f}) {
            while (distance < ray.reach && above(distance + step)) distance += step;
        }
        return distance;
    }

    /// Evenly spread numbers, shifted for each pixel.
    float spread(int dimension) const {
        constexpr float STEPS[] = {.8566749f, .7338919f, .6287067f, .5385973f};
        return fract(hash(_seed, dimension, 77) + STEPS[dimension] * _drawn);
    }

    /// The share of the sun that is seen.
    float sunlight(Vec3 at, Vec3 normal) {
        if (dot(normal, _light.sun) <= 0) return 0;
        const Vec3 across = unit(cross(_light.sun, UP)), along = cross(across, _light.sun);
        float seen = 0;
        for (int i = 0; i < _view.quality.suns; i++, _drawn++) {
            const float off = std::sqrt(spread(0)) * SUN_RADIUS, angle = 2 * PI * spread(1);
            const Vec3 way = unit(_light.sun + (across * std::cos(angle) + along * std::sin(angle)) * off);
            seen += !_scene.blocks({at, way, SUN_REACH}, _chance);
        }
        return seen / _view.quality.suns;
    }

    /// From the sky, and thrown back by the colours nearby.
    Vec3 skylight(Vec3 at, Vec3 normal) {
        const Vec3 across = unit(cross(normal, std::fabs(normal.z) < .9f ? UP : Vec3{1, 0, 0})),
                   along = cross(across, normal);
        const Vec3 bounced = _light.zenith * .28f + _light.sunColour * .16f;
        Vec3 sum;
        for (int i = 0; i < _view.quality.skies; i++, _drawn++) {
            const float tilt = spread(2), angle = 2 * PI * spread(3);
            const Vec3 way =
                (across * std::cos(angle) + along * std::sin(angle)) * std::sqrt(tilt) + normal * std::sqrt(1 - tilt);
            Ray ray{at, way, way.z < 0 ? std::min(at.z / -way.z, SKY_REACH) : SKY_REACH};
            const Part* part = _scene.firstHit(ray, _chance);
            sum = sum + (part ? part->material.colour * (bounced + all(part->material.glow)) : _light.sky(way));
        }
        return sum * (1.f / _view.quality.skies);
    }

    float highlight(Vec3 normal, float sharpness) const {
        return std::pow(std::max(dot(normal, unit(_light.sun - _eye)), 0.f), sharpness);
    }

    /// The part's pattern, with worn edges and dirt near the ground.
    static Surface weathered(const Part& part, Vec3 at) {
        const Material& material = part.material;
        const Vec3 local = part.frame.inward(at - part.frame.origin);
        const Part::Slope slope = part.slope(local, .35f);  // the wide reach softens the edges
        Surface surface = paint(material, {local, slope.normal, at, part.shape == Shape::CONE ? part.size.x : 0});
        const float scratch = noise(at * .55f);
        const float worn = clamp(slope.curve * .8f) * material.wear * smooth(.15f, .7f, scratch);
        const float dirt = material.dirt * .45f * std::exp(-std::max(at.z, 0.f) / 7) * (.6f + .8f * scratch);
        surface.colour = mix(surface.colour, surface.colour * 1.7f + Vec3{.05f, .05f, .045f}, worn) * (1 - dirt);
        surface.normal = part.frame.outward(surface.normal);
        return surface;
    }

    Vec3 solid(const Part& part, Vec3 hit) {
        const auto [colour, normal, gloss] = weathered(part, hit);
        const Vec3 at = hit + normal * .08f, sun = _light.sunColour * sunlight(at, normal);
        const Vec3 lit = sun * std::max(dot(normal, _light.sun), 0.f) + skylight(at, normal) + all(part.material.glow);
        const float shine = highlight(normal, std::exp2(3 + 5 * gloss)) * gloss * 1.6f;
        const float rim = std::pow(1 - clamp(-dot(normal, _eye)), 3.f) * std::max(normal.z + .3f, 0.f);
        const Vec3 mirrored = _light.sky(_eye - normal * (2 * dot(_eye, normal))) * (gloss * gloss * .35f);
        return film(colour * lit + sun * shine + mirrored + _light.zenith * (rim * .22f));
    }

    Vec3 land(Vec3 hit) {
        const auto [colour, normal, gloss] = _view.ground->surface({hit.x, hit.y});
        const Vec3 at = hit + UP * .1f, sun = _light.sunColour * sunlight(at, UP);
        const Vec3 lit = sun * std::max(dot(normal, _light.sun), 0.f) + skylight(at, UP);
        return film(colour * lit + sun * (highlight(normal, 60) * gloss));
    }

    /// What the model takes from the light on a ground that is not in the picture.
    Pixel shadow(Vec3 hit, Point pixel) {
        constexpr Vec3 TINT{.05f, .06f, .11f};
        const Vec3 at = hit + UP * .05f, sun = _light.sunColour * _light.sun.z;
        const Vec3 open = sun + mix(_light.horizon, _light.zenith, .8f),
                   lit = sun * sunlight(at, UP) + skylight(at, UP);
        const float toEdge = std::min(_view.size.width / 2.f - std::fabs(pixel.x - _view.centre.x),
                                      _view.size.height / 2.f - std::fabs(pixel.y - _view.centre.y));
        const float alpha =
            clamp(.985f - std::pow(dot(lit, all(1)) / dot(open, all(1)), .55f)) * smooth(0, SHADOW_RIM, toEdge);
        return {TINT * alpha, alpha};
    }

    const Scene& _scene;
    const View& _view;
    const Light& _light;
    Vec3 _eye;
    uint32_t _seed;
    int _drawn = 0;
    float _chance = 0;
};

/// The pixels that the parts' boxes and their shadows could cover.
Bounds roughExtent(const Scene& scene, const View& view) {
    Bounds extent;
    for (const Part& part : scene.parts()) {
        for (int index = 0; index < 8; index++) {
            const Vec3 corner = part.worldBounds().corner(index);
            for (const Vec3 at : {corner, corner - view.light.sun * (corner.z / view.light.sun.z)}) {
                const Point pixel = view.camera.pixelOf(at);
                extent.include({pixel.x, pixel.y, 0});
            }
        }
    }
    return extent;
}

/// The pixels that the model does cover, found by a quick pass of rays.
Bounds extent(const Scene& scene, const View& view, Shadow shadow) {
    constexpr float STEP = .7f;
    const Bounds rough = roughExtent(scene, view);
    std::vector<Bounds> lines(std::max(0, static_cast<int>((rough.high.y - rough.low.y) / STEP) + 1));
    parallel(static_cast<int>(lines.size()), [&](int line) {
        const float y = rough.low.y + line * STEP;
        float chance = 0;
        for (float x = rough.low.x; x <= rough.high.x; x += STEP) {
            Ray ray = eyeRay(view.camera, {x, y});
            if (view.shadow == Shadow::CAST) ray.reach = EYE_DISTANCE;
            const Ray toSun{view.camera.groundAt({x, y}), view.light.sun, SUN_REACH};
            if (scene.blocks(ray, chance) || (shadow == Shadow::CAST && scene.blocks(toSun, chance)))
                lines[line].include({x, y, 0});
        }
    });
    Bounds covered;
    for (const Bounds& line : lines) {
        if (line.low.x > line.high.x) continue;
        covered.include(line.low);
        covered.include(line.high);
    }
    return covered;
}

/// Settles what the view leaves open: its zoom or its size.
View framed(const Scene& scene, View view) {
    if (view.fill > 0) {
        const Bounds model = extent(scene, view, Shadow::NONE);
        const float factor = view.fill * std::min(view.size.width / model.size().x, view.size.height / model.size().y);
        view.camera.zoom *= factor;
        view.centre = {model.middle().x * factor, model.middle().y * factor};
    } else if (view.size.width == 0) {
        const Bounds model = extent(scene, view, view.shadow);
        const Vec3 centre{view.centre.x, view.centre.y, 0};
        const Vec3 half = max(model.high - centre, centre - model.low) + all(view.shadow == Shadow::CAST ? 5 : 3);
        view.size = {2 * whole(half.x), 2 * whole(half.y)};
    }
    return view;
}

float opacity(const View& view, Point pixel) {
    if (view.fade == 0) return 1;
    const float out =
        2 * length((pixel.x - view.centre.x) / view.size.width, (pixel.y - view.centre.y) / view.size.height);
    return smooth(1, 1 - view.fade, out);
}

/// Whether the rays that a pixel has had tell nearly the same.
class Agreement {
public:
    void include(const Pixel& sample) {
        _seen.include(sample.colour);
        _opacity.include({sample.alpha, 0, 0});
    }
    explicit operator bool() const {
        constexpr float NEAR = .035f;
        return most(_seen.size()) < NEAR && _opacity.size().x < NEAR;
    }

private:
    Bounds _seen, _opacity;
};

/// The mean of the rays through the pixel with that upper left corner and side. The first ones lie on the diagonal, so
/// that they meet each row and column; where they agree, more would show nothing new.
Pixel trace(const Scene& scene, const View& view, Point corner, float side) {
    const int grid = view.quality.grid;
    Tracer tracer(scene, view, whole(corner.x / side) * 7919u + whole(corner.y / side) * 104729u);
    Pixel sum;
    Agreement agreement;
    int count = 0;
    while (count < grid * grid && !(count == grid && agreement)) {
        const int cell = count * (grid + 1) % (grid * grid);
        const Pixel sample = tracer.sample(
            {corner.x + side * (cell % grid + .5f) / grid, corner.y - side * (cell / grid + .5f) / grid}, count++);
        sum = {sum.colour + sample.colour, sum.alpha + sample.alpha};
        agreement.include(sample);
    }
    const float weight = opacity(view, corner) / count;
    return {sum.colour * weight, sum.alpha * weight};
}

}  // namespace

Picture render(const Scene& scene, View view, int scale) {
    view = framed(scene, view);
    const Size size{view.size.width * scale + 2, view.size.height * scale + 2};
    const float side = 1.f / scale;
    const Point upperLeft{view.centre.x - size.width * side / 2, view.centre.y + size.height * side / 2};
    Picture picture(size);
    parallel(size.height, [&](int y) {
        for (int x = 0; x < size.width; x++)
            picture.at(x, y) = trace(scene, view, {upperLeft.x + x * side, upperLeft.y - y * side}, side);
    });
    return picture.sharpened();
}

}  // namespace ovri::art
