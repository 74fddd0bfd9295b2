#include <archive.h>
#include <archive_entry.h>
#include <fcntl.h>
#include <sys/file.h>

#include <atomic>
#include <clocale>
#include <cstdio>
#include <filesystem>
#include <thread>

#include "engine/descriptor.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/net.h"
#include "engine/sidefile.h"

namespace ovri {

namespace {

namespace fs = std::filesystem;

constexpr std::size_t BLOCK_SIZE = 64 * 1024;
constexpr Int64 LEAST_ON_DISK = 4096;           // what an empty file or folder takes
constexpr Int64 LARGEST_FILE = Int64{1} << 40;  // so that no sum of sizes overflows
constexpr const char* TOO_LARGE = "it would fill the device";

void require(bool condition, const char* otherwise) {
    if (!condition) throw std::runtime_error(otherwise);
}

/// Makes this thread take names as UTF-8, whatever the user's language is.
class Utf8Names {
public:
    Utf8Names() : _locale(::newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr)), _previous(::uselocale(_locale)) {}
    Utf8Names(const Utf8Names&) = delete;
    ~Utf8Names() {
        ::uselocale(_previous);
        if (_locale) ::freelocale(_locale);
    }

private:
    locale_t _locale;
    locale_t _previous;
};

/// Walks the entries of a zip file. Throws at anything damaged or unsafe.
class ZipReader {
public:
    explicit ZipReader(const fs::path& file) {
        // Only the directory at the end of the file shows links, and that nothing is cut off.
        check(archive_read_support_format_zip_seekable(_archive.get()));
        check(archive_read_open_filename(_archive.get(), file.c_str(), BLOCK_SIZE));
    }

    bool next() {
        const int status = archive_read_next_header(_archive.get(), &_entry);
        if (status == ARCHIVE_EOF) return false;
        check(status);
        const char* name = archive_entry_pathname(_entry);
        require(name && safeName(name), "a name leads out of the folder");
        require(isFolder() || archive_entry_filetype(_entry) == AE_IFREG, "an entry is a link or a device");
        return true;
    }

    /// As the archive tells it, which need not be true.
    Int64 size() const { return std::clamp<Int64>(archive_entry_size(_entry), 0, LARGEST_FILE); }

    /// `mayWrite` throws where no further bytes may follow.
    void extractTo(const fs::path& folder, const std::function<void(Int64 bytes)>& mayWrite) {
        mayWrite(LEAST_ON_DISK);
        const auto path = folder / archive_entry_pathname(_entry);
        fs::create_directories(isFolder() ? path : path.parent_path());
        if (isFolder()) return;
        const Descriptor file(::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, S_IRUSR | S_IWUSR));
        require(static_cast<bool>(file), "a file cannot be made");
        String block(BLOCK_SIZE, '\0');
        while (const auto count = archive_read_data(_archive.get(), block.data(), block.size())) {
            check(count < 0 ? ARCHIVE_FATAL : ARCHIVE_OK);
            mayWrite(count);
            require(writeAll(file, std::string_view(block).substr(0, count)), "a file cannot be written");
        }
    }

private:
    bool isFolder() const { return archive_entry_filetype(_entry) == AE_IFDIR; }

    void check(int status) const {
        const char* message = archive_error_string(_archive.get());
        require(status == ARCHIVE_OK, message ? message : "the archive is damaged");
    }

    std::unique_ptr<archive, decltype(&archive_read_free)> _archive{archive_read_new(), archive_read_free};
    archive_entry* _entry = nullptr;
};

/// Where a folder stands for a moment, on file systems that cannot swap it with the next one.
fs::path asideOf(const fs::path& folder) {
    return folder.string() + ".old";
}

fs::path nextOf(const fs::path& folder) {
    return folder.string() + ".unpacking";
}

/// Puts the folder back if nothing has taken its place, and removes all that stands beside it.
void tidyUp(const fs::path& folder) {
    std::error_code nothingThere;
    if (!fs::exists(folder, nothingThere)) fs::rename(asideOf(folder), folder, nothingThere);
    fs::remove_all(asideOf(folder), nothingThere);
    fs::remove_all(nextOf(folder), nothingThere);
}

