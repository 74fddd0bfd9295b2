#include "render/scene.h"

namespace ovri::art {
namespace {

/// The stretch of a ray that lies in a box.
struct Stretch {
    float enter, leave;
    explicit operator bool() const { return enter <= leave; }
};

/// A branch of the tree that a ray has yet to visit.
struct Waiting {
    int branch;
    Stretch stretch;
};

Vec3 inverse(Vec3 way) {
    const auto safe = [](float value) { return value == 0 ? 1e-7f : value; };
    return all(1) / Vec3{safe(way.x), safe(way.y), safe(way.z)};
}

Stretch within(const Bounds& box, Vec3 from, Vec3 inverseWay, float reach) {
    const Vec3 low = (box.low - from) * inverseWay, high = (box.high - from) * inverseWay;
    return {std::max(0.f, most(min(low, high))), std::min(reach, least(max(low, high)))};
}

/// More rays pass at the rim of a round veil. A fixed sequence decides, since true chance would leave grain.
bool passesVeil(const Part& part, Vec3 at, Vec3 way, float& chance) {
    if (part.material.veil == 0) return false;
    const bool round = part.shape == Shape::BALL || part.shape == Shape::CLUMP;
    const float facing = round ? dot(part.slope(at, .5f).normal, way) : 1;
    chance = fract(chance + std::numbers::phi_v<float>);
    return chance < 1 - (1 - part.material.veil) * facing * facing;
}

/// Walks along the ray in steps as long as the distance to the part.
bool strikes(const Part& part, Ray& ray, float& chance) {
    constexpr int MOST_STEPS = 80;
    constexpr float TOUCHING = .015f, LEAST_STEP = .02f;
    const Vec3 from = part.frame.inward(ray.from - part.frame.origin), way = part.frame.inward(ray.way);
    Stretch rest = within(part.bounds, from, inverse(way), ray.reach);
    for (int step = 0; step < MOST_STEPS && rest; step++) {
        const Vec3 at = from + way * rest.enter;
        const float distance = part.distance(at);
        if (distance < TOUCHING) {
            if (passesVeil(part, at, way, chance)) return false;
            ray.reach = rest.enter;
            return true;
        }
        rest.enter += std::max(distance, LEAST_STEP);
    }
    return false;
}

}  // namespace

Scene::Scene(std::vector<Part> parts) : _parts(std::move(parts)) {
    std::vector<Branch> leaves;
    for (const Part& part : _parts)
        leaves.push_back({.bounds = part.worldBounds(), .part = static_cast<int>(leaves.size())});
    if (!leaves.empty()) grow(leaves);
}

int Scene::grow(std::span<Branch> leaves) {
    const int index = static_cast<int>(_tree.size());
    _tree.push_back(leaves.front());
    if (leaves.size() == 1) return index;

    Bounds whole, middles;
    for (const Branch& leaf : leaves) {
        whole.include(leaf.bounds.low);
        whole.include(leaf.bounds.high);
        middles.include(leaf.bounds.middle());
    }
    const Vec3 spread = middles.size();
    const auto axis = spread.x == most(spread) ? &Vec3::x : spread.y == most(spread) ? &Vec3::y : &Vec3::z;
    const size_t half = leaves.size() / 2;
    std::ranges::nth_element(leaves, leaves.begin() + half, {},
                             [axis](const Branch& leaf) { return leaf.bounds.middle().*axis; });
    const int left = grow(leaves.first(half)), right = grow(leaves.subspan(half));
    _tree[index] = {whole, left, right};
    return index;
}

template <bool ANY>
const Part* Scene::search(Ray& ray, float& chance) const {
    const Vec3 inverseWay = inverse(ray.way);
    const auto waiting = [&](int branch) {
        return Waiting{branch, within(_tree[branch].bounds, ray.from, inverseWay, ray.reach)};
    };
    Waiting stack[64];
    int count = 0;
    if (!_tree.empty() && (stack[0] = waiting(0)).stretch) count = 1;

    const Part* found = nullptr;
    while (count) {
        const Waiting next = stack[--count];
        if (next.stretch.enter > ray.reach) continue;
        const Branch& branch = _tree[next.branch];
        if (branch.left) {
            Waiting near = waiting(branch.left), far = waiting(branch.right);
            if (far.stretch.enter < near.stretch.enter) std::swap(near, far);
            if (far.stretch) stack[count++] = far;
            if (near.stretch) stack[count++] = near;
        } else if (strikes(_parts[branch.part], ray, chance)) {
            found = &_parts[branch.part];
            if (ANY) break;
        }
    }
    return found;
}

template const Part* Scene::search<false>(Ray&, float&) const;
template const Part* Scene::search<true>(Ray&, float&) const;

}  // namespace ovri::art
