/*
 * Turns the text between a script line's brackets into typed values. Get picks a Read overload by
 * the parameter's type; those for single values go through ValueOf, which yields either a value
 * stored in the context or the trimmed text. Error messages count arguments from 1, the code from
 * 0.
 */
#include "game/goals/scenario/StepArguments.h"

#include "libs/base/Text.h"

namespace goals {
namespace {

std::string Unquoted(std::string_view text) { return ReplaceAll(text, "\"", ""); }

}  // namespace

StepArguments::StepArguments(std::string_view text, const ScenarioContext& context)
    : _raw(Split(text, ',')), _context(context) {}

const std::string& StepArguments::At(size_t index) const {
  if (index >= _raw.size()) throw FormatError(Format("Argument {0} is missing", index + 1));
  return _raw[index];
}

void StepArguments::Refuse(size_t index, std::string_view wanted) const {
  throw FormatError(Format("Argument {0} is no {1}: {2}", index + 1, wanted, Trim(At(index))));
}

std::any StepArguments::ValueOf(size_t index) const {
  std::string_view text = At(index);
  // An @ anywhere makes the argument a key. The @ stays part of it, so " @guest " looks up
  // "@guest".
  if (text.find('@') != text.npos) {
    std::string key = WithoutWhiteSpace(text);
    if (const std::any* stored = _context.Find(key)) return *stored;
    throw FormatError("Parameter " + key + " not found");
  }
  while (text.starts_with(' ')) text.remove_prefix(1);
  while (text.ends_with(' ')) text.remove_suffix(1);
  return Unquoted(text);
}

void StepArguments::Read(size_t index, std::string& value) const {
  value = Exactly<std::string>(index, "text");
}

void StepArguments::Read(size_t index, int32_t& value) const {
  std::optional<int32_t> number = ParseNumber<int32_t>(Exactly<std::string>(index, "integer"));
  if (!number) Refuse(index, "integer");
  value = *number;
}

void StepArguments::Read(size_t index, TextList& value) const {
  // Bypasses ValueOf, so an argument with @ stays plain text here.
  for (; index < _raw.size(); ++index) value.push_back(WithoutWhiteSpace(Unquoted(_raw[index])));
}

void StepArguments::Read(size_t index, Vector2Int& value) const {
  value = Exactly<Vector2Int>(index, "grid position");
}

}  // namespace goals
