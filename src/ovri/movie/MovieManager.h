#pragma once

#include <deque>
#include <map>

#include "engine/load.h"
#include "ovri/core/Service.h"
#include "ovri/movie/MovieData.h"

namespace ovri {

/// The parts of a movie's name, such as "animation/FF/FF_2_1".
struct MovieName {
    explicit MovieName(std::string_view name);

    String folder;  // "animation/FF/"
    String entry;   // "FF_2_1"
    String id;      // "FF"

    String configFile() const { return folder + id + ".json"; }
};

struct MovieState {
    using Entries = std::map<String, MovieCfg>;

    std::map<String, Entries> configurations;  // by movie id
    std::deque<String> queue;
    std::map<String, std::map<String, Loaded>> pending;  // by movie name, then by the requester's id
    bool loading = false;
};

/// Knows the configurations of the frame movies, and has their sheets loaded, one after the other.
class MovieManager : public WithState<MovieState> {
public:
    enum class Turn { Last, Next };

    /// `done` hears once, also when the sheet cannot be had, and perhaps inside this call.
    void requestMovie(std::string_view movieName, Owner& requester, Loaded done, Turn turn = Turn::Last);
    /// The load goes on without it.
    void unRequest(const String& movieName, const Owner& requester);

    /// Empty when the file or its entry is missing. A file is read once.
    const MovieCfg* getAndLoadPlayCfg(std::string_view movieName);
    /// The name under which the TextureManager knows the entry's sheet; empty without an entry.
    String sheetOf(std::string_view movieName);

private:
    void loadNext();
    void complete(const String& movieName, bool ok);
};

}  // namespace ovri
