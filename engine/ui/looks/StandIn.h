#pragma once

#include <string>

#include "engine/ui/UIMesh.h"

// The stand-in that is drawn for a sprite without a picture: its look from the theme, or else its icon, or
// else a tile with its name.
namespace engine {

class Material;
class Sprite;

// Whether there is a look or an icon for the sprite.
bool HasStandIn(const std::string& sprite);

// Fills `out` with the stand-in, in the place where `mesh` would show the sprite or a part of it. If the
// material has an "_Outline", the mesh's colour applies to an outline around the icon, not to the icon
// itself. Returns the number of the outline's vertices, which come first.
size_t MakeStandIn(UIMesh& out, const UIMesh& mesh, const Sprite& sprite, const Material* material,
                   float scale);

}  // namespace engine
