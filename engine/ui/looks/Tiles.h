#pragma once

#include <string>
#include <string_view>

#include "engine/ui/UIMesh.h"

// Adds shapes in place of missing artwork to meshes. Sizes are in units of the canvas; a unit has `scale`
// pixels.
namespace engine {

struct Look;

// Turns a name from the code or of a file into words: "gui/icons/ico_gold_coin" into "Gold coin",
// "claimRewardButton" into "Claim reward".
std::string WordsOf(std::string_view name);

void AddLook(UIMesh& mesh, const Look& look, const Rect& place, float scale);
// Adds a tile for a sprite without look or icon. The tile shows the sprite's name, from which its colour
// follows, too.
void AddToken(UIMesh& mesh, std::string_view sprite, const Rect& place, float scale);

}  // namespace engine
