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
// What happens to a text that is too long: it extends beyond the rectangle, or it is cut off and ends in "…".
ENUM(TextOverflow, uint8_t, overflow, ellipsis)

struct TextLayout;

struct TextLine {
  int length = 0;  // the number of letters
  float width = 0;
  float ascender = 0, descender = 0;  // the line's highest and lowest y, from the label's pivot
};

// A label. It shows tags like <b> as plain text; RichText uses them to format the text. After a change, the
// functions that return sizes, such as preferredWidth, immediately return the new sizes.
class Text : public Graphic, public ILayoutElement {
 public:
  Text();
  ~Text() override;

  const std::string& text() const { return _text; }
  void SetText(std::string text);
  // How much of the text is visible, from 0 (nothing) to 1 (all of it). Used for texts that appear letter by
  // letter. SetText sets it to 1.
  float typedPart() const { return _typedPart; }
  void SetTypedPart(float part);

  // ---- style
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
  // Whether a text that is too long is cut off at its beginning. Input fields use this, so that players see
  // what they type.
  void SetShowsEnd(bool end) { Set(_showsEnd, end); }
  // The space between the rectangle's edges and the text: left, bottom, right, top.
  const Vector4& margin() const { return _margin; }
  void SetMargin(const Vector4& margin) { Set(_margin, margin); }
  // With best fit, the font size is the largest whole number from minFontSize to maxFontSize at which the
  // text fits into the rectangle.
  bool bestFit() const { return _bestFit; }
  void SetBestFit(bool fit) { Set(_bestFit, fit); }
  float minFontSize() const { return _minFontSize; }
  float maxFontSize() const { return _maxFontSize; }
  void SetMinFontSize(float size) { Set(_minFontSize, size); }
  void SetMaxFontSize(float size) { Set(_maxFontSize, size); }
  // The colour of an outline that makes the letters readable on any background. Transparent: no outline.
  const Color& edge() const { return _edge; }
  void SetEdge(const Color& edge) { Set(_edge, edge); }

  // ---- the size that the text needs, including margins. With best fit, it is computed for maxFontSize.
  virtual float preferredWidth() const;         // the width without wrapping
  float preferredHeight() const;                // at the label's current width
  float GetPreferredHeight(float width) const;  // at this width
  // The size that `text` would need in this label at this width.
  Vector2 MeasureText(std::string_view text, float width = 1e6f) const;

  // ---- the drawn text
  // With best fit, this can differ from fontSize().
  float usedFontSize() const;
  std::vector<TextLine> lines() const;
  std::string visibleText() const;            // without formatting tags
  std::vector<std::string> pictures() const;  // the names of the pictures in the text
  Rect writtenArea() const;                   // the area that the lines cover, relative to the pivot
  bool fits() const;                          // whether writtenArea() fits into the rectangle

  // ---- ILayoutElement
  float GetPreferredSize(int axis) const override { return axis == 0 ? preferredWidth() : preferredHeight(); }

 protected:
  // Whether tags like <b> format the text, or are shown as they are.
  virtual bool isRich() const { return false; }
  void OnPopulateMesh(UIMesh& mesh) override;

  // The part of the rectangle that the text may fill.
  virtual Rect TextArea() const;
  const TextLayout& ShownLayout() const;                      // the lines as they are drawn
  float TopOf(const TextLayout& layout) const;                // the y of the first line's upper edge
  float LeftOf(const TextLayout& layout, size_t line) const;  // the x of this line's left end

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

  // Caches the text's layout, as long as nothing that it depends on changes.
  struct Known;
  const std::unique_ptr<Known> _known;
};

// A label that understands tags. These apply up to their closing tag: <color=#RRGGBB>, <#RRGGBB>,
// <alpha=#80>, <size=20>, <size=80%>, <size=+4>, <b>, <i>, <u>, <s>, <line-height=120%>, <link=id>. <br>
// begins a new line. <sprite=18> and <sprite name=coin> show a picture as wide as the font size. Pass texts
// that players have written through EscapeTags first.
class RichText : public Text {
 public:
  // The id of the link at this pixel, if there is one.
  std::optional<std::string> GetLinkAt(Vector2 screenPoint, const Ref<Camera>& camera = {}) const;

 protected:
  bool isRich() const override { return true; }
};

// Changes a text so that RichText shows its tags as plain text.
std::string EscapeTags(std::string_view text);

}  // namespace engine
