#pragma once

#include <string_view>

#include "engine/ui/UIMesh.h"

// Colours that the engine's code uses. The colours of the game's own look are in assets/theme.
namespace engine::palette {

// ---- backgrounds
inline constexpr Color32 Table{0x2A, 0x26, 0x24};  // the screen's background
inline constexpr Color32 Inset{0x16, 0x22, 0x3A};  // plain areas in UI that has no template file

// ---- texts
inline constexpr Color32 Chalk{0xFF, 0xF9, 0xEE};
inline constexpr Color32 FadedChalk{0xB4, 0xC8, 0xE2};  // less important texts

// Picks a colour for a thing with this name, such as the tile for a missing picture. The same name always
// gives the same colour. Texts in Chalk are readable on all these colours.
Color32 ColorOfName(std::string_view name);
// Makes the colour darker if `brightness` is below 1, and lighter if it is above.
Color32 Shade(Color32 color, float brightness);

}  // namespace engine::palette
