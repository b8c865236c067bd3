/*
 * Turns exceptions of every kind into Error objects that know where they were made, and describes
 * them as text. An ErrorPtr owns the exception through `_thrown`, while `_error` points at the
 * Error inside it; Current wraps the exception being handled, and Throw raises the same object
 * again. Error::Describe follows the inner errors recursively and takes places from
 * base::Describe.
 */
#include "libs/base/Errors.h"

#include <string_view>
#include <typeinfo>

#include "libs/base/TypeNames.h"

namespace base {

// Turns "void core::Start::Connect(int)" into "Connect".
std::string_view FunctionName(const std::source_location& place) {
  std::string_view signature = place.function_name();
  if (signature.find("(anonymous class)") != std::string_view::npos) return "a lambda";
  constexpr std::string_view unnamed = "(anonymous namespace)::";
  // The prefix holds a parenthesis itself, so it goes before the parameter list is searched for:
  // "void (anonymous namespace)::Run(int)" becomes "Run(int)", then "Run".
  if (size_t found = signature.rfind(unnamed, signature.rfind('(')); found != std::string_view::npos)
    signature.remove_prefix(found + unnamed.size());
  signature = signature.substr(0, signature.find('('));
  size_t begin = signature.find_last_of(" :*&");
  return begin == std::string_view::npos ? signature : signature.substr(begin + 1);
}

std::string Describe(const std::source_location& place) {
  return std::string(place.file_name()) + ":" + std::to_string(place.line()) + " in " +
         std::string(FunctionName(place));
}

ErrorPtr::ErrorPtr(std::exception_ptr thrown) : _thrown(std::move(thrown)) {
  // Finds the Error object inside `_thrown`. Rethrowing doesn't copy the object, so the pointer stays valid.
  try {
    std::rethrow_exception(_thrown);
  } catch (const Error& error) {
    _error = &error;
  } catch (const std::exception& foreign) {
    *this = ErrorPtr(Error(NameOfType(typeid(foreign)) + ": " + foreign.what()));
  } catch (...) {
    *this = ErrorPtr(Error("Unknown error"));
  }
}

ErrorPtr ErrorPtr::Current() { return ErrorPtr(std::current_exception()); }

void ErrorPtr::Throw() const {
  if (!_thrown) throw NullReferenceError("No error to raise");
  std::rethrow_exception(_thrown);
}

Error::Error(std::string message, ErrorPtr inner, std::source_location place)
    : _message(std::move(message)), _inner(std::move(inner)), _place(place) {}

std::string Error::typeName() const { return NameOfType(typeid(*this)); }

std::string Error::Describe() const {
  std::string text = typeName() + ": " + _message + " (" + place() + ")";
  // An AggregateError's inner error is also the first of its list, so following both would print
  // it twice.
  if (auto* several = dynamic_cast<const AggregateError*>(this)) {
    for (const ErrorPtr& error : several->errors()) text += "\n" + error->Describe();
  } else if (_inner) {
    text += "\n" + _inner->Describe();
  }
  return text;
}

// Bases are initialized before members, so `errors.front()` is copied before `_errors` takes the
// vector. An empty list gives no inner error.
AggregateError::AggregateError(std::string message, std::vector<ErrorPtr> errors, std::source_location place)
    : Error(std::move(message), errors.empty() ? ErrorPtr() : errors.front(), place),
      _errors(std::move(errors)) {}

}  // namespace base
