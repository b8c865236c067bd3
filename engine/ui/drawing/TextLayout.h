#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/Text.h"

// How texts are taken apart and broken into lines. Only labels use it.
namespace engine {

// A share of the usual measure, plus a fixed amount.
struct TextMeasure {
  float share = 1, extra = 0;
  bool isInEms = false;  // the share is of the label's font size, not of the usual measure
  // Limited, so that no tag can ask for an absurd size.
  float Of(float usual) const { return std::clamp(share * usual + extra, 0.0f, 10'000.0f); }
};

// Letters in a row that look alike.
struct TextRun {
  TextMeasure size;        // of the label's font size
  TextMeasure lineHeight;  // of what the letters take up
  std::optional<Color> color;
  std::optional<float> alpha;
  TextStyle style = TextStyle::normal;
  int link = -1;        // in TextLayout::links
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

  // ---- how it is set
  struct Line {
    uint32_t begin = 0, end = 0;  // letters; what ends the line isn't among them
    float width = 0;              // without blanks at its end
    float ascender = 0, descender = 0, height = 0;
  };
  std::vector<Line> lines;
  float fontSize = 0;
  float width = 0, height = 0;
  bool brokeWords = false;  // one was too long for a line

  // Works out the width and height of all lines together.
  void MeasureLines();
};

TextLayout ReadText(std::string_view text, bool rich, TextStyle style);
// Sets the lines anew. Without wrapping only breaks in the text end a line.
void BreakLines(TextLayout& layout, float fontSize, float width, bool wrapping);
// Places the words of languages that are read from the right. Call it last: code that cuts a line off counts
// from the left end.
void TurnWords(TextLayout& layout);

}  // namespace engine
