#include "engine/ui/drawing/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/ui/drawing/Font.h"
#include "engine/ui/looks/Icons.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

constexpr char32_t Picture = 0xFFFC, SoftHyphen = 0xAD, Joiner = 0x200D;
constexpr char32_t AsPicture = 0xFE0F, Keycap = 0x20E3;  // these turn the character before them into an emoji

std::optional<Color> ColorNamed(std::string_view name) {
  static constexpr std::pair<std::string_view, Color> names[] = {{"black", {0, 0, 0, 1}},
                                                                 {"blue", {0, 0, 1, 1}},
                                                                 {"green", {0, 0.5f, 0, 1}},
                                                                 {"orange", {1, 0.5f, 0, 1}},
                                                                 {"purple", {0.63f, 0.13f, 0.94f, 1}},
                                                                 {"red", {1, 0, 0, 1}},
                                                                 {"white", {1, 1, 1, 1}},
                                                                 {"yellow", {1, 0.92f, 0, 1}},
                                                                 {"grey", {0.5f, 0.5f, 0.5f, 1}}};
  for (auto& [known, color] : names)
    if (known == name) return color;
  std::string digits(name);
  if (name.size() == 4 && name[0] == '#')
    digits = {'#', name[1], name[1], name[2], name[2], name[3], name[3]};
  return Color::Parse(digits);
}

// Splits a text into runs of letters that look the same. A tag begins a new run; its closing tag undoes it.
class TagReader {
 public:
  TagReader(TextLayout& out, bool rich) : _out(out), _rich(rich) {}

  void Read(std::string_view text) {
    while (!text.empty()) {
      if (text[0] == '<' && _rich) {
        size_t end = text.find_first_of("<>", 1);  // a "<" without its ">" is plain text
        if (end != text.npos && text[end] == '>' && ReadTag(text.substr(1, end - 1))) {
          text.remove_prefix(end + 1);
          continue;
        }
      }
      char32_t letter = TakeCharacter(text);
      // Phones write the Japanese dash "〜" as a character that the font for East Asia lacks. "～" looks the
      // same.
      if (letter == U'〜' && !TheFont().Has(letter)) letter = U'～';
      if (letter == '\t')
        for (int i = 0; i < 4; ++i) Add(' ');
      else if (!IsMark(letter) && !ReadEmoji(letter, text))
        Add(letter);
    }
  }

 private:
  // Whether the letter is an invisible control character.
  static bool IsMark(char32_t letter) {
    return letter == '\r' || letter == SoftHyphen || (letter >= 0x200C && letter <= 0x200F) ||
           (letter >= 0x202A && letter <= 0x202E) || (letter >= 0x2060 && letter <= 0x2069) ||
           letter == AsPicture || letter == 0xFEFF;
  }

  // Adds an emoji, even one of several characters, as one picture. Returns false if `letter` doesn't begin an
  // emoji with a picture.
  bool ReadEmoji(char32_t letter, std::string_view& rest) {
    auto isFlag = [](char32_t part) { return part >= 0x1F1E6 && part <= 0x1F1FF; };
    auto isTone = [](char32_t part) { return part >= 0x1F3FB && part <= 0x1F3FF; };
    std::string_view after = rest;
    char32_t next = after.empty() ? 0 : TakeCharacter(after);
    bool isSign = letter < 0x2000 || (letter < 0x1F000 && TheFont().Has(letter));
    if (isSign ? next != AsPicture && next != Keycap : letter >= 0x20000) return false;
    std::string emoji;
    AppendCharacter(emoji, letter);
    bool isHalf = isFlag(letter);
    while (next == AsPicture || next == Keycap || next == Joiner || isTone(next) ||
           (isHalf && isFlag(next))) {
      if (next != AsPicture) AppendCharacter(emoji, next);
      if (next == Joiner && !after.empty()) AppendCharacter(emoji, TakeCharacter(after));
      isHalf = false;
      rest = after;
      next = after.empty() ? 0 : TakeCharacter(after);
    }
    if (!TheIcons().Find(emoji)) return false;
    AddPicture(emoji);
    return true;
  }

  void Add(char32_t letter) { _out.letters.push_back({letter, uint32_t(_out.runs.size() - 1)}); }

  // Returns false if `tag` isn't valid. Then it is shown as text.
  bool ReadTag(std::string_view tag) {
    if (tag.empty()) return false;
    if (tag[0] == '/') return Close(tag.substr(1));
    if (tag[0] == '#') return Open("color", tag);
    size_t end = std::min(tag.find_first_of("= "), tag.size());
    std::string_view value = Trim(tag.substr(std::min(end + 1, tag.size())));
    return Open(tag.substr(0, end), value);
  }

