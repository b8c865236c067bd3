#pragma once

#include <cstdint>
#include <string_view>

#include "engine/Math.h"

namespace engine {

struct ShapePage;

// The typeface of all texts. Its numbers are those of the font file, without hinting: they are the same on
// every machine and grow evenly with the size.
class Font {
 public:
  // For texts of size 1.
  struct Metrics {
    float ascender = 0, descender = 0;  // above and below the base line; the latter is negative
    float lineHeight = 0;
  };
  // A letter as a part of a page of shapes.
  struct Glyph {
    const ShapePage* page = nullptr;  // null: nothing to see
    Rect uv;
    Rect place;  // from the pen, for texts of size 1
  };

  const Metrics& metrics() const { return _metrics; }
  // How far the pen moves on, for texts of size 1.
  float Advance(char32_t letter, bool bold = false) const;
  // For drawing at about this many pixels.
  Glyph Draw(char32_t letter, float pixels, bool bold = false);

  Font();
  ~Font();

 private:
  Metrics _metrics;
  struct Faces;
  Faces* _faces = nullptr;
};

Font& TheFont();

}  // namespace engine
