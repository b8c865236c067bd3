#pragma once

#include <string>
#include <string_view>

#include "engine/ui/UIMesh.h"

// Shapes in place of artwork. They are meshes of the UI's own shapes; sizes are units of the canvas, of which
// each has `scale` pixels.
namespace engine {

struct Look;

// Turns a name from the code or of a file into words: "gui/icons/ico_gold_coin" into "Gold coin",
// "claimRewardButton" into "Claim reward".
std::string WordsOf(std::string_view name);

void AddLook(UIMesh& mesh, const Look& look, const Rect& place, float scale);
// Stands for a sprite that nobody has given a look or an icon: a tile in a colour of its own, with its name.
void AddToken(UIMesh& mesh, std::string_view sprite, const Rect& place, float scale);

}  // namespace engine
