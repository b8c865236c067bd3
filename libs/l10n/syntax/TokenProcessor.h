#pragma once

#include <map>
#include <memory>

#include "libs/l10n/syntax/Arguments.h"
#include "libs/l10n/syntax/StringTokenizer.h"

namespace l10n {

// A function that templates call as "[name, operand, …]".
class ITagFunction {
 public:
  virtual ~ITagFunction() = default;
  virtual std::string Name() const = 0;  // capitals don't matter
  virtual std::string Invoke(const FunctionArgs& args) = 0;
};

// Turns parsed templates into texts. Templates can call the functions that were added with SetFunction.
class TokenProcessor {
 public:
  // In bytes. A longer result of a function raises an OverflowError: nested calls could multiply a text.
  static constexpr size_t MaxResultSize = 256 * 1024;

  bool HasFunction(std::string_view name) const { return _tagFunctions.contains(ToLower(name)); }
  void SetFunction(std::shared_ptr<ITagFunction> function);

  // Raises an error if an argument or function is missing, or if the tokens aren't a complete template.
  std::string ProcessTokens(std::span<const ParsedToken> tokens, const ArgumentValuesStorage& storage,
                            Culture locale) const;

 private:
  std::string Call(const std::string& name, const FunctionArgs& args) const;

  std::map<std::string, std::shared_ptr<ITagFunction>> _tagFunctions;  // by their names in small letters
};

}  // namespace l10n
