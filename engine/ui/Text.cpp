/*
 * Reads a string into letters and runs of equal style, breaks them into lines and writes them into
 * the mesh as quads. Two layouts are kept: one for measuring, broken at the width last asked for,
 * and one fitted and cut to the text's area. Drawing, the used font size and the search for links
 * all start from the second, so they agree on where a letter is. Changed drops both; a new size of
 * the area is noticed by comparison.
 */
#include "engine/ui/Text.h"

#include <algorithm>

#include "engine/ui/Palette.h"
#include "engine/ui/ScreenPoint.h"
#include "engine/ui/drawing/Font.h"
#include "engine/ui/drawing/Shapes.h"
#include "engine/ui/drawing/TextLayout.h"
#include "engine/ui/looks/Icons.h"
#include "libs/base/Text.h"

namespace engine {

// Filled by const methods when they need it. The -1 values stand for "not computed yet", as
// Measured is only asked for widths of 0 or more.
struct Text::Known {
  bool read = false;
  TextLayout measured;  // the whole text, in lines that are at most `width` wide
  float width = -1;
  TextLayout shown;
  Vector2 room{-1, -1};  // the size of the area that `shown` was made for
};

Text::Text() : _known(std::make_unique<Known>()) {}
// Defined here because Known is only complete in this file, and unique_ptr needs that to delete
// it.
Text::~Text() = default;

void Text::SetText(std::string text) {
  // Comes before the comparison, so setting the same text again also shows all of it.
  SetTypedPart(1);
  if (_text == text) return;
  _text = std::move(text);
  Changed();
}

void Text::SetTypedPart(float part) {
  // The layout stays as it is: it always holds the whole text, so letters don't move while more of
  // them appear.
  if (std::exchange(_typedPart, part) != part) SetVerticesDirty();
}

// The layouts are compared only by width or area. After a change of the text, its style or its
// font sizes, they have to be dropped here, or the old ones would still be used.
void Text::Changed() {
  *_known = {};
  SetAllDirty();
}

// ---- the size that the text needs

const TextLayout& Text::Measured(float width) const {
  // Reading is done once per text, breaking once per width. The result is a reference to the one
  // shared layout, which the next call with another width breaks anew.
  Known& known = *_known;
  if (!known.read) {
    known.measured = ReadText(_text, isRich(), _style);
    known.read = true;
    known.width = -1;
  }
  if (known.width != width) {
    BreakLines(known.measured, _bestFit ? _maxFontSize : _fontSize, width, _wrapping);
    known.width = width;
  }
  return known.measured;
}

// 1e6 is wide enough that lines practically end only where the text itself breaks them.
float Text::preferredWidth() const { return Measured(1e6f).width + _margin.x + _margin.z; }

float Text::preferredHeight() const { return GetPreferredHeight(rectTransform().width()); }

float Text::GetPreferredHeight(float width) const {
  // The margins are left, bottom, right, top. They are taken off before breaking and added to the
  // result: with 10 on each side, a width of 200 leaves 180 for the lines.
  return Measured(std::max(width - _margin.x - _margin.z, 0.0f)).height + _margin.y + _margin.w;
}

Vector2 Text::MeasureText(std::string_view text, float width) const {
  // Works on a layout of its own, so measuring another text leaves the stored ones alone.
  TextLayout layout = ReadText(text, isRich(), _style);
  BreakLines(layout, _bestFit ? _maxFontSize : _fontSize, width - _margin.x - _margin.z, _wrapping);
  return {layout.width + _margin.x + _margin.z, layout.height + _margin.y + _margin.w};
}

// ---- the drawn text

Rect Text::TextArea() const {
  Rect all = rectTransform().rect();
  return Rect::Between({all.x + _margin.x, all.y + _margin.y},
                       {all.xMax() - _margin.z, all.yMax() - _margin.w});
}

const TextLayout& Text::ShownLayout() const {
  Vector2 room = TextArea().size();
  Known& known = *_known;
  if (known.room.x == room.x && known.room.y == room.y) return known.shown;
  // A copy, because the steps below change the layout, while `measured` must stay whole. The font
  // size has to be settled before lines are cut, and TurnWords gets the lines in their final form.
  known.shown = Measured(std::max(room.x, 0.0f));
  if (_bestFit) Fit(known.shown, room);
  if (_showsEnd)
    KeepEnd(known.shown, room);
  else if (_overflow == TextOverflow::ellipsis)
    Shorten(known.shown, room, _wrapping);
  TurnWords(known.shown);
  known.room = room;
  return known.shown;
}

// Breaks the text into lines, in the largest font size that fits without a broken word, or in _minFontSize.
void Text::Fit(TextLayout& layout, Vector2 room) const {
  // Also leaves `layout` broken at the size that was tried. The small tolerances absorb rounding.
  auto fits = [&](float size) {
    BreakLines(layout, size, room.x, _wrapping);
    return layout.height <= room.y + 0.01f && layout.width <= room.x + 0.01f * size && !layout.brokeWords;
  };
  float low = _minFontSize, high = _maxFontSize;
  if (fits(high)) return;
  // Halves the range between a size taken as fitting and one that is too large. From 10 to 20: 15
  // fits, 17 doesn't, 16 fits, and the search ends with 16.
  while (high - low > 1) {
    float middle = std::floor((low + high) / 2);
    (fits(middle) ? low : high) = middle;
  }
  // The last size tried may have been one that is too large, so the lines are broken again. If no
  // size fits, this is _minFontSize.
  fits(low);
}

// If the text doesn't fit, removes its end and puts "…" there.
void Text::Shorten(TextLayout& layout, Vector2 room, bool wrapping) {
  size_t count = 0;
  for (float height = 0; count < layout.lines.size(); ++count) {
    height += layout.lines[count].height;
    // The first line stays even if it is too high. With lines of 20 and room for 50, the third
    // would reach 60, so two remain.
    if (count > 0 && height > room.y + 0.01f) break;
  }
  bool tooWide = !wrapping && layout.width > room.x + 0.01f;
  if (count == layout.lines.size() && !tooWide) return;
  layout.lines.resize(count);

  TextLayout::Line& last = layout.lines.back();
  // The dots look like the last letter of the line; an empty line takes the first run.
  TextLetter dots{U'…', last.end > last.begin ? layout.letters[last.end - 1].run : 0};
  dots.width = layout.runs[dots.run].size.Of(layout.fontSize) * TheFont().Advance(dots.code);
  // Removes letters until the dots fit behind the rest, and also spaces directly before the dots.
  // With room for 100 and dots 12 wide, a letter that ends at 95 goes, and one that ends at 86
  // stays.
  while (last.end > last.begin) {
    const TextLetter& end = layout.letters[last.end - 1];
    dots.x = end.x + end.width;
    if (dots.x + dots.width <= room.x && end.code != ' ') break;
    --last.end;
  }
  if (last.end == last.begin) dots.x = 0;
  // Drops the letters of the removed lines too, so that the dots get exactly the index last.end,
  // which then becomes part of the line.
  layout.letters.resize(last.end);
  layout.letters.push_back(dots);
  ++last.end;
  last.width = dots.x + dots.width;
  layout.MeasureLines();
}

// Removes the first lines if not all fit, and the first letters of lines that are too wide.
void Text::KeepEnd(TextLayout& layout, Vector2 room) {
  std::vector<TextLayout::Line>& lines = layout.lines;
  // Goes upwards from the last line, which stays in any case. The layout must have at least one
  // line.
  auto first = lines.end() - 1;
  for (float height = first->height; first != lines.begin(); --first)
    if ((height += std::prev(first)->height) > room.y + 0.01f) break;
  lines.erase(lines.begin(), first);
  for (TextLayout::Line& line : lines) {
    float way = 0;
    // Only the line's beginning moves; the letters remain in the layout. With room for 100, a line
    // of 130 with letters 12 wide loses three of them and is 94 wide. The last letter is never
    // removed.
    for (; line.width - way > room.x + 0.01f && line.begin + 1 < line.end; ++line.begin)
      way += layout.letters[line.begin].width;
    for (uint32_t i = line.begin; i < line.end; ++i) layout.letters[i].x -= way;
    line.width -= way;
  }
  layout.MeasureLines();
}

float Text::usedFontSize() const { return ShownLayout().fontSize; }

float Text::TopOf(const TextLayout& layout) const {
  Rect room = TextArea();
  // The alignments count through rows of three: the quotient by 3 is the row, the remainder the
  // column.
  int row = int(_alignment) / 3;  // 0: top, 1: middle, 2: bottom
  return row == 0 ? room.yMax() : row == 1 ? room.center().y + layout.height / 2 : room.y + layout.height;
}

float Text::LeftOf(const TextLayout& layout, size_t line) const {
  Rect room = TextArea();
  // The column 0, 1 or 2 gives 0, half or all of the free space: a line of 120 in a room of 200
  // starts at 0, 40 or 80.
  return room.x + (room.width - layout.lines[line].width) * float(int(_alignment) % 3) / 2;
}

std::vector<TextLine> Text::lines() const {
  const TextLayout& layout = ShownLayout();
  std::vector<TextLine> lines;
  float top = TopOf(layout);
  for (const TextLayout::Line& line : layout.lines) {
    // top - ascender is the baseline, from which the descender leads to the lower end of the
    // letters.
    lines.push_back({int(line.end - line.begin), line.width, top, top - line.ascender + line.descender});
    top -= line.height;
  }
  return lines;
}

std::string Text::visibleText() const {
  // Read anew from the text, so it includes what Shorten or KeepEnd cut off in the drawn layout.
  TextLayout layout = ReadText(_text, isRich(), _style);
  std::string text;
  for (const TextLetter& letter : layout.letters) {
    const std::string& picture = layout.runs[letter.run].picture;
    // Skips zero-width spaces, such as those that EscapeTags inserts.
    if (picture.empty() && letter.code != 0x200B) AppendCharacter(text, letter.code);
    // An emoji is a picture whose name is the emoji itself, so it isn't ASCII.
    if (!picture.empty() && !isascii(picture.back())) text += picture;
  }
  return std::string(Trim(text));
}

std::vector<std::string> Text::pictures() const {
  std::vector<std::string> names;
  for (const TextRun& run : ShownLayout().runs)
    if (!run.picture.empty()) names.push_back(run.picture);
  return names;
}

Rect Text::writtenArea() const {
  const TextLayout& layout = ShownLayout();
  Rect room = TextArea();
  // Like LeftOf, but for the width of the whole layout rather than that of one line.
  float left = room.x + (room.width - layout.width) * float(int(_alignment) % 3) / 2;
  return {left, TopOf(layout) - layout.height, layout.width, layout.height};
}

// Lines are higher than their letters. Therefore, the last line may extend a little beyond the rectangle.
bool Text::fits() const {
  const TextLayout& layout = ShownLayout();
  Rect room = TextArea();
  return layout.width <= room.width + 2 && layout.height <= room.height + 0.45f * layout.fontSize;
}

// ---- drawing

namespace {

// Writes letters into the mesh one at a time. The order is SetEdge, Use, Write: Use computes the
// colour from the current edge, so it has to be called again after SetEdge. The run passed to Use
// must live as long as letters are written with it.
class Writer {
 public:
  Writer(UIMesh& mesh, const Color& color, float pixelsPerUnit)
      : _mesh(mesh), _color(color), _pixelsPerUnit(pixelsPerUnit) {}

