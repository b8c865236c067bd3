/*
 * Evaluates template steps on a stack. Texts and arguments push one value; a function call or
 * concatenation replaces its operands with one text. A complete template therefore leaves exactly
 * one value, which becomes the result. Function names are put in small letters both when a
 * function is added and when it is called.
 */
#include "libs/l10n/syntax/TokenProcessor.h"

#include "libs/l10n/L10nErrors.h"

namespace l10n {
namespace {

std::string Concat(const FunctionArgs& args) {
  std::string text;
  for (size_t i = 0; i < args.operands.size(); ++i) text += args.GetText(i);
  return text;
}

}  // namespace

void TokenProcessor::SetFunction(std::shared_ptr<ITagFunction> function) {
  // The name is read before the pointer is moved away. A function whose name differs only in
  // capitals is replaced.
  std::string name = ToLower(function->Name());
  _tagFunctions[name] = std::move(function);
}

std::string TokenProcessor::ProcessTokens(std::span<const ParsedToken> tokens,
                                          const ArgumentValuesStorage& storage, Culture locale) const {
  std::vector<ArgumentValue> stack;
  stack.reserve(tokens.size());
  for (const auto& [type, value, count] : tokens) {
    if (type == TokenType::PlainText) {
      stack.emplace_back(value);
    } else if (type == TokenType::NamedArgument) {
      const ArgumentValue* argument = storage.namedArguments().Find(value);
      if (!argument) throw ArgumentValueNotFoundException(value);
      stack.push_back(*argument);
    } else {
      bool isConcat = type == TokenType::Concat;
      if (count == 0) throw InvalidOperationError("Function Arguments count may not be 0");
      if (count > stack.size())
        throw InvalidOperationError(
            Format("Not enough arguments in stack to call function '{0}'", isConcat ? "Concat" : value));
      // `args` views the top of the stack, so the text must be complete before the operands are
      // removed. With 3 values on the stack, a Concat of 3 leaves 1.
      FunctionArgs args{std::span(stack).last(count), storage, locale};
      std::string text = isConcat ? Concat(args) : Call(value, args);
      stack.resize(stack.size() - count);
      stack.emplace_back(std::move(text));
    }
  }
  // An empty list of tokens also fails here, because nothing was pushed.
  if (stack.size() != 1)
    throw InvalidOperationError(
        "Not all elements in stack were processed. Did you forget to add a call to Concat?");
  return stack[0].ToText(locale);
}

std::string TokenProcessor::Call(const std::string& name, const FunctionArgs& args) const {
  auto found = _tagFunctions.find(ToLower(name));
  if (found == _tagFunctions.end())
    throw InvalidOperationError(Format("Can not find function '{0}'. Did you forget to register it?", name));
  // The copied pointer keeps a function alive that replaces itself.
  std::string text = std::shared_ptr(found->second)->Invoke(args);
  // Exactly 262144 bytes still pass.
  if (text.size() > MaxResultSize)
    throw OverflowError(Format("The text of function '{0}' is too long", name));
  return text;
}

}  // namespace l10n
