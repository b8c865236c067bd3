#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Json.h"

namespace demo {

// The words of one step of a tour, taken from the left. A word ends at a blank, unless that stands in quotes
// or braces. A word that isn't of the wanted form raises a FormatError.
class StepReader {
 public:
  explicit StepReader(std::string_view step);

  bool empty() const { return _next == _words.size(); }
  // The next word as it is written; empty at the end.
  std::string_view next() const { return empty() ? std::string_view() : _words[_next]; }
  // Takes the next word if it is this one.
  bool Take(std::string_view word);

  // `what` names what is missing: "a target".
  std::string Word(const char* what);
  std::string Text(const char* what);  // without its quotes, if it has any
  int Whole(const char* what);
  // Reads "2.5", "90s", "5m", "2h" or "1d".
  double Seconds(std::optional<double> otherwise = {});
  Json Value();  // {} at the end
  void ExpectEnd() const;

 private:
  std::vector<std::string> _words;
  size_t _next = 0;
};

// A text in quotes without them; \" stands for a quote.
std::string Unquoted(std::string_view word);
// Splits at each separator that stands outside quotes and braces; empty parts are left out.
std::vector<std::string> SplitOutsideQuotes(std::string_view text, std::string_view separators);

// Cuts the text of a tour into steps: one in each line, or over several lines while a brace is open. Comments
// are left out.
class Script {
 public:
  struct Step {
    std::string text;
    int line = 0;
  };
  // The step that this line completes, if any.
  std::optional<Step> AddLine(std::string_view line);
  // The step that is left at the end because its braces never close.
  std::optional<Step> Finish();

 private:
  Step _step;
  int _lines = 0;
};

}  // namespace demo
