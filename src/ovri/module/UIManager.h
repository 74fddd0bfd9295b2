#pragma once

#include <map>
#include <vector>

#include "engine/node.h"
#include "ovri/core/Service.h"
#include "ovri/data/Layer.h"

namespace ovri {

/// The root of a screen. It keeps the place that the screen was last opened from, for addUIShowEffect().
struct ScreenRoot : Node {
    std::optional<Point> startPos;
};

struct ShowEffect {
    double dim = BACKDROP_DIM;      // the backdrop's opacity; 0 is invisible
    std::optional<Point> startPos;  // given for what opens out of a place on the screen: it darkens more slowly
    Callback click;                 // once for each touch on the backdrop, at its end
};

/// Shows `node` over a dark backdrop that keeps all touches from what lies behind. A node has one backdrop at most;
/// that of a screen's root goes when the screen closes.
void addUIShowEffect(Borrowed<Node> node, const ShowEffect& effect = {});

struct OwnedTextures {
    std::map<String, std::vector<String>> byOwner;
};

/// Remembers which textures are to be freed with which screen or page.
class UIManager : public WithState<OwnedTextures> {
public:
    void pushTextureKey(const String& owner, String textureKey);
    /// Frees those of the owner's textures that nothing shows any more, and forgets them all.
    void disposeTexture(const String& owner);
};

}  // namespace ovri
