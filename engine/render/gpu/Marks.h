#pragma once

#include <span>

#include "engine/render/gpu/Fingerprint.h"
#include "engine/render/gpu/Region.h"

namespace engine {

struct DrawingList;
struct DrawnGraphic;
struct SceneItem;
struct SceneView;

// What one thing adds to a picture: how it looks, and the pixels that it may change.
struct Mark {
  Fingerprint look;
  PixelRect pixels;
};

// Where two pictures differ that are made of these, the hindmost first.
Region Difference(std::span<const Mark> before, std::span<const Mark> now);

// ---- the marks of things. Their textures are left out: only the card knows what cameras draw into them.
Fingerprint LookOf(const SceneView& view);
Fingerprint LookOf(const SceneItem& item);
PixelRect PixelsOf(const SceneItem& item, const SceneView& view, Vector2 size);
Mark MarkOf(const DrawnGraphic& graphic, const DrawingList& list);
PixelRect PixelsOf(const Rect& rect);

}  // namespace engine
