#pragma once

#include <span>

#include "engine/render/FrameRenderer.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "game/towndefence/SiegeForward.h"

namespace towndefence {

// Draws the mesh at each of the places, in the current frame only.
inline void DrawInstances(const Ref<Mesh>& mesh, const Ref<Material>& material,
                          std::span<const Matrix> places, const ShaderValues& properties = {}) {
  if (!mesh || places.empty()) return;
  for (int part = 0; part < mesh->partCount(); ++part)
    TheFrameRenderer().DrawMesh(mesh, part, material, places, properties);
}

}  // namespace towndefence
