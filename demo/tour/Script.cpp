/*
 * Turns the text of a script into steps, and a step into words. Script collects lines until the
 * braces are closed and hands the step out; StepReader splits a step at spaces outside quotes and
 * braces, drops a comment at its end, and gives the words one by one as text, numbers, times or
 * JSON. Both follow quotes and braces with Nesting. Words that don't fit raise a FormatError.
 */
#include "demo/tour/Script.h"

#include <algorithm>
#include <cmath>

#include "libs/base/Text.h"

namespace demo {
namespace {

// Keeps track of quotes and braces while a text is read character by character.
struct Nesting {
  // Whether this next character is outside all quotes and braces.
  bool Passes(char letter) {
    bool wasOutside = isOutside();
    if (std::exchange(escaped, false)) return false;
    if (quoted) {
      escaped = letter == '\\';
      quoted = letter != '"';
    } else if (letter == '"') {
      quoted = true;
    } else {
      depth += (letter == '{' || letter == '[') - (letter == '}' || letter == ']');
    }
    // Both must hold: a closing quote or brace was inside before it and an opening one is inside
    // after it, so neither can separate.
    return wasOutside && isOutside();
  }
  bool isOutside() const { return !quoted && depth <= 0; }

  bool quoted = false, escaped = false;
  int depth = 0;
};

}  // namespace

std::vector<std::string> SplitOutsideQuotes(std::string_view text, std::string_view separators) {
  std::vector<std::string> parts(1);
  Nesting nesting;
  for (char letter : text) {
    if (nesting.Passes(letter) && separators.find(letter) != std::string_view::npos)
      parts.emplace_back();
    else
      parts.back() += letter;
  }
  if (!nesting.isOutside()) throw FormatError("A quote or a brace is never closed");
  // Separators in a row leave empty parts. Without them no word is empty, which Seconds needs for
  // back().
  std::erase(parts, "");
  return parts;
}

std::string Unquoted(std::string_view word) {
  return word.starts_with('"') ? Json::Parse(word).AsText() : std::string(word);
}

StepReader::StepReader(std::string_view step) : _words(SplitOutsideQuotes(step, " \t\r\n")) {
  _words.erase(std::ranges::find(_words, "#"), _words.end());
}

bool StepReader::Take(std::string_view word) {
  if (next() != word) return false;
  ++_next;
  return true;
}

std::string StepReader::Word(const char* what) {
  if (empty()) throw FormatError(Format("This needs {0}", what));
  return _words[_next++];
}

std::string StepReader::Text(const char* what) { return Unquoted(Word(what)); }

int StepReader::Whole(const char* what) {
  std::string word = Word(what);
  if (std::optional<int> number = ParseNumber<int>(word); number && *number >= 0) return *number;
  throw FormatError(Format("This needs {0}, not {1}", what, word));
}

double StepReader::Seconds(std::optional<double> otherwise) {
  if (empty() && otherwise) return *otherwise;
  std::string word = Word("a time");
  constexpr double factors[] = {1, 60, 3600, 86400};
  // The letter's position selects the factor: 5m finds 1, which gives 5 * 60 = 300. Without a
  // letter the whole word counts as seconds.
  size_t unit = std::string_view("smhd").find(word.back());
  bool hasUnit = unit != std::string_view::npos;
  std::optional<double> number = ParseNumber<double>(word.substr(0, word.size() - hasUnit));
  if (!number || !std::isfinite(*number) || *number < 0)
    throw FormatError(Format("This needs a time such as 2.5, 5m or 2h, not {0}", word));
  return *number * (hasUnit ? factors[unit] : 1);
}

Json StepReader::Value() { return empty() ? Json::Object() : Json::Parse(Word(""), JsonReader::relaxed); }

void StepReader::ExpectEnd() const {
  if (!empty()) throw FormatError(Format("What does {0} mean here?", next()));
}

std::optional<Script::Step> Script::AddLine(std::string_view line) {
  ++_lines;
  if (_step.text.empty()) _step.line = _lines;
  Nesting nesting;
  // Only the text is kept between calls, so the state after the earlier lines is computed again.
  for (char letter : _step.text) nesting.Passes(letter);
  line = Trim(line);
  for (size_t i = 0; i < line.size(); ++i) {
    // A # inside a word, such as a#b, stays in the text.
    if (line[i] == '#' && !nesting.quoted && (i == 0 || line[i - 1] == ' ')) break;
    nesting.Passes(line[i]);
    _step.text += line[i];
  }
  // Only open braces continue a step on the next line. A quote left open outside braces ends the
  // step here, and SplitOutsideQuotes then rejects it.
  if (nesting.depth <= 0) return Finish();
  _step.text += '\n';
  return std::nullopt;
}

std::optional<Script::Step> Script::Finish() {
  if (_step.text.empty()) return std::nullopt;
  _step.text = std::string(Trim(_step.text));
  // Leaves an empty `_step`, so that the next line sets a new line number.
  return std::exchange(_step, {});
}

}  // namespace demo