  void Use(const TextRun& run, float fontSize) {
    _run = &run;
    _size = run.size.Of(fontSize);
    Color color = run.color ? run.color->WithAlpha(run.color->a * _color.a) : _color;
    // The run's own alpha replaces that of its colour, but is still multiplied by the text's
    // alpha, so fading the text fades all runs.
    if (run.alpha) color.a = *run.alpha * _color.a;
    // The alpha is squared, so outlines fade faster than letters: at 0.5, they keep only 0.25 of
    // theirs.
    _inRun = _edge ? _edge->WithAlpha(_edge->a * color.a * color.a) : color;
  }

  // With a colour, Write draws the letters' outlines in that colour. Without one, it draws the letters.
  void SetEdge(std::optional<Color> edge) { _edge = edge; }

  // `pen` is the letter's left end on the baseline. Pictures get no outline, so they are skipped
  // in the outlines' pass.
  void Write(const TextLetter& letter, Vector2 pen) {
    if (!_run->picture.empty()) {
      if (!_edge) WritePicture(pen);
      return;
    }
    const Font::Glyph& glyph =
        TheFont().Draw(letter.code, _size * _pixelsPerUnit, Has(TextStyle::bold), _edge.has_value());
    // A glyph without texels needs no quad, but lines under or through it are still drawn below.
    if (glyph.texels.width > 0) {
      const Rect& place = glyph.place;
      int first = _mesh.vertexCount();
      _mesh.AddQuad(
          {pen.x + place.x * _size, pen.y + place.y * _size, place.width * _size, place.height * _size},
          _inRun, glyph.texels);
      if (Has(TextStyle::italic))
        for (int i = first; i < _mesh.vertexCount(); ++i)
          _mesh.vertices[size_t(i)].position.x += 0.2f * (_mesh.vertices[size_t(i)].position.y - pen.y);
    }
    if (Has(TextStyle::underline)) WriteLine(letter, pen, -0.12f);
    if (Has(TextStyle::strikethrough)) WriteLine(letter, pen, 0.26f);
  }

