#pragma once

#include <string_view>

#include "engine/ui/UIMesh.h"

// The colours of everything that has no artwork: a board game, wooden boards on a dark table. All grounds are
// dark, for texts are light. Both chalk and white can be read on every one of them.
namespace engine::palette {

// ---- grounds
inline constexpr Color32 Table{0x2A, 0x26, 0x24};  // behind everything
inline constexpr Color32 Panel{0x4A, 0x3A, 0x31};  // windows and cards
inline constexpr Color32 Inset{0x35, 0x2A, 0x25};  // lists, fields and groups in them

// ---- texts
inline constexpr Color32 Chalk{0xFF, 0xF9, 0xEE};
inline constexpr Color32 FadedChalk{0xCD, 0xBD, 0xAC};  // hints, and what matters less

// ---- controls
inline constexpr Color32 Button{0x2E, 0x7D, 0x5A};
inline constexpr Color32 Bar{0xB8, 0x72, 0x1B};

// The colour that a name always has. Tiles that stand for pictures are told apart by it; chalk can be read on
// all of them.
Color32 ColorOfName(std::string_view name);
// Nearer to black or, above 1, to white.
Color32 Shade(Color32 color, float brightness);

}  // namespace engine::palette
