#pragma once

#include "libs/base/Records.h"
#include "libs/base/Ref.h"
#include "libs/logging/LogManager.h"
#include "social_sdk/common/IKinswayLogger.h"

namespace account {

class IBrambleManager;

// The account client was set up or used wrongly, or the backend's answer lacks something that is needed.
class BrambleException : public Error {
 public:
  using Error::Error;
};

// Functions that all classes of the account client use.
struct BrambleHelper {
  static constexpr char LOG_TAG[] = "BrambleManager";

  // The account client that was set up last, even if its Destroy has been called since then.
  static Ref<IBrambleManager> Instance();
  static bool InstanceIsDestroyed();
  static void SetInstance(Ref<IBrambleManager> instance, bool isDestroyed);

  static void Log(std::string_view message, LogLevel level = LogLevel::Info);

  template <class T>
  static std::string Serialize(const T& object) {
    return ToJson(object, AccountJson);
  }
  template <Record T>
  static Json SerializeToJObject(const T& object) {
    return ToJsonValue(object, AccountJson);
  }
  template <Record T>
  static void Populate(const Json& json, T& object) {
    FillFromJson(object, json.ToText(), AccountJson);
  }
  // Reads a T from a text or from a JSON value.
  template <class T, class Source>
  static T Deserialize(const Source& json) {
    return FromJson<T>(json, AccountJson);
  }
  // Copies members of `from` that aren't null into `into`. Objects under the same key are merged likewise.
  static void Merge(Json& into, const Json& from);
};

// Writes the social SDK's log lines to the log of the libraries.
class BrambleLoggerWrapper final : public social_sdk::IKinswayLogger {
 public:
  void LogDebug(std::string_view tag, std::string_view message) override {
    Log(tag, LogLevel::Debug, message);
  }
  void LogInfo(std::string_view tag, std::string_view message) override { Log(tag, LogLevel::Info, message); }
  void LogWarning(std::string_view tag, std::string_view message) override {
    Log(tag, LogLevel::Warning, message);
  }
  void LogError(std::string_view tag, std::string_view message) override {
    Log(tag, LogLevel::Error, message);
  }
  void LogException(std::string_view tag, std::string_view message) override {
    Log(tag, LogLevel::Exception, message);
  }

 private:
  static void Log(std::string_view tag, LogLevel level, std::string_view message) {
    LogManager::Instance().Log(tag, level, message);
  }
};

}  // namespace account
