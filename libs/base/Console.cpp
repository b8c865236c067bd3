#include "libs/base/Console.h"

#include <cstdio>
#include <utility>

#include "libs/base/Errors.h"
#include "libs/base/MainThread.h"
#include "libs/base/ResettableSingleton.h"

namespace base {

void Console::Write(ConsoleKind kind, std::string_view text, std::string_view trace) {
  if (onlyExceptions && kind != ConsoleKind::exception) return;
  ConsoleLine line{std::string(text), std::string(trace), kind};
  if (printing) Print(line);
  if (MainThread::IsCurrent())
    Tell(line);
  else
    MainThread::Post([line] { TheConsole().Tell(line); });
}

std::string Console::TakeHeldBack() {
  std::lock_guard guard(_lock);
  return std::exchange(_heldBack, {});
}

void Console::Print(const ConsoleLine& line) {
  bool grave = line.kind == ConsoleKind::error || line.kind == ConsoleKind::exception;
  std::string whole = line.text + (line.trace.empty() ? "\n" : "\n  " + line.trace + "\n");
  if (_holding) {
    std::lock_guard guard(_lock);
    _heldBack += whole;
    return;
  }
  std::fwrite(whole.data(), 1, whole.size(), grave ? stderr : stdout);
  if (!grave) std::fflush(stdout);
}

void Console::Tell(const ConsoleLine& line) {
  if (_telling) return _nestedLines.push_back(line);
  _telling = true;
  onLine.Raise(line);
  for (const ConsoleLine& answer : std::exchange(_nestedLines, {})) onLine.Raise(answer);
  _nestedLines.clear();
  _telling = false;
}

Console& TheConsole() { return ResettableSingleton<Console>(); }

void ReportCaughtError(std::source_location place) noexcept {
  ReportCaughtError(("an event of " + Describe(place)).c_str());
}

void ReportCaughtError(const char* what) noexcept {
  try {
    ErrorPtr error = ErrorPtr::Current();
    TheConsole().Write(ConsoleKind::exception, error->typeName() + ": " + error->message(),
                       "in " + std::string(what) + "\n" + error->Describe());
  } catch (...) {
    std::fputs("An error could not be reported\n", stderr);
  }
}

}  // namespace base
