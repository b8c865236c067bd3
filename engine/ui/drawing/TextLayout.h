#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/Text.h"

// Splits texts into letters and lines, for labels and for tiles with the name of a missing picture.
namespace engine {

// A font size or line height that a tag sets, such as 80% or +4. The usual value is multiplied by `share`,
// then `extra` is added.
struct TextMeasure {
  float share = 1, extra = 0;
  // Only matters for line heights. If true, `share` is multiplied by the label's font size instead of the
  // font's line height.
  bool isInEms = false;
  // Limited, so that no tag can ask for an absurd size.
  float Of(float usual) const { return std::clamp(share * usual + extra, 0.0f, 10'000.0f); }
};

// Consecutive letters that look the same.
struct TextRun {
  TextMeasure size;        // relative to the label's font size
  TextMeasure lineHeight;  // relative to the font's line height
  std::optional<Color> color;
  std::optional<float> alpha;
  TextStyle style = TextStyle::normal;
  int link = -1;        // index into TextLayout::links
  std::string picture;  // if set, the run shows this picture instead of a letter
};

struct TextLetter {
  char32_t code = 0;
  uint32_t run = 0;
  float x = 0, width = 0;  // set by BreakLines; x is the distance from the line's left end
};

struct TextLayout {
  // ---- the letters and their format
  std::vector<TextLetter> letters;
  std::vector<TextRun> runs;
  std::vector<std::string> links;

  // ---- lines
  struct Line {
    uint32_t begin = 0, end = 0;  // indices of the first letter, and of the one after the last
    float width = 0;              // without the spaces at the line's end
    float ascender = 0, descender = 0, height = 0;
  };
  std::vector<Line> lines;
  float fontSize = 0;
  float width = 0, height = 0;
  bool brokeWords = false;  // whether a word was too long for a line

  // Computes the width and height of all lines together.
  void MeasureLines();
};

TextLayout ReadText(std::string_view text, bool rich, TextStyle style);
// Breaks the text into lines that are at most `width` wide. Without `wrapping`, only line breaks in the text
// begin new lines.
void BreakLines(TextLayout& layout, float fontSize, float width, bool wrapping);
// Arranges Arabic, Hebrew and similar letters from right to left. Call it last: code that shortens lines
// expects that each letter lies to the right of the one before it.
void TurnWords(TextLayout& layout);

}  // namespace engine
