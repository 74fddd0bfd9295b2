#pragma once

#include <string_view>

#include "engine/types.h"

namespace ovri {

/// Hears exactly once, also on failure, and never inside the call that asked.
using Loaded = std::function<void(bool ok)>;

/// Decodes a picture file on another thread. Two requests for one file load once and both report.
void loadImage(std::string_view name, Loaded done);
/// The same for a sheet, named without its ending: "ui/ui_0".
void loadSheet(std::string_view name, Loaded done);

/// The cache of textures and sheet frames. A texture on show lives until its last picture goes.
class Textures {
public:
    /// Loads a sheet at once.
    bool addSheet(std::string_view name);
    bool hasSheet(std::string_view name) const;
    bool hasFrame(std::string_view name) const;

    /// Frees the textures that only the cache holds.
    void removeUnused();
    void removeTexture(std::string_view name);
    void removeSheet(std::string_view name);
    void removeAll();
    /// Protects all names that begin so from the four above.
    void keep(String prefix);
    /// After a content update: forgets everything, kept or not, so that new pictures come from the new files.
    void forgetContent();

    std::size_t textureBytes() const;
    std::size_t textureCount() const;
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
    bool running() const;
};

}  // namespace ovri
