#pragma once

#include <string_view>

#include "engine/ui/UIMesh.h"

// Colours that code uses by name; those of the UI's looks are defined in assets/theme.
namespace engine::palette {

// ---- backgrounds
inline constexpr Color32 Table{0x2A, 0x26, 0x24};  // behind everything
inline constexpr Color32 Inset{0x16, 0x22, 0x3A};  // a plain area in a default tree

// ---- texts
inline constexpr Color32 Chalk{0xFF, 0xF9, 0xEE};
inline constexpr Color32 FadedChalk{0xB4, 0xC8, 0xE2};  // hints, and what matters less

// Computes a colour from a name, always the same for the same name. These colours distinguish the tiles that
// are drawn for missing pictures. Chalk is readable on all of them.
Color32 ColorOfName(std::string_view name);
// The colour made darker, or lighter if `brightness` is above 1.
Color32 Shade(Color32 color, float brightness);

}  // namespace engine::palette