  bool Open(std::string_view name, std::string_view value) {
    TextRun run = _out.runs.back();
    std::string_view plain = value;
    if (plain.size() > 1 && plain.front() == '"' && plain.back() == '"')
      plain = plain.substr(1, plain.size() - 2);
    if (name == "br") {
      Add('\n');
      return true;
    }
    if (name == "sprite") {
      AddPicture(value);
      return true;
    }
    if (name == "color") {
      run.color = ColorNamed(plain);
      if (!run.color) return false;
      run.alpha.reset();
    } else if (name == "alpha") {
      std::optional<Color> color = ColorNamed("#000000" + std::string(plain.substr(plain.starts_with('#'))));
      if (!color) return false;
      run.alpha = color->a;
    } else if (name == "size") {
      if (!ReadMeasure(plain, run.size)) return false;
    } else if (name == "line-height") {
      if (!ReadMeasure(plain, run.lineHeight)) return false;
    } else if (name == "link") {
      run.link = int(_out.links.size());
      _out.links.emplace_back(plain);
    } else if (TextStyle style = StyleOf(name); style != TextStyle::normal) {
      run.style |= style;
    } else {
      return false;
    }
    _opened.emplace_back(name, _out.runs.back());
    _out.runs.push_back(std::move(run));
    return true;
  }

  // Reads a closing tag. Returns false for unknown names. Ignores tags that weren't opened.
  bool Close(std::string_view name) {
    static constexpr std::string_view names[] = {"color", "alpha", "size", "line-height", "link", "b",
                                                 "i",     "u",     "s"};
    if (std::ranges::find(names, name) == std::end(names)) return false;
    auto opened =
        std::find_if(_opened.rbegin(), _opened.rend(), [&](auto& tag) { return tag.first == name; });
    if (opened == _opened.rend()) return true;
    const TextRun& before = opened->second;
    TextRun run = _out.runs.back();
    if (name == "color" || name == "alpha") {
      run.color = before.color;
      run.alpha = before.alpha;
    } else if (name == "size") {
      run.size = before.size;
    } else if (name == "line-height") {
      run.lineHeight = before.lineHeight;
    } else if (name == "link") {
      run.link = before.link;
    } else {
      run.style = (run.style & ~StyleOf(name)) | (before.style & StyleOf(name));
    }
    _opened.erase(std::next(opened).base());
    _out.runs.push_back(std::move(run));
    return true;
  }

  static TextStyle StyleOf(std::string_view tag) {
    return tag == "b"   ? TextStyle::bold
           : tag == "i" ? TextStyle::italic
           : tag == "u" ? TextStyle::underline
           : tag == "s" ? TextStyle::strikethrough
                        : TextStyle::normal;
  }

  // Reads a size like 20, 80%, +4 or 2em.
  static bool ReadMeasure(std::string_view text, TextMeasure& measure) {
    bool times = text.ends_with("em");
    if (times) text.remove_suffix(2);
    bool share = text.ends_with('%'), more = text.starts_with('+') || text.starts_with('-');
    if (share) text.remove_suffix(1);
    if (text.starts_with('+')) text.remove_prefix(1);
    std::optional<float> number = ParseNumber<float>(text);
    if (!number || !std::isfinite(*number)) return false;
    measure = times   ? TextMeasure{*number, 0, true}
              : share ? TextMeasure{*number / 100, 0}
                      : TextMeasure{more ? 1.0f : 0.0f, *number};
    return true;
  }

  // Adds the picture of <sprite=18>, <sprite name=coin> or <sprite name="coin">.
  void AddPicture(std::string_view value) {
    if (value.starts_with("name")) value = Trim(value.substr(std::min(value.find('=') + 1, value.size())));
    if (value.size() > 1 && value.front() == '"' && value.back() == '"')
      value = value.substr(1, value.size() - 2);
    TextRun around = _out.runs.back(), run = around;
    run.picture = value;
    _out.runs.push_back(std::move(run));
    Add(Picture);
    _out.runs.push_back(std::move(around));
  }

  TextLayout& _out;
  bool _rich;
  // The name of each open tag, and the format of the text before it.
  std::vector<std::pair<std::string, TextRun>> _opened;
};

}  // namespace

TextLayout ReadText(std::string_view text, bool rich, TextStyle style) {
  TextLayout layout;
  layout.runs.push_back({.style = style});
  TagReader(layout, rich).Read(text);
  return layout;
}

// ---- lines

