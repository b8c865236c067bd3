#pragma once

#include <string>
#include <vector>

#include "engine/Vector2Int.h"
#include "game/goals/ScriptText.h"
#include "game/goals/scenario/ScenarioContext.h"
#include "libs/base/Ref.h"

namespace goals {

// A parameter of this type takes all remaining arguments of the line, without quotes and white space.
using TextList = std::vector<std::string>;

// The arguments between the brackets of a script's line. Get reads an argument as a text, a number, a list,
// an enumeration, or as a cell or Ref that an earlier step has stored. An empty argument is an empty text or
// 0. Get throws a FormatError if the argument is missing or has another type.
class StepArguments {
 public:
  StepArguments(std::string_view text, const ScenarioContext& context);

  template <class T>
  T Get(size_t index) const {
    T value{};
    if (!At(index).empty()) Read(index, value);
    return value;
  }

 private:
  const std::string& At(size_t index) const;
  std::any ValueOf(size_t index) const;
  [[noreturn]] void Refuse(size_t index, std::string_view wanted) const;

  template <class T>
  T Exactly(size_t index, std::string_view wanted) const {
    std::any value = ValueOf(index);
    if (const T* found = std::any_cast<T>(&value)) return *found;
    Refuse(index, wanted);
  }

  void Read(size_t index, std::string& value) const;
  void Read(size_t index, int32_t& value) const;
  void Read(size_t index, TextList& value) const;
  void Read(size_t index, Vector2Int& value) const;
  template <class T>
  void Read(size_t index, Ref<T>& value) const {
    if (ValueOf(index).has_value()) value = Exactly<Ref<T>>(index, NameOfType<T>());
  }
  template <NamedEnum E>
  void Read(size_t index, E& value) const {
    std::optional<E> named = ParseExactName<E>(Get<std::string>(index));
    if (!named) Refuse(index, NameOfType<E>());
    value = *named;
  }

  std::vector<std::string> _raw;
  const ScenarioContext& _context;
};

}  // namespace goals
