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

// The typeface of all texts. Its measures come from the font files, without hinting, so they are the same on
// every machine and proportional to the font size.
class Font {
 public:
  Font();
  ~Font();

  // Sets the fonts, by their names among the program's resources. The first one that has a letter draws it.
  // The font that draws capitals defines the height of lines. Letters that none of them has come from the
  // built-in fonts.
  void Use(const std::vector<std::string>& names);

  // ---- for texts of size 1
  float ascender() const { return _ascender; }    // from the base line upwards
  float descender() const { return _descender; }  // below it, so negative
  float lineHeight() const { return _lineHeight; }
  bool Has(char32_t letter);
  // How far the pen moves on after this letter.
  float Advance(char32_t letter, bool bold = false);

  // Where a letter lies among the shapes, and how it is placed.
  struct Glyph {
    Rect texels;  // empty if the letter is invisible
    Rect place;   // relative to the pen, for texts of size 1
  };
  // Draws a letter for a text that is about this many pixels high. With `edge` the letter is enlarged on all
  // sides. Drawn behind the normal letter, the enlarged one forms an outline.
  const Glyph& Draw(char32_t letter, float pixels, bool bold = false, bool edge = false);

  // ---- pictures for icons, about 128 pixels high
  Bitmap DrawEmoji(std::string_view emoji);   // may be joined from several; empty if no font has it
  Bitmap DrawWord(std::string_view letters);  // white and bold

 private:
  struct Face;
  void MeasureLines();
  Face& FaceAt(size_t index);  // opened when it is first needed
  // The font file that has this letter.
  Face& FaceFor(char32_t letter, bool bold);

  std::unique_ptr<Face> _faces[6];
  std::vector<std::unique_ptr<Face>> _packed;
  std::unordered_map<char32_t, Face*> _faceFor[2];  // the faces found so far, plain and bold
  float _ascender = 0, _descender = 0, _lineHeight = 0;
};

Font& TheFont();

}  // namespace engine
