#include "libs/logging/CustomLog.h"

#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/PerRun.h"
#include "libs/base/Text.h"

namespace logging {

namespace {

struct State {
  std::string journal_hkey;
};

std::string TagOf(const CustomLog::Place& place) {
  std::string_view path = place.file_name();
  return Format("{0}:{1}", path.substr(path.find_last_of("/\\") + 1), place.line());
}

void Write(LogLevels level, std::string_view message, const CustomLog::Place& place) {
  ConsoleKind kind = level == LogLevels::Error     ? ConsoleKind::error
                     : level == LogLevels::Warning ? ConsoleKind::warning
                                                   : ConsoleKind::plain;
  std::string name = level == LogLevels::Info ? "" : "[" + NameOf(level) + "]";
  std::string time = TheClock().localNow().ToText("HH:mm:ss");
  TheConsole().Write(kind, Format("{0}: {1}[{2}] {3}", time, name, TagOf(place), message));
}

}  // namespace

void CustomLog::LogDebug(std::string_view message, Place place) { Write(LogLevels::Debug, message, place); }
void CustomLog::Log(std::string_view message, Place place) { Write(LogLevels::Info, message, place); }
void CustomLog::LogWarning(std::string_view message, Place place) {
  Write(LogLevels::Warning, message, place);
}
void CustomLog::LogError(std::string_view message, Place place) { Write(LogLevels::Error, message, place); }
void CustomLog::LogEditorOnly(LogLevels level, std::string_view message, Place place) {
  Write(level, message, place);
}

void CustomLog::LogErrorWithRovlogs(std::string_view message, FullLog, Place place) {
  Write(LogLevels::Error, message, place);
}

void CustomLog::LogException(const Error& error, Place place) {
  LogErrorWithRovlogs(Format("Exception: {0} \n [Stack]: {1}", error.message(), error.Describe()),
                      FullLog::attached, place);
}

void CustomLog::LogException(const ErrorPtr& error, Place place) { LogException(*error, place); }

void CustomLog::LogSyncException(const ErrorPtr& error, std::string_view cmd, Place place) {
  LogErrorWithRovlogs(
      Format("SyncException ({0}): {1} [Stack]: {2}", cmd, error->message(), error->Describe()),
      FullLog::attached, place);
}

void CustomLog::SetJournalKey(std::string key) { PerRun<State>().journal_hkey = std::move(key); }

}  // namespace logging
