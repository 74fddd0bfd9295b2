#include "standin/zip.h"

#include <sys/stat.h>

namespace ovri {

namespace {

constexpr UInt32 ENTRY_MARK = 0x04034b50;
constexpr UInt32 LISTING_MARK = 0x02014b50;
constexpr UInt32 END_MARK = 0x06054b50;
constexpr UInt16 VERSION = 20;
constexpr UInt16 MADE_ON_UNIX = 3 << 8;
constexpr UInt16 UTF8_NAMES = 1 << 11;
constexpr UInt16 STORED = 0;
constexpr UInt32 FIRST_DAY = 0x00210000;  // 1 January 1980, midnight
constexpr UInt32 CRC_POLYNOMIAL = 0xedb88320;

template <class Number>
String bytesOf(UInt64 value) {
    String bytes;
    for (std::size_t i = 0; i < sizeof(Number); ++i) bytes += static_cast<char>(value >> (8 * i));
    return bytes;
}

String zeros(std::size_t count) {
    return String(count, '\0');
}

UInt32 crc32(const String& bytes) {
    UInt32 crc = ~0U;
    for (const unsigned char byte : bytes) {
        crc ^= byte;
        for (int bit = 0; bit < 8; ++bit) crc = (crc >> 1) ^ (crc & 1 ? CRC_POLYNOMIAL : 0);
    }
    return ~crc;
}

/// The fields that stand both before an entry and in the listing.
String describe(const ZipEntry& entry) {
    const auto size = bytesOf<UInt32>(entry.bytes.size());
    return bytesOf<UInt16>(VERSION) + bytesOf<UInt16>(UTF8_NAMES) + bytesOf<UInt16>(STORED) +
           bytesOf<UInt32>(FIRST_DAY) + bytesOf<UInt32>(crc32(entry.bytes)) + size + size +
           bytesOf<UInt16>(entry.name.size()) + zeros(2);
}

}  // namespace

String zipArchive(const std::vector<ZipEntry>& entries) {
    String content;
    String listing;
    for (const auto& entry : entries) {
        const auto description = describe(entry);
        const UInt32 mode = (entry.isLink ? S_IFLNK : S_IFREG) | S_IRUSR | S_IWUSR;
        listing += bytesOf<UInt32>(LISTING_MARK) + bytesOf<UInt16>(MADE_ON_UNIX | VERSION) + description + zeros(6) +
                   bytesOf<UInt32>(mode << 16) + bytesOf<UInt32>(content.size()) + entry.name;
        content += bytesOf<UInt32>(ENTRY_MARK) + description + entry.name + entry.bytes;
    }
    const auto count = bytesOf<UInt16>(entries.size());
    return content + listing + bytesOf<UInt32>(END_MARK) + zeros(4) + count + count + bytesOf<UInt32>(listing.size()) +
           bytesOf<UInt32>(content.size()) + zeros(2);
}

}  // namespace ovri
