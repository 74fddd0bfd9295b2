// The palette. Cream walls and red roofs for command, steel blue for factories, olive for troops, blue for the player,
// yellow for machines and marks.
#pragma once

#include "render/material.h"

namespace ovri::art {

inline const Material CONCRETE{.colour = rgb(0xb5ab96), .pattern = Pattern::SLABS, .size = 17, .wear = .3f};
inline const Material WALL{.colour = rgb(0xd8c7a0), .wear = .35f, .dirt = .9f};
inline const Material BRICK{.colour = rgb(0xa8573a), .pattern = Pattern::BRICKS, .size = 6, .wear = .3f};
inline const Material ROOF{.colour = rgb(0xa85a3c), .pattern = Pattern::TILES, .size = 6, .wear = .4f};
inline const Material SHEET{.colour = rgb(0x7f97a3), .pattern = Pattern::RIBS, .size = 4, .gloss = .25f};
inline const Material STEEL{
    .colour = rgb(0x8d9499), .pattern = Pattern::PANELS, .size = 12, .gloss = .35f, .wear = .7f};
inline const Material IRON{.colour = rgb(0x4c5358), .gloss = .35f, .wear = .8f};
inline const Material DARK{.colour = rgb(0x24272b), .gloss = .2f, .wear = .4f};
inline const Material ARMY{.colour = rgb(0x59642f), .pattern = Pattern::PANELS, .size = 14, .gloss = .2f, .wear = .8f};
inline const Material COAT{
    .colour = rgb(0x5c6a34), .pattern = Pattern::CAMO, .size = 12, .second = rgb(0x8f7c4a), .gloss = .15f, .wear = .8f};
inline const Material WOOD{.colour = rgb(0x9a6b3c), .pattern = Pattern::PLANKS, .size = 3, .wear = .5f};
inline const Material CANVAS{.colour = rgb(0x8a8350), .gloss = 0, .wear = .3f};
inline const Material BAG{.colour = rgb(0xb59c6b), .gloss = 0, .wear = .4f};
inline const Material RUBBER{.colour = rgb(0x2b2a2a), .gloss = .05f, .wear = .5f};
inline const Material TRACKS{
    .colour = rgb(0x4a4743), .pattern = Pattern::TRACK, .size = 3.2f, .gloss = .2f, .wear = .6f};
inline const Material PANE{
    .colour = rgb(0x2f5f7a), .pattern = Pattern::GLASS, .size = 7, .gloss = .9f, .wear = 0, .dirt = 0};
inline const Material BLUE{.colour = rgb(0x2a5f8f), .gloss = .25f, .wear = .5f};
inline const Material LAMP{.colour = rgb(0xffd98a), .wear = 0, .dirt = 0, .glow = 1.6f};
inline const Material RED{.colour = rgb(0xc0392b), .gloss = .25f, .wear = .5f};
inline const Material YELLOW{.colour = rgb(0xe8b02e), .gloss = .2f, .wear = .6f};
inline const Material WHITE{.colour = rgb(0xe9e4d6), .gloss = .2f, .wear = .3f};
inline const Material STRIPES{
    .colour = rgb(0xe8b02e), .pattern = Pattern::HAZARD, .size = 8, .second = rgb(0x26262a), .wear = .4f};
inline const Material EARTH{.colour = rgb(0x9a7448), .pattern = Pattern::STONE, .size = 14, .gloss = 0, .wear = .2f};
inline const Material CLIFF{.colour = rgb(0xa08e78), .pattern = Pattern::STONE, .size = 9, .gloss = .05f, .wear = .5f};
inline const Material LEAF{.colour = rgb(0x3f7a2a),
                           .pattern = Pattern::LEAVES,
                           .size = 9,
                           .second = rgb(0x86ad3a),
                           .gloss = .1f,
                           .wear = .1f,
                           .dirt = .2f};
inline const Material NAVY{.colour = rgb(0x8796a0), .pattern = Pattern::PANELS, .size = 16, .gloss = .3f, .wear = .6f};
inline const Material GOLD{.colour = rgb(0xe3ac32), .gloss = .6f, .wear = .3f, .dirt = .1f};
inline const Material SNOW{.colour = rgb(0xdde6ee), .gloss = 0, .wear = 0, .dirt = 0};
inline const Material FOAM{.colour = rgb(0xe8f4f2), .wear = 0, .dirt = 0, .veil = .5f};
inline const Material WHIRL{.colour = rgb(0xc4c9c2), .wear = 0, .dirt = 0, .veil = .89f};

}  // namespace ovri::art
