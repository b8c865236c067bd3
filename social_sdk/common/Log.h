#pragma once

#include <memory>
#include <optional>
#include <string>

#include "libs/base/Text.h"
#include "libs/logging/WithoutSecrets.h"
#include "social_sdk/common/IKinswayLogger.h"
#include "social_sdk/common/Tools.h"

namespace social_sdk {

struct KinswayLoggerSettings {
  bool shouldDebug = true;
  bool shouldTrace = true;
  bool shouldThrow = true;  // if false, errors are logged as traces
  bool warningsAsErrors = false;
  std::string tag = "Kinsway►";

  void SetLogsEnabled(bool enabled) {
    shouldDebug = shouldTrace = shouldThrow = enabled;
    warningsAsErrors = !enabled;
  }
};

// The SDK's log. The arguments after a message fill its placeholders. Secrets are removed from structs and
// JSON, but not from texts: never pass a token, device id, signature or receipt as a text.
class Log {
 public:
  static KinswayLoggerSettings& settings();
  // Returns the engine's logger unless another was set.
  static const std::shared_ptr<IKinswayLogger>& logger();
  static void SetLogger(std::shared_ptr<IKinswayLogger> logger);

  template <class T>
  static void Debug(const T& object) {
    if (settings().shouldDebug) logger()->LogDebug(settings().tag, ObjectToString(object));
  }
  template <class... Context>
  static void Trace(std::string_view message, const Context&... context) {
    if (settings().shouldTrace) logger()->LogInfo(settings().tag, FormatMessage(message, context...));
  }
  template <class... Context>
  static void Warning(std::string_view message, const Context&... context) {
    WriteWarning(FormatMessage(message, context...));
  }
  template <class... Context>
  static void Error(std::string_view message, const Context&... context) {
    WriteError(FormatMessage(message, context...));
  }
  // Logs the error, with `message` in a separate line above the error.
  static void Exception(const ErrorPtr& error, std::optional<std::string> message = "");

  // Logs an error if `predicate` is false. Returns `predicate`.
  template <class... Context>
  static bool Assert(bool predicate, std::string_view message = {}, const Context&... context) {
    if (!predicate)
      WriteError((message.empty() ? "Assertion failed!" : "Assertion failed! ") +
                 FormatMessage(message, context...));
    return predicate;
  }

  // Fills the placeholders. Without arguments the message stays as it is, braces included.
  template <class... Context>
  static std::string FormatMessage(std::string_view message, const Context&... context) {
    if constexpr (sizeof...(Context) == 0)
      return std::string(message);
    else
      return FormatLoosely(message, ObjectToString(context)...);
  }
  template <class T>
  static std::string ObjectToString(const T& object) {
    if constexpr (std::constructible_from<TextArg, const T&>)
      return Format("{0}", object);
    else
      return WithoutSecrets(Tools::JSONSerialize(object));
  }

 private:
  static void WriteWarning(const std::string& text);
  static void WriteError(const std::string& text);
};

// Returns the name of the object's class. Many log lines begin with it.
template <class T>
std::string ClassName(const T& object) {
  return NameOfType(typeid(object));
}
template <class T>
std::string FullClassName(const T& object) {
  return FullNameOfType(typeid(object));
}

}  // namespace social_sdk
