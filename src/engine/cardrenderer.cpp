/*
 * Collects shapes as triangles in one vertex batch and hands it to SDL when the texture, its
 * pixels or the clip change, or when the frame is read or presented. A frame starts with begin(),
 * takes its shapes through drawBox() and drawTriangles(), which both end in append(), and finishes
 * with read() or present(). Each texture shares its copies on the card with the renderer, whose
 * list lets it release them while SDL's renderer still exists.
 */
#include "engine/cardrenderer.h"

#include "engine/log.h"

namespace ovri {

/// Shared between a texture and the renderer, so that either may end first.
struct Texture::OnCard {
    std::optional<CardRenderer::Handle> plain, gray;  // null where the card has refused
};

namespace {

SDL_BlendMode premultiplied() {
    constexpr auto SOURCE = SDL_BLENDFACTOR_ONE, BELOW = SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA;
    return SDL_ComposeCustomBlendMode(SOURCE, BELOW, SDL_BLENDOPERATION_ADD, SOURCE, BELOW, SDL_BLENDOPERATION_ADD);
}

Bitmap grayCopy(Bitmap bitmap) {
    std::ranges::transform(bitmap.pixels, bitmap.pixels.begin(), grayOf);
    return bitmap;
}

/// The card smooths across the edge of a part, by half a pixel of the texture. Where stretching would widen that to a
/// stripe, the source is kept this far inside.
std::pair<double, double> sourceEdges(double from, double length, int pixels, int low, int high) {
    // Up to twice its size, a part keeps its exact edges. Beyond that they move in: a part from 0
    // to 10, drawn 30 pixels wide, is read from 0.5 to 9.5. With abs(), a negative length, which
    // reads backwards, follows the same rule.
    if (pixels <= 2 * std::abs(length)) return {from, from + length};
    return {std::clamp(from, low + 0.5, high - 0.5), std::clamp(from + length, low + 0.5, high - 0.5)};
}

}  // namespace

std::unique_ptr<CardRenderer> CardRenderer::open(SDL_Window* window) {
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    if (!renderer) return nullptr;
    auto card = std::make_unique<CardRenderer>(renderer);
    // The renderer already belongs to the card object, so giving up here destroys it too. This
    // mode serves shapes without texture; textures carry their own, set in upload().
    if (SDL_SetRenderDrawBlendMode(renderer, premultiplied()) != 0) return nullptr;
    return card;
}

CardRenderer::CardRenderer(SDL_Renderer* renderer) : _renderer(renderer, SDL_DestroyRenderer) {}

CardRenderer::~CardRenderer() {
    // SDL_DestroyRenderer frees the textures of its renderer, so a handle in a Texture that lives
    // longer would free its own a second time.
    forgetTextures();
}

void CardRenderer::forgetTextures() {
    // Empties the shared object itself, so the texture sees its copies gone and handleOf() uploads
    // them anew.
    for (const auto& copy : _copies) *copy = {};
    _copies.clear();
}

void CardRenderer::begin(PixelRect output) {
    _batch.clear();
    // A count of one means that the texture has ended and only this list holds its copies. The
    // batch that might still draw with them is cleared first.
    std::erase_if(_copies, [](const auto& copy) { return copy.use_count() == 1; });
    _output = output;
    // Makes setClip() pass the rectangle to SDL even if the last frame ended with the same clip.
    _clip = {};
    SDL_SetRenderDrawColor(_renderer.get(), 0, 0, 0, SDL_ALPHA_OPAQUE);
    SDL_RenderClear(_renderer.get());
    setClip(output);
}

void CardRenderer::drawBox(const Brush& brush, PixelRect target, const Rect& source, Pixel shade) {
    // A box within the current clip looks the same under it, so the batch can go on. For others
    // the clip becomes the whole output, since one left by drawTriangles() must not cut them.
    if (target.intersected(_clip) != target) setClip(_output);
    Rect from;
    if (const PixelRect& bounds = brush.bounds; brush.texture) {
        const auto [left, right] = sourceEdges(source.x, source.width, target.width, bounds.x, bounds.right());
        const auto [top, bottom] = sourceEdges(source.y, source.height, target.height, bounds.y, bounds.bottom());
        from = {left, top, right - left, bottom - top};
    }
    const auto corner = [&](double across, double down) {
        return Corner{{target.x + across * target.width, target.y + down * target.height},
                      {from.x + across * from.width, from.y + down * from.height},
                      shade};
    };
    append(brush, std::array{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 0), corner(1, 1), corner(0, 1)});
}

