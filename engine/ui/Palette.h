#pragma once

#include "engine/ui/UIMesh.h"

// The colours of everything that has no artwork: a board game on a wooden table. Each text colour can be read
// on its ground (a contrast of 4.5 at least).
namespace engine::palette {

// ---- grounds
inline constexpr Color32 Table{0x3B, 0x33, 0x30};  // behind everything
inline constexpr Color32 Panel{0xF6, 0xEF, 0xE0};  // windows and cards
inline constexpr Color32 Inset{0xE6, 0xDB, 0xC5};  // lists and fields in them
inline constexpr Color32 Edge{0xC9, 0xB8, 0x9A};   // thin lines around them

// ---- texts
inline constexpr Color32 Ink{0x33, 0x2B, 0x28};       // on panels
inline constexpr Color32 FadedInk{0x6B, 0x5D, 0x52};  // hints, less important
inline constexpr Color32 Chalk{0xFF, 0xF9, 0xEE};     // on the table and on buttons

// ---- controls
inline constexpr Color32 Button{0x2F, 0x7D, 0x5B};
inline constexpr Color32 Danger{0xB2, 0x3A, 0x3A};
inline constexpr Color32 Bar{0xD9, 0x8E, 0x1F};
inline constexpr Color32 Disabled{0x8C, 0x82, 0x78};

// The colour that a name always has: tiles of pictures without a file are told apart by it. Chalk can be read
// on all of them.
Color32 ColorOfName(std::string_view name);

}  // namespace engine::palette
