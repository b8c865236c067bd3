#pragma once

#include <string>

#include "engine/ui/UIMesh.h"

// Draws something else for a sprite that has no picture: the look that assets/theme defines for the sprite,
// or else an icon (Icons.h), or else a tile with the sprite's name.
namespace engine {

class Material;
class Sprite;

// Whether there is a look or an icon for the sprite. If not, MakeStandIn draws a tile.
bool HasStandIn(const std::string& sprite);

// `mesh` shows a sprite that has no picture, or a part of such a sprite. Fills `out` with the look, icon or
// tile that is drawn instead, in the same place. `scale` is the number of pixels per unit of the mesh. If the
// material sets an "_Outline", an icon keeps its own colours and gets an outline in the mesh's colour.
// Returns how many vertices at the beginning of `out` belong to this outline; 0 if there is none.
size_t MakeStandIn(UIMesh& out, const UIMesh& mesh, const Sprite& sprite, const Material* material,
                   float scale);

}  // namespace engine
