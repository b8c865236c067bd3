#pragma once

#include <string_view>

#include "engine/ui/UIMesh.h"

// The few colours that code needs by itself; all others stand in assets/theme.
namespace engine::palette {

// ---- grounds
inline constexpr Color32 Table{0x2A, 0x26, 0x24};  // behind everything
inline constexpr Color32 Inset{0x16, 0x22, 0x3A};  // a plain area in a default tree

// ---- texts
inline constexpr Color32 Chalk{0xFF, 0xF9, 0xEE};
inline constexpr Color32 FadedChalk{0xB4, 0xC8, 0xE2};  // hints, and what matters less

// The colour that always belongs to a name. It tells tiles that stand for pictures apart; chalk can be read
// on all of them.
Color32 ColorOfName(std::string_view name);
// The colour made darker, or lighter if `brightness` is above 1.
Color32 Shade(Color32 color, float brightness);

}  // namespace engine::palette
