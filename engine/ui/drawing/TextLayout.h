#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/Text.h"

// Splits texts into letters and lines, for labels and for the tiles of missing pictures.
namespace engine {

// A font size or line height in a tag, such as 80% or +4: `share` times the usual value, plus `extra`.
struct TextMeasure {
  float share = 1, extra = 0;
  // For line heights: `share` refers to the label's font size, not to the font's line height.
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
    uint32_t begin = 0, end = 0;  // indices of the first letter, and after the last
    float width = 0;              // without spaces at its end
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
// Breaks the text into lines of at most this width. Without `wrapping`, only breaks in the text end a line.
void BreakLines(TextLayout& layout, float fontSize, float width, bool wrapping);
// Arranges Arabic, Hebrew and similar letters from right to left. Call it last, because code that shortens
// lines counts from the left.
void TurnWords(TextLayout& layout);

}  // namespace engine
