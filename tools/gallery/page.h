#pragma once

namespace ovri {

inline constexpr double GALLERY_WIDTH = 640;
/// Of a screen that shows all exhibits at once.
double galleryHeight();

/// Fills the screen of a client whose services and pictures are loaded.
void showGallery();

}  // namespace ovri
