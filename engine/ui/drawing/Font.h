#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/Math.h"

namespace engine {

struct Bitmap;

// The typeface of all texts. Its numbers are those of the font files, without hinting: they are the same on
// every machine and grow evenly with the size.
class Font {
 public:
  Font();
  ~Font();

  // Sets fonts among the packed files, by their names: the first that has a letter draws it, and the one that
  // draws capitals gives lines their height. Letters that they lack come from the program's own fonts.
  void Use(const std::vector<std::string>& names);

  // ---- for texts of size 1
  float ascender() const { return _ascender; }    // above the base line
  float descender() const { return _descender; }  // below it, so negative
  float lineHeight() const { return _lineHeight; }
  bool Has(char32_t letter);
  // How far the pen moves on after this letter.
  float Advance(char32_t letter, bool bold = false);

  // Where a letter lies among the shapes, and how it is placed.
  struct Glyph {
    Rect texels;  // empty: nothing to see
    Rect place;   // from the pen, for texts of size 1
  };
  // Draws a letter for a text that is about this many pixels high. Its edge is the letter grown on all sides,
  // to lie behind it.
  const Glyph& Draw(char32_t letter, float pixels, bool bold = false, bool edge = false);

  // ---- what icons are made of, about 128 pixels high
  Bitmap DrawEmoji(std::string_view emoji);   // also a joined one; empty when there is no such emoji
  Bitmap DrawWord(std::string_view letters);  // white and bold

 private:
  struct Face;
  void MeasureLines();
  Face& FaceAt(size_t index);  // opened when it is first needed
  // The font file that has this letter.
  Face& FaceFor(char32_t letter, bool bold);

  std::unique_ptr<Face> _faces[6];
  std::vector<std::unique_ptr<Face>> _packed;
  std::unordered_map<char32_t, Face*> _faceFor[2];  // of all letters but the usual ones, plain and bold
  float _ascender = 0, _descender = 0, _lineHeight = 0;
};

Font& TheFont();

}  // namespace engine
