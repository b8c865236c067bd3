#pragma once

#include <string>

#include "demo/keep/Report.h"
#include "libs/base/Subscription.h"

namespace keep {

// Tells the town once a second what has changed in the player's state, so that it can keep the shop. The
// first report leaves with the frame of the first sync: what it lacks wasn't understood, for nobody has used
// it yet. A report waits in the same queue as every command: it arrives behind those whose effects it holds.
// Only a client that is pointed at the town has one.
class Reporter final : public Tracked {
 public:
  explicit Reporter(IIoC& ioc);

  // Without waiting for the second to pass. It leaves with the next frame.
  void ReportNow();

 private:
  void Frame();
  void OnPreSync();
  void OnSyncReady();
  void OnSent(const std::string& command);

  IIoC& _ioc;
  Report::Messages _told;
  Subscription _complaints;   // while the first sync is handed out
  bool _lacksSome = false;    // there were some: what the town has told isn't all here
  bool _townHasNews = false;  // its rules may have changed something, which it saves with a report
  double _due = 0;
};

}  // namespace keep
