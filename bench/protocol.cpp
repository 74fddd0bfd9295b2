// The wire codec against protobuf, on one message of 1000 records. Each round starts from nothing, as each message
// does in the client: a new buffer to encode into, a new message to decode into.

#include <benchmark/benchmark.h>
#include <protocol.pb.h>

#include "ovri/net/ByteBuffer.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {
namespace {

// Times encoding and decoding of the same records by the wire codec and by protobuf. ours() makes
// the content and theirs() copies it field by field, so both sides carry equal values. The
// messages to encode, and the bytes to decode, are prepared before the timed loops.
constexpr int RECORDS = 1000;
constexpr int MAX_PAIRS = 8;
constexpr Int64 FIRST_ROLE_ID = 1'000'000'000'000;

// A field added here must also be copied in theirs() and exist in compared::Entry, or the two
// codecs no longer do the same work.
struct Entry {
    Int64 id = 0;
    String name;
    UInt16 level = 0;
    std::vector<KeyInt32> pairs;
    FIELDS(id, name, level, pairs)
};

struct Entries {
    std::vector<Entry> entries;
    FIELDS(entries)
};

Entries ours() {
    Entries message;
    for (int i = 0; i < RECORDS; ++i) {
        Entry entry{FIRST_ROLE_ID + i, "指挥官" + std::to_string(i), static_cast<UInt16>(1 + i % 80)};
        // Gives 1 to 8 pairs in turn: record 0 has one, record 7 eight, record 8 one again. That
        // makes 4,500 pairs in all.
        for (int pair = 0; pair <= i % MAX_PAIRS; ++pair) entry.pairs.push_back({24'000'001 + pair, i * pair});
        message.entries.push_back(entry);
    }
    return message;
}

compared::Entries theirs() {
    compared::Entries message;
    // The loop binds to a member of the temporary that ours() returns, which keeps the whole
    // message alive until the loop ends.
    for (const Entry& entry : ours().entries) {
        compared::Entry& copy = *message.add_entries();
        copy.set_id(entry.id);
        copy.set_name(entry.name);
        copy.set_level(entry.level);
        for (const KeyInt32& pair : entry.pairs) {
            compared::Pair& pairCopy = *copy.add_pairs();
            pairCopy.set_key(pair.key);
            pairCopy.set_value(pair.value);
        }
    }
    return message;
}

void encodeWire(benchmark::State& state) {
    const Entries message = ours();
    for (auto _ : state) {
        ByteBuffer buffer;
        buffer.write(message);
        // Lets the address of the bytes escape; the clobber after it then forces the compiler to
        // really write them.
        benchmark::DoNotOptimize(buffer.getPack().data());
        benchmark::ClobberMemory();
    }
}

void encodeProtobuf(benchmark::State& state) {
    const compared::Entries message = theirs();
    for (auto _ : state) benchmark::DoNotOptimize(message.SerializeAsString());
}

void decodeWire(benchmark::State& state) {
    ByteBuffer buffer;
    buffer.write(ours());
    for (auto _ : state) {
        Entries message;
        // A new reader each round, so that decoding starts again at the first byte of the one
        // shared buffer.
        wire::Reader reader(buffer.getPack());
        reader.get(message);
        // A decoder that gave up early would look fast, so a failure is reported as an error.
        if (reader.failed()) state.SkipWithError("not decoded");
        benchmark::DoNotOptimize(message);
    }
}

void decodeProtobuf(benchmark::State& state) {
    const String bytes = theirs().SerializeAsString();
    for (auto _ : state) {
        compared::Entries message;
        if (!message.ParseFromString(bytes)) state.SkipWithError("not decoded");
        benchmark::DoNotOptimize(message);
    }
}

BENCHMARK(encodeWire);
BENCHMARK(encodeProtobuf);
BENCHMARK(decodeWire);
BENCHMARK(decodeProtobuf);

}  // namespace
}  // namespace ovri
