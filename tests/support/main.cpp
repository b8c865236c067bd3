// The main program of every test executable.
#define DOCTEST_CONFIG_IMPLEMENT
#include <doctest/doctest.h>

#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <string>
#include <vector>

#include "libs/base/Console.h"
#include "libs/base/ProgramFolder.h"
#include "libs/base/Random.h"
#include "libs/base/ResettableSingleton.h"
#include "tests/support/ExpectErrors.h"

namespace {

// The game's folder for saved files, which is deleted after each test case.
const std::filesystem::path deviceFolder =
    std::filesystem::temp_directory_path() / ("town-shop-test-" + std::to_string(getpid()));

void Hear(const base::ConsoleLine& line) {
  if (line.kind != base::ConsoleKind::exception) return;
  std::string whole = line.text + "\n" + line.trace;
  for (const std::string& part : ExpectErrors::parts)
    if (whole.find(part) != whole.npos) return;
  FAIL_CHECK("An error in the log: " << whole);
}

// Resets the game's whole state after each test case.
struct FreshStart : doctest::IReporter {
  explicit FreshStart(const doctest::ContextOptions&) {}

  // The console's lines are shown only when the test fails.
  void test_case_start(const doctest::TestCaseData&) override { Begin(); }
  void test_case_reenter(const doctest::TestCaseData&) override {
    Reset();
    Begin();
  }
  void test_case_end(const doctest::CurrentTestCaseStats& stats) override {
    Reset();
    if (stats.failure_flags != 0) std::fputs(_lines.c_str(), stderr);
    _lines.clear();
  }

  void report_query(const doctest::QueryData&) override {}
  void test_run_start() override {}
  void test_run_end(const doctest::TestRunStats&) override {}
  void test_case_exception(const doctest::TestCaseException&) override {}
  void subcase_start(const doctest::SubcaseSignature&) override {}
  void subcase_end() override {}
  void log_assert(const doctest::AssertData&) override {}
  void log_message(const doctest::MessageData&) override {}
  void test_case_skipped(const doctest::TestCaseData&) override {}

 private:
  void Begin() {
    base::TheConsole().HoldBack();
    base::Chance().Seed(1);  // the same random numbers in each run
    _listening = base::TheConsole().onLine.Add(Hear);
  }
  void Reset() {
    _lines += base::TheConsole().TakeHeldBack();
    base::ResetRun();
    remove_all(deviceFolder);
  }

  std::string _lines;
  base::Subscription _listening;
};
REGISTER_LISTENER("fresh start", 0, FreshStart);

}  // namespace

int main(int argc, char** argv) {
  base::EnterProgramFolder();  // so that tests find assets/ and demo/
  remove_all(deviceFolder);    // exists if an earlier run with the same process id was killed
  setenv("XDG_DATA_HOME", deviceFolder.c_str(), true);
  setenv("LC_ALL", "C", true);  // the game starts in English
  // Draws without the graphics card, as each card draws a little differently.
  setenv("LIBGL_ALWAYS_SOFTWARE", "1", true);
  return doctest::Context(argc, argv).run();
}
