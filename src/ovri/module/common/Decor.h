#pragma once

#include "engine/picture.h"

namespace ovri {

/// Lays the plate of cells and sections over the lower left `size` of the parent.
Ref<Picture> putPlate(Borrowed<Node> parent, Size size, const String& file = "#common/bg3.png");

/// A node of that size with a mark in each corner; the picture is that of the upper left one.
Ref<Node> createFrame(Size size, const String& corner = "#common/jinGong.png");

/// A backdrop for the centre of the screen that covers all below it, with a title picture and a back button.
Ref<Node> createFullWindow(const String& titleImage = {}, Callback close = {});

/// The badge of a VIP level; empty for level 0.
Ref<Node> createVipNode(int level, double scale = 1);

}  // namespace ovri
