#include "engine/sidefile.h"

#include <fcntl.h>
#include <sys/stat.h>

#include <cerrno>
#include <cstdio>
#include <filesystem>

namespace ovri {

bool writeAll(const Descriptor& file, std::string_view bytes) {
    while (!bytes.empty()) {
        const auto written = ::write(file.get(), bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) return false;
        bytes.remove_prefix(std::max<ssize_t>(written, 0));
    }
    return true;
}

SideFile::SideFile(String path) : _path(std::move(path)), _sidePath(_path + ".part") {
    std::error_code shownByOpen;
    std::filesystem::create_directories(std::filesystem::path(_path).parent_path(), shownByOpen);
    // A killed run may have left one.
    ::unlink(_sidePath.c_str());
    _file = Descriptor(::open(_sidePath.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR));
}

SideFile::~SideFile() {
    if (isIntact()) ::unlink(_sidePath.c_str());
}

bool SideFile::isIntact() const {
    // A later writer of the same path takes the side name away from this one.
    struct stat status {};
    return _file && ::fstat(_file.get(), &status) == 0 && status.st_nlink > 0;
}

bool SideFile::append(std::string_view bytes) {
    if (!_file || writeAll(_file, bytes)) return static_cast<bool>(_file);
    if (isIntact()) ::unlink(_sidePath.c_str());
    _file = {};
    return false;
}

bool SideFile::commit() {
    // Without the sync, a loss of power could leave the new name on an empty file.
    if (::fdatasync(_file.get()) != 0 || !isIntact()) return false;
    if (std::rename(_sidePath.c_str(), _path.c_str()) != 0) return false;
    _file = {};
    return true;
}

}  // namespace ovri
