#pragma once

#include <string_view>

#include "engine/ui/UIMesh.h"

// Colours that the engine's code uses. The colours of the game's own look are in assets/theme.
namespace engine::palette {

// ---- backgrounds
inline constexpr Color32 Table{0x2A, 0x26, 0x24};  // the screen's background
inline constexpr Color32 Inset{0x16, 0x22, 0x3A};  // plain areas in UI without a template file

// ---- texts
inline constexpr Color32 Chalk{0xFF, 0xF9, 0xEE};
inline constexpr Color32 FadedChalk{0xB4, 0xC8, 0xE2};  // less important texts

// Computes a colour from a name, for example for the tile of a missing picture. Texts in Chalk are readable
// on all these colours.
Color32 ColorOfName(std::string_view name);
// Makes the colour darker, or lighter if `brightness` is above 1.
Color32 Shade(Color32 color, float brightness);

}  // namespace engine::palette