 private:
  bool Has(TextStyle style) const { return (_run->style & style) != TextStyle::normal; }

  void WriteLine(const TextLetter& letter, Vector2 pen, float height) {
    Vector2 white = TheShapes().white();
    // The area of texels has no size, so the whole quad takes the colour of the white point. The
    // quad is as wide as the letter, so that lines of neighbouring letters join.
    _mesh.AddQuad({pen.x, pen.y + height * _size, letter.width, 0.06f * _size}, _inRun,
                  {white.x, white.y, 0, 0});
  }

  // Draws the picture's icon. If there is none, draws a disc whose colour depends on the picture's name.
  void WritePicture(Vector2 pen) {
    if (const Icons::Icon* icon = TheIcons().Find(_run->picture)) {
      float side = _size * Icons::Overhang;
      // Centred in a square of the font size, and at 0.36 of it above the baseline. White keeps
      // the icon's own colours; only the alpha comes from the text.
      return _mesh.AddQuad({pen.x + (_size - side) / 2, pen.y + 0.36f * _size - side / 2, side, side},
                           {255, 255, 255, _inRun.a}, TheIcons().Draw(*icon, side * _pixelsPerUnit));
    }
    Color color = Color(palette::ColorOfName(_run->picture));
    color.a = _inRun.a / 255.0f;
    float size = 0.84f * _size;
    // 0.08 on each side plus 0.84 for the disc make up the full font size.
    _mesh.AddQuad({pen.x + 0.08f * _size, pen.y - 0.06f * _size, size, size}, color,
                  TheShapes().Disc(int(size * _pixelsPerUnit / 2 + 0.5f)));
  }

