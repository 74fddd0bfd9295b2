#pragma once

#include <set>

#include "tools/drive/Driver.h"

namespace ovri {

/// A script that walks a feature's roads as a player does, and is its test. Besides the errors of its commands, it
/// fails on a picture, sound or text that the log misses.
class Tour {
public:
    /// Called at each `look` and `glance`, with its name.
    using Viewer = std::function<void(const String& name)>;

    /// The tours of a folder, by the alphabet.
    static std::vector<String> filesIn(const String& folder);

    /// Throws a DriveError if the file cannot be read.
    explicit Tour(const String& file);

    /// Gives the faults, as "FILE:LINE: COMMAND: WHY". After any but one of layout, the tour ends.
    std::vector<String> play(Driver& driver, const Viewer& viewer = {});
    int lookCount() const;
    /// The screens that were in the foreground at a look.
    const std::set<String>& seenScreens() const { return _seen; }

private:
    void noteScreens();

    String _file;
    std::vector<String> _lines;
    std::set<String> _seen;
};

}  // namespace ovri
