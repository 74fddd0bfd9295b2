/*
 * Finds pictures and sheet frames by name, caches their textures, and runs queues of loading
 * steps. A name is looked up among the sheet frames first and then as a file, whose size is
 * measured before a texture is made; pixels may be decoded later on a worker thread. Requests for
 * a texture already being decoded wait in one list, which is answered through the loop. The cache
 * shares its textures with their users, so dropping an entry does not take a picture off the
 * screen. LoadQueue works apart from the cache: a timer begins its steps, and each step reports
 * its own end.
 */
#include "engine/load.h"

#include <SDL_thread.h>

#include <sstream>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "engine/owner.h"
#include "engine/texture.h"

namespace ovri {
namespace {

/// From this many pixels a design unit on, a double-size picture made smaller is sharper than a plain one made larger.
constexpr double DOUBLE_SIZE_FROM = 1.1;

String withoutHash(std::string_view name) {
    return String(name.starts_with('#') ? name.substr(1) : name);
}

String imageOf(std::string_view sheet) {
    return String(sheet) + ".png";
}

using FrameList = std::vector<std::pair<String, PixelRect>>;

/// Nothing if a line is not `frame x y w h` or reaches beyond the texture.
std::optional<FrameList> parseFrames(const String& text, const Texture& texture) {
    // Sheet files count in design units: a texture 2048 pixels wide with density 2 has room for
    // 1024.
    const int width = texture.width() / texture.density(), height = texture.height() / texture.density();
    FrameList frames;
    std::istringstream words(text);
    for (String name; words >> name;) {
        PixelRect place;
        words >> place.x >> place.y >> place.width >> place.height;
        if (!words || place.empty() || place.x < 0 || place.y < 0) return {};
        // Subtracting from the size cannot overflow here, whereas x + width could with huge
        // numbers in the file.
        if (place.width > width - place.x || place.height > height - place.y) return {};
        frames.emplace_back(name, place);
    }
    return frames;
}

/// The place, among the search paths, of the one in which a file was found.
auto searchRank(const String& file) {
    const auto& paths = files().searchPaths();
    // The lower the number, the sooner the path is searched; a file in none of them gets the
    // number of paths.
    return std::ranges::find_if(paths, [&](const String& path) { return file.starts_with(path); }) - paths.begin();
}

/// The name by which such a file was found; empty if it lies in no search path.
String contentName(const String& file) {
    const auto rank = searchRank(file);
    return rank < std::ssize(files().searchPaths()) ? file.substr(files().searchPaths()[rank].size()) : "";
}

}  // namespace

void loadImage(std::string_view name, Loaded done) {
    textures().loadImage(name, std::move(done));
}

void loadSheet(std::string_view name, Loaded done) {
    textures().loadSheet(name, std::move(done));
}

std::optional<Frame> Textures::find(std::string_view name) {
    String key = withoutHash(name);
    const auto inSheet = _frames.find(key);
    // A sheet's frames can outlive its cached texture, which is then opened again here.
    Ref<Texture> texture = open(inSheet == _frames.end() ? key : imageOf(inSheet->second.sheet));
    if (!texture) return {};

    const int density = texture->density();
    PixelRect source = texture->area();
    if (inSheet != _frames.end()) {
        const auto [x, y, width, height] = inSheet->second.place;
        // The file may have been replaced since its frames were read.
        source = source.intersected({x * density, y * density, width * density, height * density});
        if (source.empty()) return {};
    }
    // Sizes are in design units: 200 pixels at density 2 are 100 units, so both picture sizes show
    // equally large.
    const Size size{1.0 * source.width / density, 1.0 * source.height / density};
    return Frame{std::move(texture), source, size, std::move(key)};
}

bool Textures::hasPicture(std::string_view name) const {
    return hasFrame(name) || locate(withoutHash(name));
}

std::optional<Textures::ImageFile> Textures::locate(const String& name) const {
    if (!name.ends_with(".png") && !name.ends_with(".jpg")) return {};
    const String stem = name.substr(0, name.rfind('.'));
    const auto endings = name.ends_with(".png") ? std::array{".png", ".jpg"} : std::array{".jpg", ".png"};
    const auto densities = _options.pixelScale >= DOUBLE_SIZE_FROM ? std::array{2, 1} : std::array{1, 2};
    for (const char* ending : endings) {
        // An update of one size must win over the shipped picture of the other.
        std::optional<ImageFile> best;
        for (const int density : densities) {
            const auto path = files().resolve(stem + (density == 2 ? "@2x" : "") + ending);
            if (path && (!best || searchRank(*path) < searchRank(best->path))) best = {*path, density};
        }
        // The other ending is tried only if this one has no file at all, whatever search path that
        // lies in.
        if (best) return best;
    }
    return {};
}

// Failures are not cached, so a later call looks again, though the log line is written only once.
Ref<Texture> Textures::open(const String& name) {
    if (const auto known = _textures.find(name); known != _textures.end()) return known->second;
    auto file = locate(name);
    if (!file) logOnce("missing picture: " + name);
    auto area = file ? measureImage(file->path) : std::nullopt;
    if (file && !area) {
        logOnce("damaged picture: " + file->path);
        // One of an update must not take away the shipped picture, such as that of the only key.
        for (const String& hidden : files().resolveAll(contentName(file->path))) {
            // The first readable file wins. The density stays right, since the content name
            // includes any "@2x".
            if (!area && (area = measureImage(hidden))) file->path = hidden;
        }
    }
    if (!area) return nullptr;
    const auto texture = std::make_shared<Texture>(file->path, *area, file->density);
    _textures[name] = texture;
    if (_options.decodeAhead) decode(texture, {});
    return texture;
}

void Textures::loadImage(std::string_view name, Loaded done) {
    const auto frame = find(name);
    decode(frame ? frame->texture : nullptr, std::move(done));
}

void Textures::loadSheet(std::string_view name, Loaded done) {
    decode(addSheet(name) ? open(imageOf(name)) : nullptr, std::move(done));
}

void Textures::decode(const Ref<Texture>& texture, Loaded done) {
    if (!done) done = [](bool) {};
    if (!texture || texture->loaded() || !_options.decodeAhead) {
        // Even an answer known at once goes through the loop, so that no listener is called inside
        // its own request. With decodeAhead off, true does not mean that the pixels have been
        // decoded.
        return loop().schedule(0, [done = std::move(done), ok = texture && !texture->damaged()] { done(ok); });
    }
    auto& waiting = _waiting[texture.get()];
    waiting.push_back(std::move(done));
    // Only the first request starts the work; later ones are answered along with it.
    if (waiting.size() > 1) return;

    loop().inBackground(
        [decode = texture->decoding()] {
            decode();
            SDL_TLSCleanup();  // SDL frees its error text only on threads of its own
        },
        [this, texture] {
            if (!texture->loaded()) texture->bitmap();
            // The list leaves the map before anyone is called, so a listener may ask for textures
            // again without changing the list being walked. The captured texture keeps the address
            // used as key valid until then.
            const auto listeners = _waiting.extract(texture.get());
            for (const Loaded& each : listeners.mapped()) guarded([&] { each(!texture->damaged()); });
        });
}

bool Textures::addSheet(std::string_view name) {
    if (hasSheet(name)) return true;
    const String list = String(name) + ".plist";
    const auto text = files().read(list);
    if (!text) {
        logOnce("missing sheet: " + list);
        return false;
    }
    const auto texture = open(imageOf(name));
    if (!texture) return false;
    // All lines are checked before any frame is added, so a damaged sheet leaves nothing behind.
    const auto frames = parseFrames(*text, *texture);
    if (!frames) {
        logOnce("damaged sheet: " + list);
        return false;
    }
    // Equal frame names from other sheets stay beside this one, so removing one sheet leaves the
    // frames of the others.
    for (const auto& [frame, place] : *frames) _frames.emplace(frame, SheetFrame{String(name), place});
    _sheets.emplace(name);
    return true;
}

bool Textures::hasSheet(std::string_view name) const {
    return _sheets.contains(name);
}

bool Textures::hasFrame(std::string_view name) const {
    return _frames.contains(withoutHash(name));
}

void Textures::removeUnused() {
    // A count of 1 means that the cache holds the only reference.
    std::erase_if(_textures, [this](const auto& entry) { return entry.second.use_count() == 1 && !kept(entry.first); });
}

bool Textures::removeIfUnused(std::string_view name) {
    const auto found = _textures.find(String(name));
    if (found == _textures.end() || found->second.use_count() > 1 || kept(name)) return false;
    _textures.erase(found);
    return true;
}

void Textures::removeTexture(std::string_view name) {
    if (!kept(name)) _textures.erase(String(name));
}

void Textures::removeSheet(std::string_view name) {
    if (kept(name) || !_sheets.erase(String(name))) return;
    std::erase_if(_frames, [name](const auto& entry) { return entry.second.sheet == name; });
    removeTexture(imageOf(name));
}

void Textures::removeAll() {
    std::erase_if(_textures, [this](const auto& entry) { return !kept(entry.first); });
    // A frame is judged by its sheet's name, not its own; otherwise a kept sheet could lose its
    // frames.
    std::erase_if(_frames, [this](const auto& entry) { return !kept(entry.second.sheet); });
    std::erase_if(_sheets, [this](const String& sheet) { return !kept(sheet); });
}

void Textures::keep(String prefix) {
    // A prefix that begins with a kept one adds nothing: "ui/" already covers "ui/ui_0".
    if (!kept(prefix)) _kept.push_back(std::move(prefix));
}

bool Textures::kept(std::string_view name) const {
    return std::ranges::any_of(_kept, [name](const String& prefix) { return name.starts_with(prefix); });
}

// The kept prefixes stay in force for what is loaded next, and decodings under way still report.
void Textures::forgetContent() {
    _textures.clear();
    _frames.clear();
    _sheets.clear();
}

std::size_t Textures::textureBytes() const {
    std::size_t bytes = 0;
    // Counted from the dimensions, whether or not the pixels have been decoded.
    for (const auto& [name, texture] : _textures) bytes += sizeof(Pixel) * texture->width() * texture->height();
    return bytes;
}

void LoadQueue::add(Step step) {
    _steps.push_back(std::move(step));
}

void LoadQueue::start(double pause, Progress progress, Callback done) {
    _progress = std::move(progress);
    _done = std::move(done);
    _begun = _finished = 0;
    // The counters start at zero with a new Owner, which replaces that of any earlier run.
    _run = make<Owner>();
    _run->every("step", pause, [this] { beginStep(); });
}

void LoadQueue::cancel() {
    _steps.clear();
    _run = nullptr;
}

void LoadQueue::beginStep() {
    // A step is still under way, so this tick passes without beginning another.
    if (_begun > _finished) return;
    if (_steps.empty()) return finishIfEmpty();
    // Taken off the queue before it runs, so the step itself may add steps or cancel.
    const Step step = std::move(_steps.front());
    _steps.pop_front();
    Callback finished = _run->bind([this, number = ++_begun] { finishStep(number); });
    // A step that throws counts as finished. If it had called `finished` before throwing,
    // finishStep ignores the second call by its number.
    if (!guarded([&] { step(finished); })) finished();
}

void LoadQueue::finishStep(int number) {
    if (number <= _finished) return;
    _finished = number;
    // The listener may end the queue.
    Callback goOn = _run->bind([this] { finishIfEmpty(); });
    // A copy, since the listener may start the queue anew and replace _progress. With step 3
    // finished and 2 left it hears 3 of 5; steps added on the way raise the total.
    if (const Progress progress = _progress)
        guarded([&] { progress(number, number + static_cast<int>(_steps.size())); });
    goOn();
}

void LoadQueue::finishIfEmpty() {
    if (!_steps.empty()) return;
    // Cleared before `done` is called, and _done moved out, so that `done` sees the queue at rest
    // and may start it again.
    _run = nullptr;
    if (const Callback done = std::move(_done)) done();
}

}  // namespace ovri
