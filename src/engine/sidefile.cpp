#include "engine/sidefile.h"

#include <fcntl.h>
#include <sys/stat.h>

#include <cerrno>
#include <cstdio>
#include <filesystem>

namespace ovri {

SideFile::SideFile(String path) : _path(std::move(path)), _sidePath(_path + ".part") {
    std::error_code shownByOpen;
    std::filesystem::create_directories(std::filesystem::path(_path).parent_path(), shownByOpen);
    // A killed run may have left one.
    ::unlink(_sidePath.c_str());
    _file = Descriptor(::open(_sidePath.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR));
}

SideFile::~SideFile() {
    if (_file) ::unlink(_sidePath.c_str());
}

bool SideFile::append(std::string_view bytes) {
    while (_file && !bytes.empty()) {
        const auto written = ::write(_file.get(), bytes.data(), bytes.size());
        if (written >= 0) {
            bytes.remove_prefix(written);
        } else if (errno != EINTR) {
            ::unlink(_sidePath.c_str());
            _file = {};
        }
    }
    return static_cast<bool>(_file);
}

bool SideFile::commit() {
    // Without the sync, a loss of power could leave the new name on an empty file.
    if (!_file || ::fdatasync(_file.get()) != 0 || std::rename(_sidePath.c_str(), _path.c_str()) != 0) return false;
    _file = {};
    return true;
}

}  // namespace ovri
