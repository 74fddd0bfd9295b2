#pragma once

#include <functional>
#include <string>

#include "kit/kit.h"
#include "render/picture.h"
#include "render/scene.h"
#include "render/view.h"

namespace ovri::art {

/// Renders each picture into the cache unless it is there already, and prints "NAME FILE" for it. The file is named by
/// a digest of what the picture shows, so an edit renders only the pictures that it changes.
class Studio {
public:
    /// `folder` belongs to this version of the renderer. With prefixes, only names that begin with one are made.
    Studio(std::string folder, int scale, std::vector<std::string> prefixes);

    bool wants(std::string_view name) const;
    void shoot(const std::string& name, const Scene& scene, const View& view) const;
    void shoot(const std::string& name, Model model, const Pose& pose, const View& view) const;
    /// A piece of ground that fades into whatever lies under it. `solidity` is 0 to 1, by the point on the ground; what
    /// stands there stays whole. The view must give the size.
    void cutOut(const std::string& name, const Scene& scene, const View& view,
                const std::function<float(Point)>& solidity) const;
    /// NAME_1.png and so on: the pose through its moments.
    void film(const std::string& name, int frames, Model model, Pose pose, const View& view) const;

private:
    Picture rendered(const Scene& scene, View view) const;
    void deliver(const std::string& name, const std::string& digest, const std::function<Picture()>& make) const;

    std::string _folder;
    int _scale;
    std::vector<std::string> _prefixes;
    mutable int _rendered = 0;
};

}  // namespace ovri::art
