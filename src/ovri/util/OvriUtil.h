#pragma once

#include <span>

#include "ovri/movie/SimpleMovie.h"
#include "ovri/movie/SpineMovie.h"

/// Paths, the short ways to movies and skeletons, and a few conveniences.
namespace ovri::OvriUtil {

inline constexpr int USELESS_NUMBER = 2'000'000'000;

/// Both "/" and "\" separate. The folder keeps its last separator.
std::string_view getFileName(std::string_view path);
std::string_view getPathExceptFileName(std::string_view path);
String joinString(std::span<const String> texts, std::string_view delimiter);

double calcuDistance(Point a, Point b);
/// Its square.
double calcuDistance2X(Point a, Point b);

/// What follows a movie's id in the name of the entry that every movie has.
inline constexpr std::string_view DEFAULT_ENTRY = "_2_1";

/// A short name stands for a folder and the files of the same name in it.
enum class Name { Short, Full };

/// "animation/FF/FF_2_1" for 255.
String getAnimationPath(UInt64 movieId);
bool isAnimationExist(std::string_view name, Name form = Name::Short);
bool isSpineExist(std::string_view name, Name form = Name::Short);

///     playMovie(icon, {.data = {.movieName = getAnimationPath(id)}, .y = 20});
Ref<SimpleMovie> playMovie(Borrowed<Node> parent, const SimpleMovie::Options& options);
/// The skeleton begins by standing.
Ref<SpineMovie> playSpine(Borrowed<Node> parent, const SpineMovie::Options& options);

/// For developers: logs a setter and a getter for each field, ready to be pasted.
void genSetterGetter(std::span<const String> fields, std::string_view className);

}  // namespace ovri::OvriUtil
