/*
 * Opens font files with FreeType, chooses a file for each character, measures letters, and draws
 * them to the ShapePage or into bitmaps. FaceFor makes the choice for measuring and drawing alike,
 * so both use the same file. Measures are fractions of the font size, which makes them valid for
 * any size. Each Face caches its advances for good, but its glyphs only for one generation of the
 * ShapePage. FreeType keeps one loaded glyph per face, so results must be read before the next
 * load.
 */
#include "engine/ui/drawing/Font.h"

#include <ft2build.h>

#include <algorithm>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/assets/PackedFiles.h"
#include "engine/ui/drawing/Shapes.h"
#include "engine/ui/looks/Bitmap.h"
#include "libs/base/Console.h"
#include "libs/base/Errors.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include FT_TRUETYPE_TABLES_H

namespace engine {
namespace {

// Indices into Files. Letters and Signs have a bold form at the next index.
enum : size_t { Letters = 0, Signs = 2, EastAsian = 4, Emoji = 5 };
constexpr const char* Files[] = {"assets/fonts/Lato-Semibold.ttf", "assets/fonts/Lato-Black.ttf",
                                 "assets/fonts/DejaVuSans.ttf",    "assets/fonts/DejaVuSans-Bold.ttf",
                                 "assets/fonts/wqy-microhei.ttc",  "assets/fonts/NotoColorEmoji.ttf"};

// Larger letters are drawn at this size and stretched.
constexpr int LargestPixels = 160;

// The fonts of Font::Use have no bold files. Their bold letters are the plain ones, widened by this share of
// the font size.
constexpr float BoldGrowth = 1 / 24.0f;

FT_Library Library() {
  // Runs once, at the first use. If it throws, the next call tries again.
  static FT_Library library = [] {
    FT_Library made = nullptr;
    if (FT_Init_FreeType(&made)) throw InvalidOperationError("FreeType doesn't start");
    return made;
  }();
  return library;
}

// Finds the glyph that replaces several others, for example the flag for two letters. Returns 0 if there is
// none. The font's table of substitutions consists of 16-bit numbers: lists that begin with their length, and
// offsets to other lists.
FT_UInt LigatureOf(FT_Face font, const std::vector<FT_UInt>& glyphs) {
  constexpr FT_ULong substitutions = FT_MAKE_TAG('G', 'S', 'U', 'B');
  constexpr size_t ligatureLookup = 4, plainCoverage = 1;
  FT_ULong size = 0;
  // Without a buffer, FreeType only reports the table's size. An error means that the font has no
  // such table.
  if (FT_Load_Sfnt_Table(font, substitutions, 0, nullptr, &size)) return 0;
  std::vector<FT_Byte> table(size);
  FT_Load_Sfnt_Table(font, substitutions, 0, table.data(), &size);
  // Reads a 16-bit number, high byte first: the bytes 1 and 2 give 258. Beyond the end it returns
  // 0, so a damaged table looks like empty lists.
  auto at = [&](size_t place) -> size_t {
    return place + 1 < size ? table[place] << 8 | table[place + 1] : 0;
  };
  // Offsets count from `parent`, not from the list. With parent 100 and list 4, the length is at
  // 104 and the first offset at 106; an offset of 30 leads to 130.
  auto children = [&](size_t parent, size_t list) {
    std::vector<size_t> places;
    for (size_t i = 0; i < at(parent + list); ++i) places.push_back(parent + at(parent + list + 2 + 2 * i));
    return places;
  };

  for (size_t lookup : children(at(8), 0)) {
    if (at(lookup) != ligatureLookup) continue;
    for (size_t part : children(lookup, 4)) {
      // The i-th glyph in this list is the first glyph of all ligatures in sets[i]. Its entries
      // start after two numbers, hence the 4 below.
      size_t firstGlyphs = part + at(part + 2);
      std::vector<size_t> sets = children(part, 4);
      for (size_t i = 0; i < sets.size() && at(firstGlyphs) == plainCoverage; ++i) {
        if (at(firstGlyphs + 4 + 2 * i) != glyphs[0]) continue;
        for (size_t ligature : children(sets[i], 0)) {
          // A ligature holds the resulting glyph, the number of glyphs it replaces, and these
          // glyphs without the first one. So glyph k = 1 is at offset 4.
          bool same = at(ligature + 2) == glyphs.size();
          for (size_t k = 1; same && k < glyphs.size(); ++k) same = at(ligature + 2 + 2 * k) == glyphs[k];
          if (same) return FT_UInt(at(ligature));
        }
      }
    }
  }
  return 0;
}

}  // namespace

// An open font file.
struct Font::Face {
  explicit Face(const char* file, float boldGrowth = 0) : boldGrowth(boldGrowth) {
    if (FT_New_Face(Library(), file, 0, &font))
      throw InvalidOperationError(Format("The font file {0} is missing or damaged", file));
    // Converts the font's own units into fractions of the font size: with 2048 units, an advance
    // of 1024 becomes 0.5. The maximum avoids a division by zero for fonts that state no units.
    perUnit = 1.0f / float(std::max<int>(font->units_per_EM, 1));
  }
  ~Face() { FT_Done_Face(font); }

