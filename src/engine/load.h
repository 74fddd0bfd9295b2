#pragma once

#include <deque>
#include <map>
#include <set>
#include <string_view>
#include <unordered_map>

#include "engine/frame.h"

namespace ovri {

class Owner;

/// Hears exactly once, also on failure, and never inside the call that asked.
using Loaded = std::function<void(bool ok)>;

/// Decodes a picture file on another thread. Two requests for one file load once and both report.
void loadImage(std::string_view name, Loaded done);
/// The same for a sheet, named without its ending: "ui/ui_0".
void loadSheet(std::string_view name, Loaded done);

/// The cache of textures and sheet frames. A texture on show lives until its last picture goes.
class Textures {
public:
    struct Options {
        double pixelScale = 1;  // of the output; it decides between NAME.png and NAME@2x.png
        // Pictures are decoded on other threads from their first mention on, and not only when they are drawn. Off
        // where most are never drawn: loading then only looks at the header.
        bool decodeAhead = false;
    };

    explicit Textures(const Options& options) : _options(options) {}

    /// The one resolver of picture names: without a leading "#", the frame of a loaded sheet, else the file, else the
    /// file with the other ending of ".png" and ".jpg". Finding none is logged.
    std::optional<Frame> find(std::string_view name);
    bool hasPicture(std::string_view name) const;

    void loadImage(std::string_view name, Loaded done);
    void loadSheet(std::string_view name, Loaded done);
    /// Loads a sheet at once.
    bool addSheet(std::string_view name);
    bool hasSheet(std::string_view name) const;
    bool hasFrame(std::string_view name) const;

    /// Frees the textures that only the cache holds. Sheets keep their frames: their textures come back on demand.
    void removeUnused();
    /// The same for one texture; true if it went.
    bool removeIfUnused(std::string_view name);
    void removeTexture(std::string_view name);
    void removeSheet(std::string_view name);
    void removeAll();
    /// Protects all names that begin so from the four above.
    void keep(String prefix);
    /// After a content update: forgets everything, kept or not, so that new pictures come from the new files.
    void forgetContent();

    std::size_t textureBytes() const;
    std::size_t textureCount() const { return _textures.size(); }

private:
    struct SheetFrame {
        String sheet;
        PixelRect place;  // in design units
    };
    struct ImageFile {
        String path;
        int density;
    };

    std::optional<ImageFile> locate(const String& name) const;
    Ref<Texture> open(const String& name);
    void decode(const Ref<Texture>& texture, Loaded done);
    bool kept(std::string_view name) const;

    Options _options;
    std::unordered_map<String, Ref<Texture>> _textures;
    std::set<String, std::less<>> _sheets;
    std::unordered_multimap<String, SheetFrame> _frames;  // several sheets may bring the same frame
    std::map<const Texture*, std::vector<Loaded>> _waiting;
    std::vector<String> _kept;
};

Textures& textures();

/// Runs steps one at a time and reports the progress. A step that fails counts as done.
class LoadQueue {
public:
    /// Calls `finished` when it is over, at once or later.
    using Step = std::function<void(Callback finished)>;
    using Progress = std::function<void(int current, int total)>;

    void add(Step step);
    /// Begins a step every `pause` seconds (0: one a frame), and never before the last has finished.
    void start(double pause, Progress progress, Callback done = {});
    /// Drops the steps that are left and calls nothing more; so does the end of the queue's life.
    void cancel();
    bool running() const { return _run != nullptr; }

private:
    void beginStep();
    void finishStep(int number);
    void finishIfEmpty();

    std::deque<Step> _steps;
    int _begun = 0;
    int _finished = 0;
    Progress _progress;
    Callback _done;
    Ref<Owner> _run;  // owns the timer and all that the steps call back
};

}  // namespace ovri
