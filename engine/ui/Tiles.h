#pragma once

#include <string>
#include <string_view>

#include "engine/ui/UIMesh.h"

// Shapes in place of artwork. They are meshes of the UI's own shapes; sizes are units of the canvas, of which
// each has `scale` pixels.
namespace engine {

// What a name in code or of a file says: "gui/icons/ico_gold_coin" is "Gold coin", "claimRewardButton" is
// "Claim reward".
std::string WordsOf(std::string_view name);

void AddRoundRect(UIMesh& mesh, const Rect& place, float radius, Color32 color, float scale,
                  bool soft = false);

// Stands for a sprite without a picture: what its name says decides whether it is a button, a panel or a
// token. `tint` is the colour of the image that shows it.
void AddTile(UIMesh& mesh, std::string_view sprite, const Rect& place, Color32 tint, float scale);
// The name that a token bears; nothing for all others.
void AddCaption(UIMesh& mesh, std::string_view sprite, const Rect& place, Color32 tint, float scale);

}  // namespace engine
