#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/Text.h"

// Splits texts into letters and lines, for labels and for pictures made of words.
namespace engine {

// A share of the usual measure, plus a fixed amount.
struct TextMeasure {
  float share = 1, extra = 0;
  bool isInEms = false;  // `share` refers to the font size, not to the usual measure
  // Limited, so that no tag can ask for an absurd size.
  float Of(float usual) const { return std::clamp(share * usual + extra, 0.0f, 10'000.0f); }
};

// Consecutive letters that look the same.
struct TextRun {
  TextMeasure size;        // relative to the label's font size
  TextMeasure lineHeight;  // relative to the usual line height
  std::optional<Color> color;
  std::optional<float> alpha;
  TextStyle style = TextStyle::normal;
  int link = -1;        // index into TextLayout::links
  std::string picture;  // the letter stands for this picture, one em wide
};

struct TextLetter {
  char32_t code = 0;
  uint32_t run = 0;
  float x = 0, width = 0;  // from the left end of its line; set by BreakLines
};

struct TextLayout {
  // ---- what the text says
  std::vector<TextLetter> letters;
  std::vector<TextRun> runs;
  std::vector<std::string> links;

  // ---- its lines
  struct Line {
    uint32_t begin = 0, end = 0;  // letters, without the break that ends the line
    float width = 0;              // without blanks at its end
    float ascender = 0, descender = 0, height = 0;
  };
  std::vector<Line> lines;
  float fontSize = 0;
  float width = 0, height = 0;
  bool brokeWords = false;  // a word was too long for a line

  // Computes the width and height of all lines together.
  void MeasureLines();
};

TextLayout ReadText(std::string_view text, bool rich, TextStyle style);
// Replaces the lines. Without `wrapping`, only breaks in the text end a line.
void BreakLines(TextLayout& layout, float fontSize, float width, bool wrapping);
// Reverses the letters of languages that are read from right to left. Call it last, because code that
// shortens a line counts from the left.
void TurnWords(TextLayout& layout);

}  // namespace engine
