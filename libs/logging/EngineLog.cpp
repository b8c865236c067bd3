/*
 * Formats lines and writes them to the console if their level is high enough and the log isn't
 * muted. A filter can stand before another log and refuse lines by tag. Both keep the latest line,
 * even a refused one, so that a caller can store it elsewhere.
 */
#include "libs/logging/EngineLog.h"

#include "libs/base/Clock.h"
#include "libs/base/Console.h"

namespace logging {

namespace {

ConsoleKind KindOf(LogLevels level) {
  switch (level) {
    case LogLevels::Error:
      return ConsoleKind::error;
    case LogLevels::Warning:
      return ConsoleKind::warning;
    default:
      return ConsoleKind::plain;
  }
}

}  // namespace

std::string EngineLog::LineOf(LogLevels level, std::string_view tag, std::string_view subtag,
                              std::string_view message) {
  std::string line = TheClock().localNow().ToText("HH:mm:ss") + ": ";
  // Info is left unmarked: "12:30:05: [Shop] open". A subtag gives "[Shop:Offers]".
  if (level != LogLevels::Info) line += "[" + NameOf(level) + "]";
  line.append("[").append(tag);
  if (!subtag.empty()) line.append(":").append(subtag);
  return line.append("] ").append(message);
}

bool EngineLog::Write(LogLevels level, std::string_view tag, std::string_view subtag,
                      std::string_view message) {
  _lastLogMessage = _mute ? "" : LineOf(level, tag, subtag, message);
  if (!NeedToLogToConsole(level)) return false;
  // A muted line counts as accepted, so callers don't treat it as refused.
  if (_mute) return true;
  if (_tempLogStorageCount > 0) _queue.push_back(_lastLogMessage);
  // At most one line was added, so removing one is enough. With a count of 2, the third line
  // pushes out the first; with 0 the queue stays empty.
  if (_queue.size() > _tempLogStorageCount) _queue.pop_front();
  // Listeners may log again and change `_lastLogMessage`. This is safe: the console copies the text first.
  TheConsole().Write(KindOf(level), _lastLogMessage);
  return true;
}

std::string EngineLog::GetTempLog() const {
  std::string text;
  for (const std::string& line : _queue) text += line + "\n";
  return text;
}

void EngineLog::SetMute(bool mute) { TheConsole().onlyExceptions = _mute = mute; }

bool LogFilter::Write(LogLevels level, std::string_view tag, std::string_view subtag,
                      std::string_view message) {
  // An unlisted tag gives null and passes. The subtag plays no part.
  const bool* allowed = _logTags.Find(tag);
  if (allowed && !*allowed) {
    _lastLogMessage = mute() ? "" : EngineLog::LineOf(level, tag, subtag, message);
    return false;
  }
  bool written = _log->Log(level, tag, subtag, message);
  _lastLogMessage = _log->GetLastLogMessage();
  return written;
}

}  // namespace logging
