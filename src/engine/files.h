#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/types.h"

namespace ovri {

/// What a large download leaves free on the device, for the little that the game itself keeps.
inline constexpr Int64 RESERVED_ROOM = 16 * 1024 * 1024;

/// Reads content through the search paths and writes below one folder. Names are case-sensitive.
/// Any thread may read; only the loop's thread changes the search paths.
class Files {
public:
    /// Starts with the shipped "src/" and "res/" as its search paths.
    explicit Files(String writablePath);
    ~Files();

    /// A file under an earlier path shadows that of the same name under a later one.
    /// Relative paths count from shippedContentPath().
    void setSearchPaths(std::vector<String> paths);
    const std::vector<String>& searchPaths() const;
    /// Forgets where names were found.
    void purgeCache();

    /// The full path of a content name; a full path under writablePath() or a search path stands for itself.
    std::optional<String> resolve(std::string_view name) const;
    /// All files of that name: the one that resolve() gives, then those that it shadows.
    std::vector<String> resolveAll(std::string_view name) const;
    bool exists(std::string_view name) const;
    std::optional<String> read(std::string_view name) const;
    /// The names of the files in a folder, over all search paths, sorted and each once.
    std::vector<String> list(std::string_view folder) const;

    /// Ends in "/".
    const String& writablePath() const;
    /// How many bytes a download of that size may still add below it: it leaves as many free, up to RESERVED_ROOM.
    Int64 roomForDownload(Int64 size) const;

    // These take a path below writablePath(), full or relative, and refuse any other.

    std::optional<String> fullWritablePath(std::string_view path) const;
    /// Makes the folders on the way, and a file that only this user may read.
    /// Through a side file: the old bytes stay until the new ones are complete.
    bool write(std::string_view path, std::string_view bytes);
    bool makeFolder(std::string_view path);
    bool deleteFile(std::string_view path);
    bool deleteFolder(std::string_view path);

private:
    struct Cache;

    std::optional<String> search(std::string_view name) const;

    String _writablePath;
    std::vector<String> _searchPaths;
    std::unique_ptr<Cache> _cache;
};

Files& files();

/// Whether a name from outside is relative and free of "..".
bool safeName(std::string_view name);

/// The folder of the content that ships beside the program. Ends in "/".
String shippedContentPath();

/// Where this user's device keeps the data of a program. Ends in "/".
String userDataPath(std::string_view program);

}  // namespace ovri