namespace {

bool IsBlank(char32_t letter) { return letter == ' ' || letter == 0x200B; }
// Whether lines may break around this letter, as in Chinese, which has no spaces.
bool StandsAlone(char32_t letter) { return (letter >= 0x2E80 && letter < 0xFE00) || letter >= 0x20000; }
bool IsLetter(char32_t letter) { return letter >= 0xC0 || (letter | 0x20) - U'a' < 26; }

// Whether a line may break before letter `i` if there is no space.
bool MayBreakBefore(const std::vector<TextLetter>& letters, uint32_t lineBegin, uint32_t i) {
  if (i <= lineBegin) return false;
  char32_t letter = letters[i].code, before = letters[i - 1].code;
  constexpr std::u32string_view noBeginning =
      U"、。・」』】〕〉》ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ々";
  constexpr std::u32string_view noEnd = U"（「『【〔〈《“‘";
  if (before == '-') return i > lineBegin + 1 && IsLetter(letter) && IsLetter(letters[i - 2].code);
  return StandsAlone(letter) && noBeginning.find(letter) == noBeginning.npos &&
         noEnd.find(before) == noEnd.npos;
}

// Whether the letter belongs to a language that is written from right to left.
bool RunsLeft(char32_t letter) {
  return (letter >= 0x590 && letter < 0x900) || (letter >= 0xFB1D && letter < 0xFE00) ||
         (letter >= 0xFE70 && letter < 0xFEFF);
}
bool RunsRight(char32_t letter) { return IsLetter(letter) || (letter >= '0' && letter <= '9'); }

void TurnWords(std::vector<TextLetter>& letters, uint32_t begin, uint32_t end) {
  for (uint32_t first = begin; first < end; ++first) {
    if (!RunsLeft(letters[first].code)) continue;
    uint32_t last = first;
    for (uint32_t i = first; i < end && (RunsLeft(letters[i].code) || !RunsRight(letters[i].code)); ++i)
      if (RunsLeft(letters[i].code)) last = i;
    // A "…" after right-to-left letters moves with them.
    if (last + 2 == end && letters[last + 1].code == U'…') ++last;
    float both = letters[first].x + letters[last].x + letters[last].width;
    for (; first <= last; ++first) letters[first].x = both - letters[first].x - letters[first].width;
  }
}

float WidthOf(const TextLetter& letter, const TextRun& run, float size) {
  if (letter.code == Picture) return size;
  return size * TheFont().Advance(letter.code, (run.style & TextStyle::bold) != TextStyle::normal);
}

void EndLine(TextLayout& layout, uint32_t begin, uint32_t end) {
  TextLayout::Line line{begin, end};
  while (end > begin && IsBlank(layout.letters[end - 1].code)) --end;
  if (end > begin) line.width = layout.letters[end - 1].x + layout.letters[end - 1].width;
  const Font& font = TheFont();
  // An empty line has the height of the line break that ends it.
  for (uint32_t i = begin, seen = UINT32_MAX; i < std::max(line.end, begin + 1); ++i) {
    uint32_t number = i < layout.letters.size() ? layout.letters[i].run : uint32_t(layout.runs.size() - 1);
    if (number == seen) continue;
    seen = number;
    const TextRun& run = layout.runs[number];
    float size = run.size.Of(layout.fontSize);
    line.ascender = std::max(line.ascender, size * font.ascender());
    line.descender = std::min(line.descender, size * font.descender());
    float usual = run.lineHeight.isInEms ? layout.fontSize : size * font.lineHeight();
    line.height = std::max(line.height, run.lineHeight.Of(usual));
  }
  layout.lines.push_back(line);
}

}  // namespace

void TextLayout::MeasureLines() {
  width = height = 0;
  for (const Line& line : lines) {
    width = std::max(width, line.width);
    height += line.height;
  }
}

void BreakLines(TextLayout& layout, float fontSize, float width, bool wrapping) {
  layout.fontSize = fontSize;
  layout.lines.clear();
  layout.brokeWords = false;
  // Because of rounding errors, a text might not fit into its own width.
  width += 0.001f * fontSize;

  std::vector<TextLetter>& letters = layout.letters;
  uint32_t begin = 0;
  uint32_t breakAt = 0;  // the last index at which this line may be broken
  float x = 0;
  for (uint32_t i = 0; i < letters.size(); ++i) {
    TextLetter& letter = letters[i];
    if (letter.code == '\n') {
      EndLine(layout, begin, i);
      begin = breakAt = i + 1;
      x = 0;
      continue;
    }
    const TextRun& run = layout.runs[letter.run];
    letter.x = x;
    letter.width = WidthOf(letter, run, run.size.Of(fontSize));
    x += letter.width;
    if (IsBlank(letter.code)) {
      breakAt = i + 1;
      continue;
    }
    if (MayBreakBefore(letters, begin, i)) breakAt = i;
    // A loop, because the rest of the word may be too long for the next line, too.
    while (wrapping && x > width && i > begin) {
      if (breakAt <= begin) {
        breakAt = i;
        layout.brokeWords = true;
      }
      float shift = letters[breakAt].x;
      EndLine(layout, begin, breakAt);
      begin = breakAt;
      for (uint32_t moved = begin; moved <= i; ++moved) letters[moved].x -= shift;
      x -= shift;
    }
  }
  EndLine(layout, begin, uint32_t(letters.size()));
  layout.MeasureLines();
}

void TurnWords(TextLayout& layout) {
  for (const TextLayout::Line& line : layout.lines) TurnWords(layout.letters, line.begin, line.end);
}

}  // namespace engine
