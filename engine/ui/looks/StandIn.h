#pragma once

#include <string>

#include "engine/ui/UIMesh.h"

// What is drawn for a sprite without a picture: the look that assets/theme defines for it, or else an icon
// (Icons.h), or else a tile with its name.
namespace engine {

class Material;
class Sprite;

// Whether there is a look or an icon for the sprite. If not, MakeStandIn draws a tile.
bool HasStandIn(const std::string& sprite);

// `mesh` shows a sprite without a picture, or a part of it. Fills `out` with the look, icon or tile that is
// drawn instead. `scale` is the number of pixels per unit of the mesh. If the material sets an "_Outline", an
// icon keeps its colours and gets an outline in the mesh's colour. Returns the number of the outline's
// vertices, which come first.
size_t MakeStandIn(UIMesh& out, const UIMesh& mesh, const Sprite& sprite, const Material* material,
                   float scale);

}  // namespace engine
