/*
 * Finds files by relative name in an ordered list of folders, or by full path, and confines
 * changes to one writable folder. Reading goes through resolve(), which remembers hits and holds
 * the lock that search() relies on. Changes pass through fullWritablePath(), and failures are
 * logged. Whether a path lies in a folder is decided on its text, which needs the normal form that
 * folderForm() and inside() produce.
 */
#include "engine/files.h"

#include <fcntl.h>
#include <sys/stat.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <set>
#include <unordered_map>

#include "engine/descriptor.h"
#include "engine/log.h"
#include "engine/sidefile.h"

namespace ovri {

namespace {

namespace fs = std::filesystem;

/// Full, with single slashes, and ending in one.
String folderForm(const fs::path& path) {
    // Appending an empty part adds the final slash, and normalising merges doubled ones. Without
    // that slash, "/data" would also be a prefix of "/data2/x".
    return (fs::absolute(path) / "").lexically_normal();
}

// A missing path gives false instead of an exception, and so does a folder.
bool isFile(const String& path) {
    std::error_code missing;
    return fs::is_regular_file(path, missing);
}

/// The plain form of a full path, if that lies inside `folder`.
std::optional<String> inside(const String& folder, std::string_view path) {
    String plain = fs::path(path).lexically_normal();
    // Normalising comes first: "/data/../etc/x" turns into "/etc/x" and fails the prefix test. The
    // folder itself leaves an empty rest, which safeName() refuses, so deleteFolder() cannot
    // remove the whole writable folder.
    if (!plain.starts_with(folder) || !safeName(std::string_view(plain).substr(folder.size()))) return {};
    return plain;
}

std::optional<String> readFile(const String& path) {
    const Descriptor file(::open(path.c_str(), O_RDONLY | O_CLOEXEC));
    struct stat status {};
    if (!file || ::fstat(file.get(), &status) != 0) return {};
    String bytes(status.st_size, '\0');
    // One read may return fewer bytes than asked for, so this goes on until the size from fstat is
    // reached. If the file has shrunk meanwhile, read returns 0 and the result is nothing rather
    // than a part. An empty file gives an empty text.
    for (std::size_t done = 0; done < bytes.size();) {
        const auto count = ::read(file.get(), bytes.data() + done, bytes.size() - done);
        if (count <= 0) return {};
        done += count;
    }
    return bytes;
}

// The set sorts the names and merges those found in several folders. Subfolders are neither listed
// nor entered, and a missing folder adds nothing.
void collectFileNames(const String& folder, std::set<String>& names) {
    std::error_code missing;
    for (const auto& entry : fs::directory_iterator(folder, missing)) {
        if (entry.is_regular_file(missing)) names.insert(entry.path().filename());
    }
}

bool reported(bool ok, std::string_view action, std::string_view path) {
    if (!ok) logLine("Cannot " + String(action) + " " + String(path));
    return ok;
}

}  // namespace

/// Where names were found. Misses are not kept, so a new file is seen at once.
struct Files::Cache {
    // Also held while the search paths are replaced or walked.
    std::mutex mutex;
    std::unordered_map<String, String> paths;
};

Files::Files(String writablePath)
    : _writablePath(folderForm(writablePath.empty() ? "." : writablePath)), _cache(std::make_unique<Cache>()) {
    // Needs the cache, whose lock it takes. The order counts: a file in "src/" hides one of the
    // same name in "res/".
    setSearchPaths({"src/", "res/"});
}

Files::~Files() = default;

void Files::setSearchPaths(std::vector<String> paths) {
    const fs::path shipped = shippedContentPath();
    // An absolute path replaces the shipped folder when joined with it, so it is used as given.
    for (auto& path : paths) path = folderForm(shipped / path);
    const std::lock_guard lock(_cache->mutex);
    _searchPaths = std::move(paths);
    // Known paths were found by the old folders and their order.
    _cache->paths.clear();
}

const std::vector<String>& Files::searchPaths() const {
    return _searchPaths;
}

void Files::purgeCache() {
    const std::lock_guard lock(_cache->mutex);
    _cache->paths.clear();
}

// A remembered path is not checked again, so files that change by other means than this class need
// purgeCache().
std::optional<String> Files::resolve(std::string_view name) const {
    const std::lock_guard lock(_cache->mutex);
    const String key(name);
    if (const auto known = _cache->paths.find(key); known != _cache->paths.end()) return known->second;
    auto path = search(name);
    // A full path in plain form leads to itself and is not worth keeping.
    if (path && *path != key) _cache->paths.emplace(key, *path);
    return path;
}

std::optional<String> Files::search(std::string_view name) const {
    const bool isFull = name.starts_with('/');
    // Relative names with ".." are refused outright; full ones are normalised by inside() and then
    // tested.
    if (!isFull && !safeName(name)) return {};
    if (isFull) {
        // Only full paths are looked up here; a relative name finds a written file only through
        // the search paths.
        if (auto path = inside(_writablePath, name); path && isFile(*path)) return path;
    }
    for (const auto& folder : _searchPaths) {
        auto path = isFull ? inside(folder, name) : folder + String(name);
        if (path && isFile(*path)) return path;
    }
    return {};
}

// Gives every match in search order, past the cache, where resolve() stops at the first. A full
// path gives an empty list.
std::vector<String> Files::resolveAll(std::string_view name) const {
    std::vector<String> paths;
    const std::lock_guard lock(_cache->mutex);
    for (const auto& folder : _searchPaths) {
        if (auto path = folder + String(name); safeName(name) && isFile(path)) paths.push_back(std::move(path));
    }
    return paths;
}

bool Files::exists(std::string_view name) const {
    return resolve(name).has_value();
}

std::optional<String> Files::read(std::string_view name) const {
    const auto path = resolve(name);
    return path ? readFile(*path) : std::nullopt;
}

std::vector<String> Files::list(std::string_view folder) const {
    std::set<String> names;
    // An empty name lists the search folders themselves. What is not a safe relative name, such as
    // a full path, is tried in the writable folder.
    if (folder.empty() || safeName(folder)) {
        const std::lock_guard lock(_cache->mutex);
        for (const auto& path : _searchPaths) collectFileNames(path + String(folder), names);
    } else if (const auto path = fullWritablePath(folder)) {
        collectFileNames(*path, names);
    }
    return {names.begin(), names.end()};
}

const String& Files::writablePath() const {
    return _writablePath;
}

Int64 Files::roomForDownload(Int64 size) const {
    std::error_code unknown;
    const auto space = fs::space(_writablePath, unknown);
    if (unknown) return std::numeric_limits<Int64>::max();  // writing will tell
    // Holds back as much as the download's own size, up to the reserve. With 100 free and a
    // reserve of 50, a size of 10 leaves 90 and a size of 80 leaves 50.
    return std::max<Int64>(0, static_cast<Int64>(space.available) - std::min(size, RESERVED_ROOM));
}

std::optional<String> Files::fullWritablePath(std::string_view path) const {
    // Relative paths are normalised too, so "a/../b" is accepted and means "b".
    return inside(_writablePath, path.starts_with('/') ? String(path) : _writablePath + String(path));
}

bool Files::write(std::string_view path, std::string_view bytes) {
    const auto target = fullWritablePath(path);
    if (!target) return reported(false, "write", path);
    SideFile file(*target);
    const bool written = file.append(bytes) && file.commit();
    // The new file may come earlier in the search order than one already remembered.
    purgeCache();
    return reported(written, "write", path);
}

// An existing folder is no error, and missing parents are made as well. The cache holds only
// files, so it can stay.
bool Files::makeFolder(std::string_view path) {
    const auto target = fullWritablePath(path);
    std::error_code error;
    if (target) fs::create_directories(*target, error);
    return reported(target && !error, "make the folder", path);
}

bool Files::deleteFile(std::string_view path) {
    const auto target = fullWritablePath(path);
    // A file that was not there counts as deleted.
    const bool gone = target && (::unlink(target->c_str()) == 0 || errno == ENOENT);
    purgeCache();
    return reported(gone, "delete", path);
}

bool Files::deleteFolder(std::string_view path) {
    const auto target = fullWritablePath(path);
    std::error_code error;
    // A missing folder is no error for remove_all either.
    if (target) fs::remove_all(*target, error);
    purgeCache();
    return reported(target && !error, "delete the folder", path);
}

bool safeName(std::string_view name) {
    // A zero byte would cut the name short, and other systems take a backslash for a slash.
    const auto isTrick = [](char letter) { return letter == '\0' || letter == '\\'; };
    if (name.empty() || name.starts_with('/') || std::ranges::any_of(name, isTrick)) return false;
    // Only ".." as a whole part of the path is refused, whether alone, first, last or in between;
    // "a..b" passes.
    return name != ".." && !name.starts_with("../") && !name.ends_with("/..") && name.find("/../") == name.npos;
}

String shippedContentPath() {
    std::error_code unknown;
    // The link leads to the running program, so the folder is found whatever the current directory
    // is. If it cannot be read, the path is empty and "content" in the current directory is used.
    return folderForm(fs::read_symlink("/proc/self/exe", unknown).parent_path() / "content");
}

String userDataPath(std::string_view program) {
    const auto variable = [](const char* name) {
        const char* value = std::getenv(name);
        return fs::path(value ? value : "");
    };
    const auto chosen = variable("XDG_DATA_HOME");
    // An unset or relative XDG_DATA_HOME is passed over. With HOME=/home/player and the program
    // "game" this gives "/home/player/.local/share/game/".
    return folderForm((chosen.is_absolute() ? chosen : variable("HOME") / ".local/share") / program);
}

}  // namespace ovri