  // Index 0 is the font's picture for missing characters.
  bool Has(char32_t letter) const { return FT_Get_Char_Index(font, letter) != 0; }

  FT_Face font = nullptr;
  float perUnit = 0, boldGrowth;
  std::unordered_map<char32_t, float> advances;
  std::unordered_map<uint64_t, Glyph> glyphs;  // by letter, size and style
  uint32_t generation = 0;                     // the generation of TheShapes() for which `glyphs` are valid
};

Font& TheFont() { return ResettableSingleton<Font>(); }

Font::Font() { MeasureLines(); }

Font::~Font() = default;

void Font::MeasureLines() {
  const Face& plain = FaceFor('H', false);
  _lineHeight = float(plain.font->height) * plain.perUnit;
  // Capitals are vertically centred in their line.
  FT_Load_Char(plain.font, 'H', FT_LOAD_NO_SCALE);
  // Leaves the same space above and below a capital. With a line height of 1.2 and capitals 0.7
  // high, the ascender is 0.95 and the descender -0.25: 0.25 remains on both sides.
  _ascender = (_lineHeight + float(plain.font->glyph->metrics.height) * plain.perUnit) / 2;
  _descender = _ascender - _lineHeight;
}

// Earlier names take precedence. Names without a file are skipped, and a damaged file is reported
// without stopping the others.
void Font::Use(const std::vector<std::string>& names) {
  _packed.clear();
  for (const std::string& name : names) {
    std::optional<std::string> file = FindPackedFile(name, {".ttf", ".otf"});
    if (!file) continue;
    try {
      _packed.push_back(std::make_unique<Face>(file->c_str(), BoldGrowth));
    } catch (const Error& error) {
      TheConsole().Write(ConsoleKind::error, error.message());
    }
  }
  // The remembered choices may point to the faces destroyed above, so they have to go before
  // MeasureLines asks FaceFor again.
  for (auto& faces : _faceFor) faces.clear();
  MeasureLines();
}

Font::Face& Font::FaceAt(size_t index) {
  // Opens a file when it is first needed, so large fonts cost nothing until a character requires
  // them.
  if (!_faces[index]) _faces[index] = std::make_unique<Face>(Files[index]);
  return *_faces[index];
}

Font::Face& Font::FaceFor(char32_t letter, bool bold) {
  // A short cut for common letters, which needs no lookup while no other fonts are in use.
  if (letter < 0x100 && _packed.empty()) return FaceAt(Letters + bold);
  // A reference into the map, so that assigning `known` also remembers the choice. It is null for
  // a new letter. The loops then keep the first face that has the letter: packed fonts, then
  // letters, signs and East Asian.
  Face*& known = _faceFor[bold][letter];
  for (const auto& face : _packed)
    if (!known && face->Has(letter)) known = face.get();
  for (size_t index : {Letters + bold, Signs + bold, size_t(EastAsian)})
    if (!known && FaceAt(index).Has(letter)) known = &FaceAt(index);
  // No font has the letter. The font for signs then draws its picture for missing characters, and
  // this choice is remembered too.
  return known ? *known : *(known = &FaceAt(Signs + bold));
}

bool Font::Has(char32_t letter) { return FaceFor(letter, false).Has(letter); }

float Font::Advance(char32_t letter, bool bold) {
  Face& from = FaceFor(letter, bold);
  // If loading fails, the new entry stays 0, and the letter takes no space.
  auto [known, added] = from.advances.try_emplace(letter);
  if (added && !FT_Load_Char(from.font, letter, FT_LOAD_NO_SCALE))
    known->second = float(from.font->glyph->metrics.horiAdvance) * from.perUnit;
  // The growth isn't cached, because a packed face serves both plain and bold text. A plain
  // advance of 0.5 becomes about 0.542 in bold. The built-in bold files have a growth of 0.
  return known->second + (bold ? from.boldGrowth : 0);
}

// The result belongs to the face's cache. It is valid until the cache is cleared, by a new
// generation of the ShapePage or by Use.
const Font::Glyph& Font::Draw(char32_t letter, float pixels, bool bold, bool edge) {
  Face& from = FaceFor(letter, bold);
  if (from.generation != TheShapes().generation()) {
    from.glyphs.clear();
    from.generation = TheShapes().generation();
  }
  // Rounds to whole pixels, so that similar sizes share a glyph: 23.6 becomes 24, and 400 becomes
  // 160.
  int size = std::clamp(int(pixels + 0.5f), 6, LargestPixels);
  const float growth = bold ? from.boldGrowth : 0;
  // Packs the key into separate bits: edge in bit 0, growth in bit 1, then the size, and the
  // letter from bit 16. The largest size gives 160 * 4 = 640, far below the letter.
  auto [known, added] =
      from.glyphs.try_emplace(uint64_t(letter) << 16 | uint64_t(size) << 2 | (growth > 0) << 1 | edge);
  Glyph& glyph = known->second;
  // A glyph that couldn't be drawn, or is blank like a space, also stays known, as an empty one,
  // and isn't tried again.
  if (!added) return glyph;

  FT_Set_Pixel_Sizes(from.font, 0, FT_UInt(size));
  if (FT_Load_Char(from.font, letter, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING)) return glyph;
  const FT_GlyphSlot slot = from.font->glyph;
  // FreeType counts in 64ths of a pixel. At size 24, a growth of 1/24 gives 64, one pixel.
  FT_Outline_Embolden(&slot->outline, FT_Pos(64 * growth * float(size)));
  if (edge) {
    // At size 24, this is about 1.58 pixels. Emboldening by twice as much extends the outline to
    // the right and up, and the shift below then spreads it: equally to the left and right, but
    // 1.5 times `grown` at the bottom and half of it at the top.
    auto grown = FT_Pos(64 * (0.5f + 0.045f * float(size)));  // in 64ths of a pixel
    FT_Outline_Embolden(&slot->outline, 2 * grown);
    // The outline is wider at the bottom, like a shadow.
    FT_Outline_Translate(&slot->outline, -grown, -grown * 3 / 2);
  }
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL)) return glyph;
  const FT_Bitmap& bitmap = slot->bitmap;
  if (!bitmap.width || !bitmap.rows) return glyph;
  std::vector<uint8_t> rows;  // from the bottom to the top
  // FreeType's bitmap starts with the top row, the ShapePage with the lowest. Rows are `pitch`
  // bytes apart, which can be more than their width.
  for (int row = int(bitmap.rows) - 1; row >= 0; --row)
    rows.insert(rows.end(), bitmap.buffer + row * bitmap.pitch,
                bitmap.buffer + row * bitmap.pitch + bitmap.width);
  // Nothing is stored in `glyph` until the generation has been checked, because the repeated call
  // clears the cache that `glyph` belongs to.
  Rect texels = TheShapes().Add(int(bitmap.width), int(bitmap.rows), rows.data());
  // If the ShapePage was full, Add has cleared it, and all known glyphs are invalid.
  if (from.generation != TheShapes().generation()) return Draw(letter, pixels, bold, edge);

  float scale = 1.0f / float(size);
  glyph.texels = texels;
  // bitmap_top is the height of the top row above the base line. At size 20, with a top of 14 and
  // 18 rows, the lower edge is at -4, which gives -0.2.
  glyph.place = {float(slot->bitmap_left) * scale, float(slot->bitmap_top - int(bitmap.rows)) * scale,
                 float(bitmap.width) * scale, float(bitmap.rows) * scale};
  return glyph;
}

