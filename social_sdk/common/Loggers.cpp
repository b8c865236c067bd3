#include "social_sdk/common/Loggers.h"

#include <cstdio>

#include "libs/base/Console.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace social_sdk {

namespace {
std::string Line(std::string_view tag, std::string_view message) { return Format("[{0}] {1}", tag, message); }
}  // namespace

void EngineKinswayLogger::LogInfo(std::string_view tag, std::string_view message) {
  TheConsole().Write(ConsoleKind::plain, Line(tag, message));
}
void EngineKinswayLogger::LogWarning(std::string_view tag, std::string_view message) {
  TheConsole().Write(ConsoleKind::warning, Line(tag, message));
}
void EngineKinswayLogger::LogError(std::string_view tag, std::string_view message) {
  TheConsole().Write(ConsoleKind::error, Line(tag, message));
}

void ConsoleKinswayLogger::LogInfo(std::string_view tag, std::string_view message) {
  std::puts(Line(tag, message).c_str());
}
void ConsoleKinswayLogger::LogWarning(std::string_view tag, std::string_view message) {
  std::puts(("WARNING!: " + Line(tag, message)).c_str());
}
void ConsoleKinswayLogger::LogError(std::string_view tag, std::string_view message) {
  throw Error(Line(tag, message));
}

}  // namespace social_sdk
