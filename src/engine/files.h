#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/types.h"

namespace ovri {

/// Reads content through the search paths and writes below one folder. Names are case-sensitive.
class Files {
public:
    explicit Files(String writablePath);

    /// A file under an earlier path shadows that of the same name under a later one.
    void setSearchPaths(std::vector<String> paths);
    const std::vector<String>& searchPaths() const;
    /// Forgets where names were found.
    void purgeCache();

    /// The full path of a content name; a full path under writablePath() stands for itself.
    std::optional<String> resolve(std::string_view name) const;
    bool exists(std::string_view name) const;
    std::optional<String> read(std::string_view name) const;
    /// The names of the files in a folder, over all search paths, sorted and each once.
    std::vector<String> list(std::string_view folder) const;

    /// Ends in "/".
    const String& writablePath() const;

    // These take a path below writablePath(), full or relative, and refuse any other.

    /// Through a side file: the old bytes stay until the new ones are complete.
    bool write(std::string_view path, std::string_view bytes);
    bool makeFolder(std::string_view path);
    bool deleteFile(std::string_view path);
    bool deleteFolder(std::string_view path);
};

Files& files();

/// Whether a name from outside is relative and free of "..".
bool safeName(std::string_view name);

/// The folder of the content that ships beside the program. Ends in "/".
String shippedContentPath();

/// Where this user's device keeps the data of a program. Ends in "/".
String userDataPath(std::string_view program);

}  // namespace ovri
