#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutElement.h"

namespace engine {

ENUM(TextAlignment, uint8_t, topLeft, top, topRight, left, center, right, bottomLeft, bottom, bottomRight)
FLAG_ENUM(TextStyle, uint8_t, normal = 0, bold = 1, italic = 2, underline = 4, strikethrough = 8)
// What happens to text that has no room.
ENUM(TextOverflow, uint8_t, overflow, ellipsis, truncate)

struct TextLayout;
struct TextLine;

// A label: shows its text letter for letter. List heights, button widths and popups are worked out from its
// measures; these are exact, and up to date whenever they are asked.
class Text : public Graphic, public ILayoutElement {
 public:
  Text();
  ~Text() override;

  const std::string& text() const { return _text; }
  void SetText(std::string text);

  // ---- how it is written
  float fontSize() const { return _fontSize; }
  void SetFontSize(float size);
  TextStyle style() const { return _style; }
  void SetStyle(TextStyle style);
  TextAlignment alignment() const { return _alignment; }
  void SetAlignment(TextAlignment alignment);
  bool wrapping() const { return _wrapping; }
  void SetWrapping(bool wrapping);
  TextOverflow overflow() const { return _overflow; }
  void SetOverflow(TextOverflow overflow);
  // Space inside the rectangle that stays free: left, bottom, right, top.
  const Vector4& margin() const { return _margin; }
  void SetMargin(const Vector4& margin);
  // The largest size between two that fits the rectangle.
  bool bestFit() const { return _bestFit; }
  void SetBestFit(bool fit);
  float minFontSize() const { return _minFontSize; }
  float maxFontSize() const { return _maxFontSize; }
  void SetBestFitSizes(float min, float max);

  // ---- its measures, margins included
  float preferredWidth() const;                 // on as few lines as its breaks allow
  float preferredHeight() const;                // at its current width
  float GetPreferredHeight(float width) const;  // at this one
  Vector2 GetPreferredSize(const std::string& text, float width = 1e6f) const;  // of another text
  // The size that it is really written in, best fit included.
  float usedFontSize() const;
  const std::vector<TextLine>& lines() const;
  // Measures again at once. Not needed: all measures are up to date.
  void ForceMeshUpdate() { SetVerticesDirty(); }

  float GetPreferredSize(int axis) const override { return axis == 0 ? preferredWidth() : preferredHeight(); }

 protected:
  // Whether it understands tags.
  virtual bool isRich() const { return false; }
  void OnPopulateMesh(UIMesh& mesh) override;
  const TextLayout& layout() const;

 private:
  void Changed();

  SETTING(std::string, _text);
  SETTING(float, _fontSize, 32);
  SETTING(TextStyle, _style, TextStyle::normal);
  SETTING(TextAlignment, _alignment, TextAlignment::center);
  SETTING(TextOverflow, _overflow, TextOverflow::overflow);
  SETTING(bool, _wrapping, true);
  SETTING(Vector4, _margin);
  SETTING(bool, _bestFit, false);
  SETTING(float, _minFontSize, 12);
  SETTING(float, _maxFontSize, 72);
  mutable std::unique_ptr<TextLayout> _layout;
};

struct TextLine {
  int length = 0;  // letters, without tags
  float width = 0;
  float ascender = 0, descender = 0;  // in the graphic's own space
};

// A label that understands tags: <color=#RRGGBB>, <#RRGGBB>, <alpha=#80>, <size=20>, <size=80%>, <b>, <i>,
// <u>, <s>, <link=id>, <br>, <sprite=18>, <sprite name=coin>, <line-height=120%>, each ended by </…>. What
// players have written goes in through EscapeTags.
class RichText final : public Text {
 public:
  // The id of the link at this pixel; none where there is no link.
  std::optional<std::string> GetLinkAt(Vector2 screenPoint, const Ref<Camera>& camera = {}) const;

 protected:
  bool isRich() const override { return true; }
};

// Makes a text show up letter for letter in a rich one.
std::string EscapeTags(std::string_view text);

}  // namespace engine
