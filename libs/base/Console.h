#pragma once

#include <atomic>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Event.h"

namespace base {

ENUM(ConsoleKind, int32_t, plain, warning, error, exception)

struct ConsoleLine {
  std::string text;
  std::string trace;  // where an error or exception came from
  ConsoleKind kind = ConsoleKind::plain;
};

// The place where every log line ends up. It prints to the terminal and passes lines on to its
// listeners.
class Console {
 public:
  // Listeners are called on the main thread: inside this call, or a little later if another thread writes. A
  // line that a listener writes is passed to all listeners after the present line. Lines that they write in
  // answer to it go only to the terminal, so there is no endless loop.
  void Write(ConsoleKind kind, std::string_view text, std::string_view trace = {});

  Event<const ConsoleLine&> onLine;
  // Whether lines also go to the terminal.
  bool printing = true;
  // While it is set, all lines but exceptions are dropped.
  std::atomic<bool> onlyExceptions = false;
  // Keeps lines back instead of printing them: a test shows them only when it fails.
  void HoldBack() { _holding = true; }
  std::string TakeHeldBack();

 private:
  void Print(const ConsoleLine& line);
  void Tell(const ConsoleLine& line);

  bool _telling = false;
  std::vector<ConsoleLine> _nestedLines;  // lines that listeners wrote while they were called
  std::atomic<bool> _holding = false;
  std::mutex _lock;
  std::string _heldBack;
};

Console& TheConsole();

}  // namespace base
