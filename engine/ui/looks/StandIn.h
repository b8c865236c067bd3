#pragma once

#include <string>

#include "engine/ui/UIMesh.h"

// What is drawn for a sprite that has no picture: its look from the theme, or else its icon, or else a token
// with its name.
namespace engine {

class Material;
class Sprite;

// False for sprites that only get a token.
bool HasStandIn(const std::string& sprite);

// Fills `out` with shapes that stand where `mesh` would show the sprite: all of it, a part, or a sector. With
// a material that has an "_Outline" the mesh's colour goes to a line around the icon, not to the icon. Gives
// the number of vertices of that line, which come first.
size_t MakeStandIn(UIMesh& out, const UIMesh& mesh, const Sprite& sprite, const Material* material,
                   float scale);

}  // namespace engine
