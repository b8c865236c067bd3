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

// Receives every log line, prints it to the terminal, and passes it on to the listeners of `onLine`.
class Console {
 public:
  // Listeners are called on the main thread: inside this call, or a little later if another thread writes.
  // They also get lines that a listener writes. But answers to these are only printed, to avoid a loop.
  void Write(ConsoleKind kind, std::string_view text, std::string_view trace = {});

  Event<const ConsoleLine&> onLine;
  // If false, lines only go to the listeners.
  bool printing = true;
  // While this is true, all lines but exceptions are dropped.
  std::atomic<bool> onlyExceptions = false;
  // After HoldBack, lines are stored instead of printed. A test prints them only if it fails.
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