  UIMesh& _mesh;
  Color _color;
  float _pixelsPerUnit;
  const TextRun* _run = nullptr;
  float _size = 0;
  Color32 _inRun;
  std::optional<Color> _edge;
};

}  // namespace

void Text::OnPopulateMesh(UIMesh& mesh) {
  mesh.usesShapes = true;
  const TextLayout& layout = ShownLayout();
  // The small addition is for rounding: 2.9999 letters count as 3.
  auto written = uint32_t(Clamp01(_typedPart) * float(layout.letters.size()) + 0.001f);
  Writer writer(mesh, color(), meshScale());
  auto writeAll = [&](std::optional<Color> edge) {
    writer.SetEdge(edge);
    float top = TopOf(layout);
    for (size_t i = 0; i < layout.lines.size(); ++i) {
      const TextLayout::Line& line = layout.lines[i];
      float left = LeftOf(layout, i);
      // Starts without a run in each line and each pass, so Use is called before the first letter
      // and takes up the new edge.
      const TextRun* run = nullptr;
      // `written` counts through the whole text, so lines behind it stay empty.
      for (uint32_t j = line.begin; j < std::min(line.end, written); ++j) {
        const TextLetter& letter = layout.letters[j];
        if (run != &layout.runs[letter.run]) writer.Use(*(run = &layout.runs[letter.run]), layout.fontSize);
        writer.Write(letter, {left + letter.x, top - line.ascender});
      }
      top -= line.height;
    }
  };
  // All outlines come before all letters; otherwise, a letter's outline would cover the letter
  // before it.
  if (_edge.a > 0) writeAll(_edge);
  writeAll(std::nullopt);
}

// ---- RichText

std::optional<std::string> RichText::GetLinkAt(Vector2 screenPoint, const Ref<Camera>& camera) const {
  // The point is relative to the pivot, like TextArea, so it can be compared with the lines
  // directly.
  std::optional<Vector2> point = ScreenPointToLocal(rectTransform(), screenPoint, camera);
  if (!point) return std::nullopt;
  const TextLayout& layout = ShownLayout();
  float top = TopOf(layout);
  for (size_t i = 0; i < layout.lines.size(); ++i) {
    const TextLayout::Line& line = layout.lines[i];
    // A point exactly between two lines belongs to the lower one, so no point is in both.
    if (point->y <= top && point->y > top - line.height) {
      float x = point->x - LeftOf(layout, i);
      for (uint32_t j = line.begin; j < line.end; ++j) {
        const TextLetter& letter = layout.letters[j];
        int link = layout.runs[letter.run].link;
        // A negative link means that the run has none. The right end belongs to the next letter.
        if (link >= 0 && x >= letter.x && x < letter.x + letter.width) return layout.links[size_t(link)];
      }
    }
    top -= line.height;
  }
  return std::nullopt;
}

// Inserts a zero-width space after each "<", so that it doesn't begin a tag.
std::string EscapeTags(std::string_view text) { return ReplaceAll(text, "<", "<\u200B"); }

}  // namespace engine
