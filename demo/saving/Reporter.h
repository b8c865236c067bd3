#pragma once

#include <string>
#include <vector>

#include "demo/saving/PlayerStateReport.h"
#include "libs/base/Subscription.h"

namespace saving {

struct MarkCommand;
struct SavedCommand;

// Reports to the town once a second what has changed in the player's state, so that it can keep the shop. The
// first report is made in the frame of the first sync, before anything could change: whatever it lacks wasn't
// understood. A report waits in the same queue as every command: it arrives behind those whose effects it
// contains. Only a client that is pointed at the town has one.
class Reporter final : public Tracked {
 public:
  explicit Reporter(IIoC& ioc);

  // Reports without waiting for the second to pass. The report leaves with the next frame.
  void ReportNow();
  // The same for a player who leaves. Call it again and again until the town has saved the shop: it first
  // waits until the town's last answers have arrived.
  void BeginLast() { _isSaved = false; }
  void ReportLast();
  bool isSaved() const { return _isSaved || !_isWanted; }
  // Whether the player has a shop, and the line to the town holds.
  bool hasShop() const;

 private:
  void Frame();
  void OnPreSync();
  void OnSyncReady();
  void OnSent(const std::string& command);
  void OnMark(const MarkCommand& mark);
  void OnSaved(const SavedCommand&) { _isSaved = true; }

  IIoC& _ioc;
  bool _isWanted = false;  // the server is our town, which wants reports
  PlayerStateReport::Messages _told;
  Subscription _complaints;     // while the first sync is handed out
  bool _lacksSome = false;      // there were complaints: the client hasn't understood all that the town told
  bool _townHasNews = false;    // its rules may have changed something, which it saves with a report
  std::vector<int64_t> _heard;  // the town's marks since the last report
  bool _leaves = false, _isSaved = false;
  double _due = 0;
};

}  // namespace saving
