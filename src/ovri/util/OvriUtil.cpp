/*
 * Collects helpers for paths, distances, animation files and starting movies. The movie helpers
 * add the new node to the parent and start it at once. Paths and existence checks share one
 * layout, in which a folder and the file in it have the same name.
 */
#include "ovri/util/OvriUtil.h"

#include <cctype>

#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"

namespace ovri::OvriUtil {
namespace {

bool dataFileExists(std::string_view root, std::string_view name, Name form) {
    // A full name only gets its ending; otherwise "hero" under "spine/" is looked up as
    // "spine/hero/hero.json".
    return files().exists(form == Name::Full ? join(name, ".json") : join(root, name, "/", name, ".json"));
}

String hexadecimal(UInt64 number) {
    // Recursion writes the higher digits first: 47 gives "2", then "F". There are no leading
    // zeros, and 0 gives "0".
    return (number < 16 ? "" : hexadecimal(number / 16)) + "0123456789ABCDEF"[number % 16];
}

}  // namespace

std::string_view getFileName(std::string_view path) {
    const auto separator = path.find_last_of("/\\");
    // The result points into the given path. A path that ends in a separator has an empty file
    // name.
    return separator == path.npos ? path : path.substr(separator + 1);
}

std::string_view getPathExceptFileName(std::string_view path) {
    // Keeps the last separator, so "a/b.png" gives "a/" and the two parts joined make the path
    // again.
    return path.substr(0, path.size() - getFileName(path).size());
}

String joinString(std::span<const String> texts, std::string_view delimiter) {
    String joined;
    // Empty texts keep their delimiters: "a", "" and "b" with "," give "a,,b".
    for (const String& text : texts) joined.append(&text == texts.data() ? "" : delimiter).append(text);
    return joined;
}

double calcuDistance(Point a, Point b) {
    return (a - b).length();
}

double calcuDistance2X(Point a, Point b) {
    const Point way = a - b;
    // Spares the square root, so compare it with a squared limit: 3 across and 4 up give 25, not
    // 5.
    return way.x * way.x + way.y * way.y;
}

String getAnimationPath(UInt64 movieId) {
    const String id = hexadecimal(movieId);
    return join("animation/", id, "/", id, DEFAULT_ENTRY);
}

bool isAnimationExist(std::string_view name, Name form) {
    return dataFileExists("animation/", name, form);
}

bool isSpineExist(std::string_view name, Name form) {
    return dataFileExists("spine/", name, form);
}

Ref<SimpleMovie> playMovie(Borrowed<Node> parent, const SimpleMovie::Options& options) {
    auto movie = put<SimpleMovie>(parent, options);
    movie->play();
    return movie;
}

Ref<SpineMovie> playSpine(Borrowed<Node> parent, const SpineMovie::Options& options) {
    auto skeleton = put<SpineMovie>(parent, options);
    skeleton->playAction(0, "stand", Play::Loop);
    return skeleton;
}

void genSetterGetter(std::span<const String> fields, std::string_view className) {
    String text = "\n\n\n";
    for (const String& field : fields) {
        String name = field;
        // toupper is undefined for negative values, which a plain char may hold, hence the cast.
        // The field "level" gives setLevel and _level.
        if (!name.empty()) name[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[0])));
        text +=
            join("/// 设置", field, "\nvoid ", className, "::set", name, "(auto value) { _", field, " = value; }\n");
        text += join("/// 获取", field, "\nauto ", className, "::get", name, "() const { return _", field, "; }\n\n");
    }
    logLine("[generateSetterGetter] " + text);
}

}  // namespace ovri::OvriUtil
