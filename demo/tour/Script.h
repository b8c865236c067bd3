#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Json.h"

namespace demo {

// Reads the words of a step from left to right. A word ends at a space, unless the space is in quotes or
// braces. Raises a FormatError if a word doesn't have the expected form.
class StepReader {
 public:
  explicit StepReader(std::string_view step);

  bool empty() const { return _next == _words.size(); }
  // The next word as it is written; empty if the step has no more words.
  std::string_view next() const { return empty() ? std::string_view() : _words[_next]; }
  // Skips the next word if it equals `word`. Returns whether it was skipped.
  bool Take(std::string_view word);

  // `what` names the word in the error that is raised if it is missing, for example "a target".
  std::string Word(const char* what);
  std::string Text(const char* what);  // returned without quotes
  int Whole(const char* what);
  // Reads "2.5", "90s", "5m", "2h" or "1d". `otherwise`: if there are no more words.
  double Seconds(std::optional<double> otherwise = {});
  Json Value();  // returns {} if the step has no more words
  void ExpectEnd() const;

 private:
  std::vector<std::string> _words;
  size_t _next = 0;
};

// Removes the quotes around a text; \" inside becomes a quote.
std::string Unquoted(std::string_view word);
// Splits at each separator that stands outside quotes and braces; empty parts are left out.
std::vector<std::string> SplitOutsideQuotes(std::string_view text, std::string_view separators);

// Splits a tour into steps. A step is one line, or several lines while a brace is open. Comments are removed.
class Script {
 public:
  struct Step {
    std::string text;
    int line = 0;
  };
  // Returns the step that this line completes, if any.
  std::optional<Step> AddLine(std::string_view line);
  // After the last line: returns the unfinished step if a brace is still open.
  std::optional<Step> Finish();

 private:
  Step _step;
  int _lines = 0;
};

}  // namespace demo
