/*
 * Measures letters and draws them with FreeType, choosing between a plain, a bold and an East
 * Asian file for each letter. Advance works in font units and needs no pixel size. Draw renders a
 * letter at a whole pixel size, puts the bitmap among TheShapes() and remembers the glyph. When
 * the generation of TheShapes() changes, the remembered glyphs are void, and each face drops its
 * own at its next Draw.
 */
#include "engine/ui/Font.h"

#include <ft2build.h>

#include <algorithm>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/ui/Shapes.h"
#include "libs/base/Errors.h"
#include "libs/base/PerRun.h"
#include FT_FREETYPE_H

namespace engine {
namespace {

// The order matters: FaceFor uses `bold` as the index of the first two and takes the third for
// East Asian letters.
constexpr const char* Files[] = {"/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf",
                                 "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf",
                                 "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc"};

constexpr char32_t FirstEastAsian = 0x1100;

// Larger letters are drawn at this size and stretched.
constexpr int LargestPixels = 160;

FT_Library Library() {
  static FT_Library library = [] {
    FT_Library made = nullptr;
    if (FT_Init_FreeType(&made)) throw InvalidOperationError("FreeType doesn't start");
    return made;
  }();
  return library;
}

}  // namespace

// One of the font's files.
struct Font::Face {
  explicit Face(const char* file) {
    if (FT_New_Face(Library(), file, 0, &font))
      throw InvalidOperationError(std::string("There is no font file ") + file);
    // Turns font units into sizes for texts of size 1: with 2048 units per em, 1024 becomes 0.5.
    perUnit = 1.0f / float(font->units_per_EM);
  }
  ~Face() { FT_Done_Face(font); }

  bool Has(char32_t letter) const { return FT_Get_Char_Index(font, letter) != 0; }

  FT_Face font = nullptr;
  float perUnit = 0;
  std::unordered_map<char32_t, float> advances;
  std::unordered_map<uint64_t, Glyph> glyphs;  // by letter and pixels
  uint32_t generation = 0;                     // of the shapes that `glyphs` lie among
};

Font& TheFont() { return PerRun<Font>(); }

Font::Font() {
  for (int i = 0; i < 3; ++i) _faces[i] = std::make_unique<Face>(Files[i]);
  const Face& plain = *_faces[0];
  _ascender = float(plain.font->ascender) * plain.perUnit;
  _descender = float(plain.font->descender) * plain.perUnit;
  _lineHeight = float(plain.font->height) * plain.perUnit;
}

Font::~Font() = default;

Font::Face& Font::FaceFor(char32_t letter, bool bold) {
  Face &usual = *_faces[bold], &asian = *_faces[2];
  // A letter that neither file has stays with the usual face. East Asian letters from the third
  // file look the same in bold.
  return letter < FirstEastAsian || usual.Has(letter) || !asian.Has(letter) ? usual : asian;
}

float Font::Advance(char32_t letter, bool bold) {
  Face& from = FaceFor(letter, bold);
  // A new entry starts at 0 and keeps that value if the letter can't be loaded, so a failure isn't
  // tried again.
  auto [known, added] = from.advances.try_emplace(letter);
  if (added && !FT_Load_Char(from.font, letter, FT_LOAD_NO_SCALE))
    known->second = float(from.font->glyph->metrics.horiAdvance) * from.perUnit;
  return known->second;
}

const Font::Glyph& Font::Draw(char32_t letter, float pixels, bool bold) {
  Face& from = FaceFor(letter, bold);
  if (from.generation != TheShapes().generation()) {
    from.glyphs.clear();
    from.generation = TheShapes().generation();
  }
  // Rounding lets close sizes share a glyph: 23.6 and 24.4 both use 24. The upper limit also keeps
  // the size within the key's lower 16 bits.
  int size = std::clamp(int(pixels + 0.5f), 6, LargestPixels);
  auto [known, added] = from.glyphs.try_emplace(uint64_t(letter) << 16 | uint64_t(size));
  Glyph& glyph = known->second;
  if (!added) return glyph;

  FT_Set_Pixel_Sizes(from.font, 0, FT_UInt(size));
  // On failure, or for a letter without pixels such as a space, the empty glyph stays in the map
  // as the answer.
  if (FT_Load_Char(from.font, letter, FT_LOAD_RENDER | FT_LOAD_NO_HINTING)) return glyph;
  const FT_GlyphSlot slot = from.font->glyph;
  const FT_Bitmap& bitmap = slot->bitmap;
  if (!bitmap.width || !bitmap.rows) return glyph;
  // FreeType gives the top row first here, and `pitch` can exceed the width, so rows are copied
  // singly and in reverse.
  std::vector<uint8_t> rows;  // the lowest first
  for (int row = int(bitmap.rows) - 1; row >= 0; --row)
    rows.insert(rows.end(), bitmap.buffer + row * bitmap.pitch,
                bitmap.buffer + row * bitmap.pitch + bitmap.width);
  Rect texels = TheShapes().Add(int(bitmap.width), int(bitmap.rows), rows.data());
  // The new page made this face's glyphs void, including the entry just added. The repeated call
  // clears them, so `glyph` must not be used after it.
  if (from.generation != TheShapes().generation()) return Draw(letter, pixels, bold);  // the page began anew

  float scale = 1.0f / float(size);
  glyph.texels = texels;
  // The lower edge is the top minus the height: at size 20, a top of 10 and 14 rows give -4 / 20 =
  // -0.2, below the base line.
  glyph.place = {float(slot->bitmap_left) * scale, float(slot->bitmap_top - int(bitmap.rows)) * scale,
                 float(bitmap.width) * scale, float(bitmap.rows) * scale};
  return glyph;
}

}  // namespace engine
