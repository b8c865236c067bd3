/*
 * Records every address it is asked to open, and starts the desktop's opener as a separate process
 * for web addresses if `hasDesktop` is set. Parsing and starting happen inside CatchAndLog.
 */
#include "engine/device/services/Browser.h"

#include <spawn.h>
#include <sys/wait.h>

#include <thread>

#include "engine/net/WebAddress.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Console.h"
#include "libs/base/ResettableSingleton.h"

extern char** environ;

namespace engine {
namespace {

// The address is passed as an argument, not through a shell, so it can't run commands.
void HandToDesktop(std::string address) {
  // The argument list takes pointers to non-const characters, hence an array instead of a literal,
  // and an `address` passed by value.
  char program[] = "xdg-open";
  char* arguments[] = {program, address.data(), nullptr};
  pid_t started;
  if (posix_spawnp(&started, program, nullptr, nullptr, arguments, environ) != 0) {
    TheConsole().Write(ConsoleKind::warning, "The desktop can't open web addresses");
    return;
  }
  // A child process that has ended stays in the process table until its parent waits for it. The
  // thread does this, because waiting here would block the game while the opener runs.
  std::thread([started] { waitpid(started, nullptr, 0); }).detach();
}

}  // namespace

void Browser::Open(const std::string& address) {
  opened.push_back(address);
  CatchAndLog("opening a web address", [&] {
    std::string scheme = WebAddress::Parse(address).scheme;
    if (hasDesktop && (scheme == "http" || scheme == "https")) HandToDesktop(address);
  });
}

Browser& TheBrowser() { return ResettableSingleton<Browser>(); }

}  // namespace engine
