#pragma once

#include "libs/base/Text.h"
#include "libs/base/TypeNames.h"
#include "libs/logging/LogManager.h"

namespace logging {

// The base of a library's log. The tag of its records is the name of the derived class without "Logger":
//
//   struct ShopLogger : Logger<ShopLogger> {};           // logs with the tag "Shop"
//   struct ShopLogger : KeelstoneLogger<ShopLogger> {};  // logs with the tag "KeelstoneShop"
template <class T>
struct Logger {
  static constexpr std::string_view TagPrefix = "";

  static std::string Tag() {
    std::string_view name = NameOfType<T>();
    return std::string(T::TagPrefix).append(name.substr(0, name.find("Logger")));
  }
  template <class... Args>
  static void Log(LogLevel logLevel, std::string_view format, const Args&... args) {
    LogManager::Instance().Log(Tag(), logLevel,
                               sizeof...(Args) ? Format(format, args...) : std::string(format));
  }
  template <class... Args>
  static void LogDebug(std::string_view format, const Args&... args) {
    Log(LogLevel::Debug, format, args...);
  }
  template <class... Args>
  static void LogInfo(std::string_view format, const Args&... args) {
    Log(LogLevel::Info, format, args...);
  }
  template <class... Args>
  static void LogWarning(std::string_view format, const Args&... args) {
    Log(LogLevel::Warning, format, args...);
  }
  template <class... Args>
  static void LogError(std::string_view format, const Args&... args) {
    Log(LogLevel::Error, format, args...);
  }
  template <class... Args>
  static void LogException(std::string_view format, const Args&... args) {
    Log(LogLevel::Exception, format, args...);
  }
};

template <class T>
struct KeelstoneLogger : Logger<T> {
  static constexpr std::string_view TagPrefix = "Keelstone";
};

}  // namespace logging