Descriptor openFolder(const fs::path& folder) {
    return Descriptor(::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
}

bool move(const fs::path& from, const fs::path& to, unsigned flags = 0) {
    return ::renameat2(AT_FDCWD, from.c_str(), AT_FDCWD, to.c_str(), flags) == 0;
}

/// The next state of a folder, built beside it. The folder itself changes only in swapIn(), if possible in one step.
class NextFolder {
public:
    explicit NextFolder(const fs::path& folder) : _folder(folder), _next(nextOf(folder)) {
        fs::create_directories(_folder.parent_path());
        // One at a time, or the later would swap the earlier one's files out again.
        _parent = openFolder(_folder.parent_path());
        ::flock(_parent.get(), LOCK_EX);
        tidyUp(_folder);  // after a killed run
        require(fs::create_directory(_next), "there is no room beside the folder");
    }

    /// Removes the unfinished work or, after the swap, the old state.
    ~NextFolder() { tidyUp(_folder); }

    const fs::path& path() const { return _next; }

    void swapIn() {
        require(::syncfs(_parent.get()) == 0, "the files cannot be written");
        const bool replaces = fs::exists(_folder);
        if (replaces) carryOver(_folder, _next);
        if (!replaces || !move(_next, _folder, RENAME_EXCHANGE)) {
            require(!replaces || move(_folder, asideOf(_folder)), "the folder cannot be moved aside");
            require(move(_next, _folder), "the folder cannot be put in its place");
        }
        ::fsync(_parent.get());
    }

private:
    /// Gives `to` all that only `from` has. A second name for a file takes neither time nor room.
    static void carryOver(const fs::path& from, const fs::path& to) {
        for (const auto& entry : fs::directory_iterator(from)) {
            const auto target = to / entry.path().filename();
            if (fs::is_directory(entry.symlink_status())) {
                if (!fs::exists(target)) fs::create_directory(target);
                if (fs::is_directory(target)) carryOver(entry.path(), target);
            } else if (!fs::exists(target) && ::link(entry.path().c_str(), target.c_str()) != 0) {
                fs::copy_file(entry.path(), target);
            }
        }
    }

    fs::path _folder;
    fs::path _next;
    Descriptor _parent;
};

/// Unpacks one archive on a thread of its own.
class Unpacking : public Task {
public:
    Unpacking(const String& file, const String& folder, JobProgress progress, std::function<void(bool)> done)
        : Task(std::move(progress)),
          _name(file),
          _file(files().fullWritablePath(file)),
          _folder(files().fullWritablePath(folder)),
          _files(files()),
          _done(std::move(done)),
          _thread([this](const std::stop_token& stop) { work(stop); }) {}

    void poll() override {
        const bool finished = _finished;
        const Int64 unpacked = _unpacked;
        reportProgress(unpacked, _total);
        if (!finished) return;
        if (_error) logLine("Cannot unpack " + _name + ": " + *_error);
        files().purgeCache();
        finish(_done, !_error);
    }

    bool underWay() override { return !_finished; }

    bool hasSettled() override {
        _thread.request_stop();
        return _finished;
    }

private:
    void work(const std::stop_token& stop) {
        try {
            require(_file && _folder, "it is not below the writable path");
            unpack(stop);
        } catch (const std::exception& error) {
            _error = error.what();
        }
        _finished = true;
    }

    void unpack(const std::stop_token& stop) {
        const Utf8Names names;
        Int64 written = 0;
        const auto mayWrite = [&](Int64 bytes) {
            require(!stop.stop_requested(), "nobody waits for it any more");
            written += bytes;
            require(bytes <= _files.roomForDownload(written), TOO_LARGE);
        };
        NextFolder next((fs::path(*_folder) / "").parent_path());
        Int64 size = 0;
        for (ZipReader reader(*_file); reader.next(); ++_total) size += reader.size();
        require(size <= _files.roomForDownload(size), TOO_LARGE);
        for (ZipReader reader(*_file); reader.next(); ++_unpacked) reader.extractTo(next.path(), mayWrite);
        mayWrite(0);
        next.swapIn();
    }

    String _name;
    std::optional<String> _file;
    std::optional<String> _folder;
    const Files& _files;
    std::function<void(bool)> _done;
    std::optional<String> _error;  // the thread's until it has finished
    std::atomic<Int64> _total = 0;
    std::atomic<Int64> _unpacked = 0;
    std::atomic<bool> _finished = false;
    std::jthread _thread;
};

}  // namespace

void finishUnzip(const String& folder) {
    const Descriptor parent = openFolder(fs::path(folder).parent_path());
    const bool inUse = ::flock(parent.get(), LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    if (!inUse) tidyUp(folder);
}

Job unzip(const String& file, const String& folder, JobProgress progress, std::function<void(bool ok)> done) {
    return jobs().start(std::make_shared<Unpacking>(file, folder, std::move(progress), std::move(done)));
}

}  // namespace ovri
