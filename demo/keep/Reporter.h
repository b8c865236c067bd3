#pragma once

#include <string>
#include <vector>

#include "demo/keep/Report.h"
#include "libs/base/Subscription.h"

namespace keep {

struct MarkCommand;
struct SavedCommand;

// Tells the town once a second what has changed in the player's state, so that it can keep the shop. The
// first report leaves with the frame of the first sync: what it lacks wasn't understood, for nobody has used
// it yet. A report waits in the same queue as every command: it arrives behind those whose effects it holds.
// Only a client that is pointed at the town has one.
class Reporter final : public Tracked {
 public:
  explicit Reporter(IIoC& ioc);

  // Without waiting for the second to pass. It leaves with the next frame.
  void ReportNow();
  // The same for a player who leaves, again and again until the town has saved his shop: it first waits until
  // its last answers have come here.
  void BeginLast() { _isSaved = false; }
  void ReportLast();
  bool isSaved() const { return _isSaved || !_isWanted; }
  // He has one, and the line to it holds.
  bool hasShop() const;

 private:
  void Frame();
  void OnPreSync();
  void OnSyncReady();
  void OnSent(const std::string& command);
  void OnMark(const MarkCommand& mark);
  void OnSaved(const SavedCommand&) { _isSaved = true; }

  IIoC& _ioc;
  bool _isWanted = false;  // the server is our town
  Report::Messages _told;
  Subscription _complaints;     // while the first sync is handed out
  bool _lacksSome = false;      // there were some: what the town has told isn't all here
  bool _townHasNews = false;    // its rules may have changed something, which it saves with a report
  std::vector<int64_t> _heard;  // the town's marks since the last report
  bool _leaves = false, _isSaved = false;
  double _due = 0;
};

}  // namespace keep
