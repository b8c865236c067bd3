#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutElement.h"

namespace engine {

FLAG_ENUM(TextStyle, uint8_t, normal = 0, bold = 1, italic = 2, underline = 4, strikethrough = 8)
// What happens to lines without room: they are shown outside the rectangle, or the last line that fits ends
// in "…".
ENUM(TextOverflow, uint8_t, overflow, ellipsis)

struct TextLayout;

struct TextLine {
  int length = 0;  // letters, without tags
  float width = 0;
  float ascender = 0, descender = 0;  // its highest and lowest point, relative to the label's pivot
};

// A label that shows its text as it is; tags have no effect. Its measures are exact and always up to date,
// because the sizes of lists, buttons and popups depend on them.
class Text : public Graphic, public ILayoutElement {
 public:
  Text();
  ~Text() override;

  const std::string& text() const { return _text; }
  void SetText(std::string text);
  // How much of the text is visible, from 0 to 1, while it is typed out. The visible letters don't move
  // meanwhile. SetText shows the whole text.
  float typedPart() const { return _typedPart; }
  void SetTypedPart(float part);

  // ---- its style
  float fontSize() const { return _fontSize; }
  void SetFontSize(float size) { Set(_fontSize, size); }
  TextStyle style() const { return _style; }
  void SetStyle(TextStyle style) { Set(_style, style); }
  Alignment alignment() const { return _alignment; }
  void SetAlignment(Alignment alignment) { Set(_alignment, alignment); }
  bool wrapping() const { return _wrapping; }
  void SetWrapping(bool wrapping) { Set(_wrapping, wrapping); }
  TextOverflow overflow() const { return _overflow; }
  void SetOverflow(TextOverflow overflow) { Set(_overflow, overflow); }
  // Whether a text that is too long loses its beginning instead of its end, so that the player sees what he
  // types.
  void SetShowsEnd(bool end) { Set(_showsEnd, end); }
  // Space inside the rectangle that stays free: left, bottom, right, top.
  const Vector4& margin() const { return _margin; }
  void SetMargin(const Vector4& margin) { Set(_margin, margin); }
  // With best fit, the font size is the largest whole number between two limits at which the text fits into
  // the rectangle.
  bool bestFit() const { return _bestFit; }
  void SetBestFit(bool fit) { Set(_bestFit, fit); }
  float minFontSize() const { return _minFontSize; }
  float maxFontSize() const { return _maxFontSize; }
  void SetMinFontSize(float size) { Set(_minFontSize, size); }
  void SetMaxFontSize(float size) { Set(_maxFontSize, size); }
  // The colour of an outline that makes the letters readable on any background. Clear: no outline.
  const Color& edge() const { return _edge; }
  void SetEdge(const Color& edge) { Set(_edge, edge); }

  // ---- the text's measures, including margins. With best fit they are those of the largest font size.
  virtual float preferredWidth() const;         // the width without wrapping
  float preferredHeight() const;                // at its present width
  float GetPreferredHeight(float width) const;  // at this width
  // The size that another text would have in this label.
  Vector2 MeasureText(std::string_view text, float width = 1e6f) const;

  // ---- what is visible
  // The font size that is really used, with or without best fit.
  float usedFontSize() const;
  std::vector<TextLine> lines() const;
  std::string visibleText() const;            // without tags
  std::vector<std::string> pictures() const;  // the names of the pictures in the text
  Rect writtenArea() const;                   // the area that the lines cover, relative to the pivot
  bool fits() const;                          // whether that area fits into the rectangle

  // ---- as part of a layout
  float GetPreferredSize(int axis) const override { return axis == 0 ? preferredWidth() : preferredHeight(); }

 protected:
  // Whether the text may contain tags.
  virtual bool isRich() const { return false; }
  void OnPopulateMesh(UIMesh& mesh) override;

  // The part of the rectangle that the text may fill.
  virtual Rect TextArea() const;
  const TextLayout& ShownLayout() const;                      // the lines as they are drawn
  float TopOf(const TextLayout& layout) const;                // the upper edge of the first line
  float LeftOf(const TextLayout& layout, size_t line) const;  // the left end of this line

 private:
  template <class T>
  void Set(T& value, const T& to) {
    if (value == to) return;
    value = to;
    Changed();
  }
  void Changed();
  const TextLayout& Measured(float width) const;
  void Fit(TextLayout& layout, Vector2 room) const;
  static void Shorten(TextLayout& layout, Vector2 room, bool wrapping);
  static void KeepEnd(TextLayout& layout, Vector2 room);

  SETTING(std::string, _text);
  SETTING(float, _fontSize, 32);
  SETTING(TextStyle, _style, TextStyle::normal);
  SETTING(Alignment, _alignment, Alignment::center);
  SETTING(TextOverflow, _overflow, TextOverflow::overflow);
  SETTING(bool, _wrapping, true);
  SETTING(Vector4, _margin);
  SETTING(bool, _bestFit, false);
  SETTING(float, _minFontSize, 12);
  SETTING(float, _maxFontSize, 72);
  SETTING(Color, _edge, 0, 0, 0, 0);
  float _typedPart = 1;
  bool _showsEnd = false;

  // The latest results. Each is used again as long as the values that it depends on are the same.
  struct Known;
  const std::unique_ptr<Known> _known;
};

// A label that understands tags: <color=#RRGGBB>, <#RRGGBB>, <alpha=#80>, <size=20>, <size=80%>, <size=+4>,
// <b>, <i>, <u>, <s>, <line-height=120%>, <link=id>, each up to its </…>; <br>; <sprite=18> and <sprite
// name=coin>, which are one em wide. Pass texts that players have written through EscapeTags first.
class RichText : public Text {
 public:
  // The id of the link at this pixel; none where there is no link.
  std::optional<std::string> GetLinkAt(Vector2 screenPoint, const Ref<Camera>& camera = {}) const;

 protected:
  bool isRich() const override { return true; }
};

// Changes a text so that a RichText shows it letter for letter, without tags taking effect.
std::string EscapeTags(std::string_view text);

}  // namespace engine
