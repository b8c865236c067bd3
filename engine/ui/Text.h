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
// What happens to lines that have no room: they show all the same, or the last one that fits ends in "…".
ENUM(TextOverflow, uint8_t, overflow, ellipsis)

struct TextLayout;

struct TextLine {
  int length = 0;  // letters, without tags
  float width = 0;
  float ascender = 0, descender = 0;  // its highest and lowest point, seen from the label's pivot
};

// A label: shows its text letter for letter. Heights of lists, widths of buttons and popups are worked out
// from its measures; these are exact, and up to date whenever somebody asks.
class Text : public Graphic, public ILayoutElement {
 public:
  Text();
  ~Text() override;

  const std::string& text() const { return _text; }
  void SetText(std::string text);
  // How much of the text is written already, from 0 to 1: all letters have their places from the start.
  // Setting another text shows it whole.
  float typedPart() const { return _typedPart; }
  void SetTypedPart(float part);

  // ---- how it is written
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
  // A text that is too long loses its beginning, so that the player sees what he types.
  void SetShowsEnd(bool end) { Set(_showsEnd, end); }
  // Space inside the rectangle that stays free: left, bottom, right, top.
  const Vector4& margin() const { return _margin; }
  void SetMargin(const Vector4& margin) { Set(_margin, margin); }
  // With best fit the text gets the largest whole size between two limits at which it fits into the
  // rectangle.
  bool bestFit() const { return _bestFit; }
  void SetBestFit(bool fit) { Set(_bestFit, fit); }
  float minFontSize() const { return _minFontSize; }
  float maxFontSize() const { return _maxFontSize; }
  void SetMinFontSize(float size) { Set(_minFontSize, size); }
  void SetMaxFontSize(float size) { Set(_maxFontSize, size); }
  // The colour of a line around its letters, which makes them readable on any ground. Clear: no line.
  const Color& edge() const { return _edge; }
  void SetEdge(const Color& edge) { Set(_edge, edge); }

  // ---- its measures, margins included. With best fit they are those of the largest size.
  virtual float preferredWidth() const;         // the width if only breaks in the text end its lines
  float preferredHeight() const;                // at its present width
  float GetPreferredHeight(float width) const;  // at this width
  // How large another text would be in this label.
  Vector2 MeasureText(std::string_view text, float width = 1e6f) const;

  // ---- what is to be seen
  // The size in which it is written, with best fit or without.
  float usedFontSize() const;
  std::vector<TextLine> lines() const;
  // What it says without tags, and the names of the pictures in it.
  std::string visibleText() const;
  std::vector<std::string> pictures() const;
  // The area that its lines cover, seen from its pivot, and whether its rectangle has room for that.
  Rect writtenArea() const;
  bool fits() const;

  // ---- as part of a layout
  float GetPreferredSize(int axis) const override { return axis == 0 ? preferredWidth() : preferredHeight(); }

 protected:
  // Whether it understands tags.
  virtual bool isRich() const { return false; }
  void OnPopulateMesh(UIMesh& mesh) override;

  // The part of the rectangle that it may fill.
  virtual Rect TextArea() const;
  // The label's lines as they stand in its rectangle, and where the topmost begins.
  const TextLayout& ShownLayout() const;
  float TopOf(const TextLayout& layout) const;
  float LeftOf(const TextLayout& layout, size_t line) const;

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

  // Results that were worked out last. Each is used again as long as the values that it depends on are the
  // same.
  struct Known;
  const std::unique_ptr<Known> _known;
};

// A label that understands tags: <color=#RRGGBB>, <#RRGGBB>, <alpha=#80>, <size=20>, <size=80%>, <size=+4>,
// <b>, <i>, <u>, <s>, <line-height=120%>, <link=id>, each until </…>; <br>; <sprite=18> and <sprite
// name=coin>, which are one em wide. What players have written goes through EscapeTags first.
class RichText : public Text {
 public:
  // The id of the link at this pixel; none where there is no link.
  std::optional<std::string> GetLinkAt(Vector2 screenPoint, const Ref<Camera>& camera = {}) const;

 protected:
  bool isRich() const override { return true; }
};

// Makes a text show letter for letter in a rich label.
std::string EscapeTags(std::string_view text);

}  // namespace engine
