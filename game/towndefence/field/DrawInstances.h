#pragma once

#include <span>

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/render/Picture.h"
#include "game/towndefence/SiegeParts.h"

namespace towndefence {

// Shows all parts of a mesh at each of these places, for one frame.
inline void DrawInstances(const Ref<Mesh>& mesh, const Ref<Material>& material,
                          std::span<const Matrix> places, const ShaderValues& properties = {}) {
  if (!mesh || places.empty()) return;
  for (int part = 0; part < mesh->partCount(); ++part)
    ThePicture().DrawMesh(mesh, part, material, places, properties);
}

}  // namespace towndefence
