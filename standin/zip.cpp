#include "standin/zip.h"

#include <archive.h>
#include <archive_entry.h>

namespace ovri {

String zipArchive(const std::vector<ZipEntry>& entries) {
    const std::unique_ptr<archive, decltype(&archive_write_free)> writer(archive_write_new(), archive_write_free);
    archive_write_set_format_zip(writer.get());
    archive_write_zip_set_compression_store(writer.get());
    archive_write_set_bytes_in_last_block(writer.get(), 1);
    String content;
    const auto append = [](archive*, void* to, const void* bytes, std::size_t size) {
        static_cast<String*>(to)->append(static_cast<const char*>(bytes), size);
        return static_cast<la_ssize_t>(size);
    };
    archive_write_open(writer.get(), &content, nullptr, append, nullptr);
    for (const auto& [name, bytes, isLink] : entries) {
        const std::unique_ptr<archive_entry, decltype(&archive_entry_free)> entry(archive_entry_new(),
                                                                                  archive_entry_free);
        archive_entry_set_pathname(entry.get(), name.c_str());
        archive_entry_set_mode(entry.get(), (isLink ? AE_IFLNK : name.ends_with('/') ? AE_IFDIR : AE_IFREG) | 0600);
        archive_entry_set_size(entry.get(), static_cast<la_int64_t>(bytes.size()));
        if (isLink) archive_entry_set_symlink(entry.get(), bytes.c_str());
        archive_write_header(writer.get(), entry.get());
        if (!isLink) archive_write_data(writer.get(), bytes.data(), bytes.size());
    }
    archive_write_close(writer.get());
    return content;
}

}  // namespace ovri