void CardRenderer::drawTriangles(const Brush& brush, std::span<const Corner> corners, PixelRect clip) {
    setClip(clip);
    append(brush, corners);
}

void CardRenderer::append(const Brush& brush, std::span<const Corner> corners) {
    // Comes before _batchTexture changes, because it may flush what waits for the old one.
    SDL_Texture* handle = handleOf(brush);
    // Going on with null would paint a plain shape in place of the refused texture.
    if (brush.texture && !handle) return;
    if (handle != _batchTexture) flush();
    _batchTexture = handle;
    const Point unit = handle ? Point{1.0 / brush.texture->width(), 1.0 / brush.texture->height()} : Point{};
    for (const auto& [at, source, shade] : corners) {
        const Colour colour = rgb(shade);
        // SDL refuses a whole batch for one place outside the texture.
        const auto inside = [](double fraction) { return static_cast<float>(std::clamp(fraction, 0.0, 1.0)); };
        _batch.push_back({{static_cast<float>(at.x), static_cast<float>(at.y)},
                          {colour.r, colour.g, colour.b, static_cast<UInt8>(shade >> 24)},
                          {inside(source.x * unit.x), inside(source.y * unit.y)}});
    }
}

SDL_Texture* CardRenderer::handleOf(const Brush& brush) {
    if (!brush.texture) return nullptr;
    Texture& texture = *brush.texture;
    if (!texture._onCard) texture._onCard = std::make_shared<Texture::OnCard>();
    // Only the texture holds it: it is new, or forgetTextures() has dropped it from the list.
    if (texture._onCard.use_count() == 1) _copies.push_back(texture._onCard);
    auto& [plain, gray] = *texture._onCard;

    if (const PixelRect part = std::exchange(texture._changed, {}); !part.empty()) {
        flush();  // what is already drawn keeps the old pixels
        const SDL_Rect rect{part.x, part.y, part.width, part.height};
        const Pixel* first = texture.bitmap().row(part.y) + part.x;
        if (plain) SDL_UpdateTexture(plain->get(), &rect, first, texture.width() * sizeof(Pixel));
        gray.reset();
    }
    auto& handle = brush.gray ? gray : plain;
    // An empty optional has not been tried yet; one that holds a null handle was refused, and is
    // not tried again for every shape.
    if (!handle) {
        handle = brush.gray ? upload(grayCopy(texture.bitmap())) : upload(texture.bitmap());
        if (!texture.path().empty()) texture._bitmap = {};  // the file can be read again
    }
    return handle->get();
}

CardRenderer::Handle CardRenderer::upload(const Bitmap& bitmap) {
    Handle handle(SDL_CreateTexture(_renderer.get(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, bitmap.width,
                                    bitmap.height),
                  SDL_DestroyTexture);
    if (!handle) {
        logOnce(String("the graphics card refuses a texture: ") + SDL_GetError());
        return handle;
    }
    SDL_UpdateTexture(handle.get(), nullptr, bitmap.pixels.data(), bitmap.width * sizeof(Pixel));
    SDL_SetTextureBlendMode(handle.get(), premultiplied());
    SDL_SetTextureScaleMode(handle.get(), SDL_ScaleModeLinear);
    return handle;
}

void CardRenderer::setClip(PixelRect clip) {
    if (clip == _clip) return;
    flush();
    _clip = clip;
    const SDL_Rect rect{clip.x, clip.y, clip.width, clip.height};
    SDL_RenderSetClipRect(_renderer.get(), &rect);
}

void CardRenderer::flush() {
    if (_batch.empty()) return;
    // Without indices, every three vertices make a triangle, so corners must come in threes.
    SDL_RenderGeometry(_renderer.get(), _batchTexture, _batch.data(), static_cast<int>(_batch.size()), nullptr, 0);
    _batch.clear();
}

const Bitmap& CardRenderer::read() {
    flush();
    _read = Bitmap(_output.width, _output.height);
    const SDL_Rect rect{0, 0, _output.width, _output.height};
    SDL_RenderReadPixels(_renderer.get(), &rect, SDL_PIXELFORMAT_ARGB8888, _read.pixels.data(),
                         _read.width * sizeof(Pixel));
    return _read;
}

void CardRenderer::present() {
    flush();
    SDL_RenderPresent(_renderer.get());
}

}  // namespace ovri
