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

// The font of all texts. The sizes of letters come from the font files, without hinting. Therefore, they are
// the same on every machine and proportional to the font size.
class Font {
 public:
  Font();
  ~Font();

  // Sets the font files, by their names among the program's resources. Each letter comes from the first file
  // that has it, or else from the engine's own fonts. The file that the letter H comes from defines the
  // height of lines.
  void Use(const std::vector<std::string>& names);

  // ---- measures for texts of font size 1
  float ascender() const { return _ascender; }    // from the base line upwards
  float descender() const { return _descender; }  // from the base line downwards, negative
  float lineHeight() const { return _lineHeight; }
  bool Has(char32_t letter);
  // The distance from this letter's start to the next one's.
  float Advance(char32_t letter, bool bold = false);

  // A letter that was drawn into the ShapePage (DrawingList.h).
  struct Glyph {
    Rect texels;  // in the ShapePage; empty if the letter is invisible
    Rect place;   // relative to its start on the base line, for font size 1
  };
  // Draws a letter for texts whose font size is about this many pixels. With `edge`, the letter is larger on
  // all sides. Drawn behind the normal letter, it looks like an outline.
  const Glyph& Draw(char32_t letter, float pixels, bool bold = false, bool edge = false);

  // ---- pictures for icons
  // The emoji may consist of several characters. Empty if the font lacks it.
  Bitmap DrawEmoji(std::string_view emoji);
  Bitmap DrawWord(std::string_view letters);  // in white and bold letters

 private:
  struct Face;
  void MeasureLines();
  Face& FaceAt(size_t index);  // opened when it is first needed
  // The first font file that has this letter, or else the engine's font for signs.
  Face& FaceFor(char32_t letter, bool bold);

  std::unique_ptr<Face> _faces[6];
  std::vector<std::unique_ptr<Face>> _packed;
  std::unordered_map<char32_t, Face*> _faceFor[2];  // the results of FaceFor for plain and bold letters
  float _ascender = 0, _descender = 0, _lineHeight = 0;
};

Font& TheFont();

}  // namespace engine
