#pragma once

#include <span>

#include "engine/render/gpu/Fingerprint.h"
#include "engine/render/gpu/Region.h"

namespace engine {

struct DrawingList;
struct DrawnGraphic;
struct SceneItem;
struct SceneView;

// What one thing adds to a picture: a fingerprint of its looks, and the pixels that it may change.
struct Mark {
  Fingerprint look;
  PixelRect pixels;
};

// The region in which two pictures with these marks differ. Both lists run from back to front.
Region Difference(std::span<const Mark> before, std::span<const Mark> now);

// ---- the marks of things. They leave out the textures, because only the renderer knows what cameras draw
// into them.
Fingerprint LookOf(const SceneView& view);
Fingerprint LookOf(const SceneItem& item);
PixelRect PixelsOf(const SceneItem& item, const SceneView& view, Vector2 size);
Mark MarkOf(const DrawnGraphic& graphic, const DrawingList& list);
PixelRect PixelsOf(const Rect& rect);

}  // namespace engine
