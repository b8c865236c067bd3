/*
 * Follows log lines between the engine's console, CustomLog, the libraries' LogManager and the
 * logs kept in memory. Shown and Makers subscribe to events and keep what arrives, so that the
 * tests can compare whole lists and reports. The console, the clock and CustomLog are shared
 * state, so the tests that use them set them up before they log. The last two tests use memory
 * handlers of their own and look at what happens when records don't fit.
 */
#include "libs/logging/CustomLog.h"

#include <doctest/doctest.h>

#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/logging/EngineLog.h"
#include "libs/logging/MemoryLogHandler.h"
#include "tests/support/ExpectErrors.h"

using namespace logging;

namespace {

using Texts = std::vector<std::string>;

// Records the lines of the console, with their kinds.
struct Shown : base::Tracked {
  Texts lines;
  Shown() { base::TheConsole().onLine.Add(this, &Shown::OnLine); }
  void OnLine(const base::ConsoleLine& line) { lines.push_back(base::NameOf(line.kind) + " " + line.text); }
};
Texts Remembered() {
  Texts lines;
  for (const LogRecord& record : CustomLog::memoryLogHandler().LogRecords())
    lines.push_back(base::NameOf(record.Level) + " " + record.Message);
  return lines;
}

// Keeps two kinds of reports apart: logged errors arrive through onRemoteError, an exception
// caught by CatchAndLog through onException.
struct Makers : base::Tracked {
  std::vector<RemoteError> errors;
  Texts exceptions;
  Makers() {
    CustomLog::onRemoteError().Add(this, &Makers::OnError);
    CustomLog::onException().Add(this, &Makers::OnException);
  }
  void OnError(const RemoteError& error) { errors.push_back(error); }
  void OnException(const std::string& text) { exceptions.push_back(text); }
};

}  // namespace

TEST_CASE("each line of the console reaches the memory log once, even if it isn't shown") {
  // The sum spells out 01:02:03, the time that CustomLog puts before its lines.
  base::TheClock().SetByHand(3600 + 2 * 60 + 3);
  CustomLog::Init();
  // The second call must not make lines arrive twice.
  CustomLog::Init();
  // Both names point six lines below themselves: `first` to the line that logs "open", "shut" and
  // "broken", `second` to the one that logs "quiet". Adding or removing a line in between changes
  // the distance, and then neither the filter nor the expected texts match.
  const std::string first = "CustomLog.cpp:" + std::to_string(__LINE__ + 6);
  const std::string second = "CustomLog.cpp:" + std::to_string(__LINE__ + 6);
  LogFilter filter(std::make_unique<EngineLog>(LogLevels::Warning), {{first, true}, {second, false}});
  CustomLog::SetLog([&] { return Ref<ILog>(&filter); });
  Shown shown;

  CustomLog::Log("open"), CustomLog::LogWarning("shut"), CustomLog::LogError("broken");
  CustomLog::LogWarning("quiet");
  // Of these two lines, only the error keeps its trace in the memory log.
  base::TheConsole().Write(base::ConsoleKind::error, "engine", "its trace");
  base::TheConsole().Write(base::ConsoleKind::plain, "engine", "its trace");
  LogManager::Instance().Log("Http", LogLevel::Error, "lost");

  std::string at = "[" + first + "] ";
  // "open" is missing because Debug is below the Warning level of the EngineLog, and "quiet"
  // because the filter turns off its source line.
  CHECK(shown.lines == Texts{"warning 01:02:03: [Warning]" + at + "shut",
                             "error 01:02:03: [Error]" + at + "broken", "error engine", "plain engine",
                             "error [Error] [Http]: lost"});
  // The memory log has these two lines as well, so neither the level nor the filter applies to it.
  CHECK(Remembered() == Texts{"Debug 01:02:03: " + at + "open", "Warning 01:02:03: [Warning]" + at + "shut",
                              "Error 01:02:03: [Error]" + at + "broken",
                              "Warning 01:02:03: [Warning][" + second + "] quiet", "Error engine\nits trace",
                              "Debug engine", "Error [Error] [Http]: lost"});
}

TEST_CASE("marked errors and exceptions are sent to the remote log, with their source") {
  ExpectErrors expected("thrown");
  CustomLog::Init();
  Makers makers;
  // No journal key is set yet, so this report has an empty "journal_hkey", while the next one has
  // "j7".
  CustomLog::LogErrorWithRovlogs("early");
  CustomLog::SetJournalKey("j7");
  CustomLog::LogSyncException(base::TimeoutError("too late"), "xclient.sync",
                              std::source_location::current());
  // A library's warning isn't reported, but its error is. With the two calls above, that makes
  // three reports.
  LogManager::Instance().Log("Http", LogLevel::Warning, "slow");
  LogManager::Instance().Log("Http", LogLevel::Error, "lost");
  base::CatchAndLog("frame", [] { throw base::TimeoutError("thrown"); });

  REQUIRE(makers.errors.size() == 3);
  CHECK(makers.errors[0].message == "early");
  CHECK(!makers.errors[0].withFullLog);
  CHECK(makers.errors[0].additionalFields.At("journal_hkey") == "");
  CHECK(makers.errors[1].message.starts_with(
      "SyncException (xclient.sync): too late [Stack]: TimeoutError: too late"));
  CHECK(makers.errors[1].withFullLog);
  CHECK(makers.errors[1].additionalFields.At("journal_hkey") == "j7");
  CHECK(makers.errors[1].additionalFields.At("sourceFilePath") == "tests/libs/logging/CustomLog.cpp");
  CHECK(makers.errors[2].message == "lost");
  REQUIRE(makers.exceptions.size() == 1);
  CHECK(makers.exceptions[0].starts_with("TimeoutError: thrown\n"));
}

TEST_CASE("a huge record doesn't remove the others from the live log") {
  MemoryLogHandler memory(1000);
  memory.Log("M", LogLevel::Debug, "logged in");
  memory.Log("M", LogLevel::Debug, std::string(1000, 'x'));
  CHECK(memory.LogRecords().size() == 1);
}

TEST_CASE("records that leave the live log are collected in chunks, and new chunks replace the oldest") {
  CustomMemoryLogHandler memory(100);
  memory.SetChunkCount(2);
  // Logs more records, then returns the ids in the two chunk slots, where -1 means that the slot
  // wasn't used yet.
  auto idsAfter = [&](int records) {
    std::string half(300'000, 'x');  // two of these fill a chunk
    for (int i = 0; i < records; ++i) memory.Log("M", LogLevel::Debug, half);
    return std::pair(memory.GetPendingChunks()[0].id, memory.GetPendingChunks()[1].id);
  };
  // One text is far longer than the live log's limit of 100, so each record moves on to the chunks
  // at once. Records 1 and 2 fill chunk 0, records 3 and 4 fill chunk 1.
  CHECK(idsAfter(1) == std::pair(0, -1));
  CHECK(idsAfter(1) == std::pair(0, -1));
  CHECK(idsAfter(2) == std::pair(0, 1));
  // Record 5 opens chunk 2 in the cleared slot and record 6 fills it. Record 7 then opens chunk 3
  // in place of chunk 1, although that one was never cleared.
  memory.GetPendingChunks()[0].Clear();
  CHECK(idsAfter(1) == std::pair(2, 1));
  CHECK(idsAfter(2) == std::pair(2, 3));
  CHECK(memory.LogRecords().empty());
  CHECK(memory.CurrentSize() == 0);
}
