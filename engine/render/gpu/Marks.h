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

// Compares what a picture was made of with what it is made of now, and returns the region that has changed.
// Both lists run from back to front.
Region Difference(std::span<const Mark> before, std::span<const Mark> now);

// ---- the marks of objects
// These fingerprints don't cover the objects' textures. The renderer adds those, because only it knows what
// cameras have drawn on them.
Fingerprint LookOf(const SceneView& view);
Fingerprint LookOf(const SceneItem& item);
PixelRect PixelsOf(const SceneItem& item, const SceneView& view, Vector2 size);
Mark MarkOf(const DrawnGraphic& graphic, const DrawingList& list);
PixelRect PixelsOf(const Rect& rect);

}  // namespace engine
