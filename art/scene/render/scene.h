#pragma once

#include "render/part.h"

namespace ovri::art {

struct Ray {
    Vec3 from, way;
    float reach;  // a hit shortens it to the hit's distance
};

/// The parts of one picture, in a tree of boxes through which rays find them quickly.
class Scene {
public:
    explicit Scene(std::vector<Part> parts);

    const std::vector<Part>& parts() const { return _parts; }

    /// The first part on the ray's way, if any. `chance` is the running number that decides which rays pass a veil.
    const Part* firstHit(Ray& ray, float& chance) const { return search<false>(ray, chance); }
    bool blocks(Ray ray, float& chance) const { return search<true>(ray, chance); }

private:
    struct Branch {
        Bounds bounds;
        int left = 0, right = 0;  // branches; 0 in a leaf
        int part = 0;             // of a leaf
    };

    int grow(std::span<Branch> leaves);
    template <bool ANY>
    const Part* search(Ray& ray, float& chance) const;

    std::vector<Part> _parts;
    std::vector<Branch> _tree;
};

}  // namespace ovri::art
