#pragma once

#include <string_view>

#include "engine/ui/UIMesh.h"

// The colours of everything that has no artwork: a board game on a wooden table. Every text colour can be
// read on its ground.
namespace engine::palette {

// ---- grounds
inline constexpr Color32 Table{0x3A, 0x31, 0x2C};  // behind everything
inline constexpr Color32 Panel{0xF7, 0xF0, 0xE1};  // windows and cards
inline constexpr Color32 Inset{0xE7, 0xDB, 0xC3};  // lists and fields in them

// ---- texts
inline constexpr Color32 Ink{0x35, 0x2B, 0x26};       // on panels
inline constexpr Color32 FadedInk{0x6E, 0x5E, 0x50};  // hints, and what matters less
inline constexpr Color32 Chalk{0xFF, 0xF9, 0xEE};     // on the table, on buttons and tiles

// ---- controls
inline constexpr Color32 Button{0x2C, 0x7A, 0x57};
inline constexpr Color32 Danger{0xB4, 0x3C, 0x36};
inline constexpr Color32 Bar{0xE0, 0x98, 0x2B};

// The colour that a name always has. Tiles that stand for pictures are told apart by it; chalk can be read on
// all of them.
Color32 ColorOfName(std::string_view name);
// Nearer to black or, above 1, to white.
Color32 Shade(Color32 color, float brightness);

}  // namespace engine::palette
