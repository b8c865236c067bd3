#pragma once

#include <span>

#include "engine/render/gpu/Fingerprint.h"
#include "engine/render/gpu/Region.h"

namespace engine {

struct DrawingList;
struct DrawnGraphic;
struct SceneItem;
struct SceneView;

// What an object adds to a picture: a fingerprint of the object's looks, and the pixels that it may change.
struct Mark {
  Fingerprint look;
  PixelRect pixels;
};

// Compares a picture's marks before and now, and returns the region that has changed. Both lists run from
// back to front.
Region Difference(std::span<const Mark> before, std::span<const Mark> now);

// ---- the marks of objects
// These fingerprints leave out textures, because only the renderer knows what cameras have drawn on them.
Fingerprint LookOf(const SceneView& view);
Fingerprint LookOf(const SceneItem& item);
PixelRect PixelsOf(const SceneItem& item, const SceneView& view, Vector2 size);
Mark MarkOf(const DrawnGraphic& graphic, const DrawingList& list);
PixelRect PixelsOf(const Rect& rect);

}  // namespace engine
