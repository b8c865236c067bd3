#pragma once

#include <string>
#include <string_view>

#include "engine/ui/UIMesh.h"

// These functions draw stand-ins for missing artwork. Sizes are in units of the canvas; a unit has `scale`
// pixels.
namespace engine {

struct Look;

// Turns the name of a file or a variable into words: "gui/icons/ico_gold_coin" into "Gold coin",
// "claimRewardButton" into "Claim reward".
std::string WordsOf(std::string_view name);

void AddLook(UIMesh& mesh, const Look& look, const Rect& place, float scale);
// Adds a tile for a sprite without a picture, look or icon. The tile shows the sprite's name, which also
// determines its colour.
void AddToken(UIMesh& mesh, std::string_view sprite, const Rect& place, float scale);

}  // namespace engine