Bitmap Font::DrawEmoji(std::string_view emoji) {
  Face& from = FaceAt(Emoji);
  std::vector<FT_UInt> glyphs;
  while (!emoji.empty())
    // U+FE0F only asks for a coloured form.
    if (char32_t letter = TakeCharacter(emoji); letter != U'\uFE0F')
      glyphs.push_back(FT_Get_Char_Index(from.font, letter));
  // A single character has its own glyph. Several characters need one glyph that replaces them
  // all, otherwise the result is an empty bitmap.
  FT_UInt glyph = glyphs.empty() ? 0 : glyphs.size() == 1 ? glyphs[0] : LigatureOf(from.font, glyphs);
  // The emoji are pictures of a fixed size, so a size that the file offers is selected, not a
  // number of pixels.
  if (!glyph || FT_Select_Size(from.font, 0) || FT_Load_Glyph(from.font, glyph, FT_LOAD_COLOR)) return {};
  const FT_Bitmap& drawn = from.font->glyph->bitmap;
  if (drawn.pixel_mode != FT_PIXEL_MODE_BGRA) return {};
  Bitmap picture(int(drawn.width), int(drawn.rows));
  for (int y = 0; y < picture.height; ++y)
    for (int x = 0; x < picture.width; ++x) {
      // FreeType stores blue, green, red, alpha, with the top row first. Both orders are reversed
      // here.
      const uint8_t* pixel = drawn.buffer + y * drawn.pitch + x * 4;
      picture.at(x, picture.height - 1 - y) = {pixel[2], pixel[1], pixel[0], pixel[3]};
    }
  return picture;
}

