#include <gmock/gmock.h>

#include <cmath>

#include "engine/json.h"
#include "ovri/net/ByteBuffer.h"
#include "ovri/net/Proto/Database.h"
#include "ovri/net/Proto/General.h"
#include "ovri/net/Proto/PlayerData.h"
#include "ovri/net/Proto/ServerRecords.h"

namespace ovri {
namespace {

using namespace std::string_literals;

String encoded(const auto& value) {
    ByteBuffer buffer;
    EXPECT_TRUE(buffer.write(value));
    return buffer.getPack();
}

String bytesOf(double number) {
    return String(reinterpret_cast<const char*>(&number), sizeof number);
}

TEST(Wire, ValuesTravelAsTheServersExpect) {
    const std::pair<String, String> cases[] = {
        {encoded(Int16{-1}), "FF FF "},
        {encoded(Int64{1}), "00 00 00 00 00 00 F0 3F "},
        {encoded("abc"s), "03 00 61 62 63 "},
        {encoded(std::vector<UInt32>{1, 0xFFFFFFFF}), "02 00 01 00 00 00 FF FF FF FF "},
        {encoded(std::vector<String>{"", "a"}), "02 00 00 00 01 00 61 "},
        {encoded(AttrCalc{}), ""},
        {encoded(GeneralInfoRsp{{{.id = 1, .lv = 2, .qual = 3, .status = 4, .skill = {{5, 6}}}}}),
         "01 00 01 00 00 00 02 00 03 00 04 00 00 00 01 00 05 00 00 00 06 00 "},
    };
    for (const auto& [bytes, hex] : cases) EXPECT_EQ(bin2hex(bytes), hex);
}

TEST(Wire, TheLargeRecordsHaveTheirKnownSizes) {
    EXPECT_EQ(encoded(PlayerData{}).size(), 674u);
    EXPECT_EQ(encoded(PlayerAttr{}).size(), 698u);
    EXPECT_EQ(encoded(DbPlayerBase{}).size(), 234u);
    EXPECT_EQ(encoded(DbCityWar{}).size(), 122u);
}

TEST(Wire, MissileProtectionTravelsTwiceAndTheSecondCounts) {
    String bytes = encoded(PlayerData{.daoDanCheFangYu = 7, .daoDanCheBaoLie = 8});
    const std::size_t first = bytes.find("\7\0\0\0\7\0\0\0\10"s);
    ASSERT_NE(first, String::npos);
    bytes[first] = 5;
    bytes[first + 4] = 9;
    const PlayerData record = *ByteBuffer(bytes).read<PlayerData>();
    EXPECT_EQ(record.daoDanCheFangYu, 9);
    EXPECT_EQ(record.daoDanCheBaoLie, 8);
    EXPECT_THAT(toJson(record), testing::HasSubstr(R"("daoDanCheCiChuan":0,"daoDanCheFangYu":9,"daoDanCheBaoLie")"));
}

TEST(Wire, DoublesBecomeTheNearestIntegerThatFits) {
    constexpr Int64 EXACT = Int64{1} << 53;
    EXPECT_EQ(ByteBuffer(encoded(EXACT - 1)).readInt64(), EXACT - 1);
    EXPECT_EQ(ByteBuffer(encoded(EXACT + 1)).readInt64(), EXACT);
    EXPECT_EQ(ByteBuffer(encoded(INT64_MAX)).readInt64(), INT64_MAX);
    EXPECT_EQ(ByteBuffer(bytesOf(-INFINITY)).readInt64(), INT64_MIN);
    EXPECT_EQ(ByteBuffer(bytesOf(1e300)).readUInt64(), UINT64_MAX);
    EXPECT_EQ(ByteBuffer(bytesOf(-5)).readUInt64(), 0u);
    EXPECT_EQ(ByteBuffer(bytesOf(NAN)).readInt64(), std::nullopt);
}

TEST(Wire, WhatIsTooLongForItsCountIsRefusedWhole) {
    ByteBuffer buffer;
    EXPECT_FALSE(buffer.writeStrList({"a", String(65536, 'x')}));
    EXPECT_FALSE(buffer.writeInt8List(std::vector<Int16>(65536)));
    EXPECT_EQ(buffer.getWriterIndex(), 0u);
    EXPECT_TRUE(buffer.writeString(String(65535, 'x')));
    EXPECT_EQ(buffer.readString().size(), 65535u);
}

TEST(Wire, ACountThatTheBytesCannotFillAllocatesNothing) {
    const String body = "\xff\xff" + String(60'000, '\0');
    LoadAllAccountRsp message;
    wire::Reader reader(body);
    reader.get(message);
    EXPECT_TRUE(reader.failed());
    EXPECT_EQ(message.infoList.capacity(), 0u);
}

TEST(ByteBuffer, EightBitValuesAreNotNarrowed) {
    ByteBuffer buffer("\0\x80\0\x80"s);
    EXPECT_EQ(buffer.readInt8(), -32768);
    EXPECT_EQ(buffer.readUInt8(), 32768);
    EXPECT_FALSE(buffer.fellShort());
}

TEST(ByteBuffer, ReadsBeyondTheEndFallShortAndMoveOn) {
    ByteBuffer buffer("\12\0abc"s);
    EXPECT_EQ(buffer.readString(), "abc");
    EXPECT_TRUE(buffer.fellShort());
    EXPECT_EQ(buffer.getReaderIndex(), buffer.getWriterIndex() + 7);
    EXPECT_EQ(buffer.getUInt32(), std::nullopt);
    EXPECT_EQ(buffer.readInt32(), std::nullopt);
    EXPECT_EQ(buffer.getReaderIndex(), buffer.getWriterIndex() + 11);
    EXPECT_EQ(buffer.getLeftBuff(), std::nullopt);
    EXPECT_EQ(buffer.getReaderIndex() + buffer.getWriterIndex(), 0u);
}

}  // namespace
}  // namespace ovri
