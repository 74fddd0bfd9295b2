/*
 * Resolves a movie name to an entry and a sheet, and shows the entry's frames as pictures.
 * setMovieName() drops the former movie, holds the new sheet and requests it; until the answer
 * comes, updateFrame() sets no picture. Clean-up releases the sheet and may destroy it.
 */
#include "ovri/movie/SpriteMovie.h"

#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"
#include "ovri/movie/MovieManager.h"
#include "ovri/movie/TextureManager.h"
#include "ovri/util/OvriUtil.h"

namespace ovri {
namespace {

/// The name of the entry to play for `wanted`, if there is any.
std::optional<String> playableName(const String& wanted) {
    const MovieName parts(wanted);
    String name = wanted;
    if (files().exists(parts.configFile())) {
        // The fallback keeps folder and id and swaps only the entry, so the next line tests
        // whichever name is left.
        if (!the<MovieManager>().getAndLoadPlayCfg(name)) name = join(parts.folder, parts.id, OvriUtil::DEFAULT_ENTRY);
        if (the<MovieManager>().getAndLoadPlayCfg(name)) return name;
    } else {
        logLine("!!!!!!!!!!!!!!!! can not found movie , when movieName = " + name);
    }
    logLine("[Movie] playCfg not found when movieName = " + name);
    return std::nullopt;
}

}  // namespace

SpriteMovie::SpriteMovie(const Options& options)
    : Picture({.blend = options.blend}), _destroyWhenDispose(options.destroyWhenDispose) {
    setAnchor(BOTTOM_LEFT);
}

void SpriteMovie::setMovieName(const String& movieName) {
    // Must come first, because it releases by the old names, which are overwritten below.
    letGo();
    const auto name = playableName(movieName);
    if (!name) return;

    auto& movies = the<MovieManager>();
    _movieName = *name;
    _entry = *movies.getAndLoadPlayCfg(*name);
    _sheet = movies.sheetOf(*name);
    _currentFrame = 1;
    setPosition({_entry.rect[0] * _entry.scale[0], _entry.rect[1] * _entry.scale[1]});
    setScale(_entry.scale[0], _entry.scale[1]);
    // Held from now on, so that a movie that ends meanwhile does not free the sheet under this one's load.
    the<TextureManager>().retainReference(_sheet);
    movies.requestMovie(*name, *this, [this](bool) {
        // Set even when the load failed, so that a player waiting on isComplete() moves on.
        _complete = true;
        updateFrame();
    });
}

void SpriteMovie::letGo() {
    auto* movies = installed<MovieManager>();
    auto* sheets = installed<TextureManager>();
    if (movies) movies->unRequest(_movieName, *this);
    if (sheets) sheets->releaseReference(_sheet);
    _movieName.clear();
    _sheet.clear();
    _entry = {};
    _complete = false;
    clearPicture();
}

void SpriteMovie::onCleanup() {
    // Saved because letGo() clears it. The release must come before destroyTexture(), which
    // refuses a sheet that is still held.
    const String sheet = _sheet;
    letGo();
    if (auto* sheets = installed<TextureManager>(); sheets && _destroyWhenDispose) sheets->destroyTexture(sheet);
}

int SpriteMovie::getTotalFrame() const {
    // A list {1, 1, 2} makes three frames out of two images.
    return _entry.frameList.empty() ? _entry.totalFrame : static_cast<int>(_entry.frameList.size());
}

void SpriteMovie::setCurrentFrame(int frame) {
    if (frame == _currentFrame || frame < 1 || frame > getTotalFrame()) return;
    _currentFrame = frame;
    updateFrame();
}

void SpriteMovie::updateFrame() {
    // With the list {3, 1}, frame 1 shows image 3, whose picture ends in "_2.png", as pictures
    // count from 0.
    const int image = _entry.frameList.empty() ? _currentFrame : _entry.frameList[_currentFrame - 1];
    if (!_complete || image < 1 || image > _entry.totalFrame) return;
    setPicture(join("#", MovieName(_movieName).entry, "_", image - 1, ".png"));
}

}  // namespace ovri