Bitmap Font::DrawWord(std::string_view letters) {
  // The width allows `size` pixels per letter and one more for the margins: three letters give 560
  // by 210 pixels, with the pen starting at 35 and the base line at 46.
  constexpr int size = 140, baseLine = size / 3;
  Bitmap picture(size * int(Utf16Length(letters) + 1), size * 3 / 2);
  for (int pen = size / 4; !letters.empty();) {
    char32_t letter = TakeCharacter(letters);
    FT_Face font = FaceFor(letter, true).font;
    // The face is shared with Draw, which may have left another size.
    FT_Set_Pixel_Sizes(font, 0, size);
    if (FT_Load_Char(font, letter, FT_LOAD_RENDER | FT_LOAD_NO_HINTING)) continue;
    const FT_Bitmap& drawn = font->glyph->bitmap;
    for (int row = 0; row < int(drawn.rows); ++row)
      for (int column = 0; column < int(drawn.width); ++column) {
        int x = pen + font->glyph->bitmap_left + column, y = baseLine + font->glyph->bitmap_top - row;
        // Crops what lies outside the picture, for example when letters are wider than the space
        // allowed for them.
        if (x < 0 || x >= picture.width || y < 0 || y >= picture.height) continue;
        // Neighbouring letters may overlap. The maximum keeps a blank part of one from erasing the
        // other. Four equal values are white with premultiplied alpha.
        uint8_t part = std::max(drawn.buffer[row * drawn.pitch + column], picture.at(x, y).a);
        picture.at(x, y) = {part, part, part, part};
      }
    // The advance is in 64ths of a pixel: 5120 moves the pen by 80.
    pen += int(font->glyph->advance.x / 64);
  }
  return picture;
}

}  // namespace engine
