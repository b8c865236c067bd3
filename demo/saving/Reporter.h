#pragma once

#include <string>
#include <vector>

#include "demo/saving/PlayerStateReport.h"
#include "libs/base/Subscription.h"

namespace saving {

struct MarkCommand;
struct SavedCommand;

// Reports changes of the player's state to the fake servers once a second, so that they can save the shop.
// Only a client that connects to the fake servers has a Reporter. The first report is made in the frame of
// the first sync, before anything can change. What is missing in it, the client couldn't read. Reports are
// sent in the same order as commands, so a report arrives after the commands whose effects it contains.
class Reporter final : public Tracked {
 public:
  explicit Reporter(IIoC& ioc);

  // Reports without waiting for the next second. The report is sent in the next frame.
  void ReportNow();
  // When the player leaves the game, call BeginLast once, then ReportLast repeatedly until isSaved returns
  // true. The servers save the shop only after the client has received all their answers.
  void BeginLast() { _isSaved = false; }
  void ReportLast();
  bool isSaved() const { return _isSaved || !_isWanted; }
  // Whether the player is in the game and connected.
  bool hasShop() const;

 private:
  void Frame();
  void OnPreSync();
  void OnSyncReady();
  void OnSent(const std::string& command);
  void OnMark(const MarkCommand& mark);
  void OnSaved(const SavedCommand&) { _isSaved = true; }

  IIoC& _ioc;
  bool _isWanted = false;  // whether the servers want reports: only fake ones do
  PlayerStateReport::Messages _told;
  Subscription _complaints;     // listens for errors while the first sync is handled
  bool _lacksSome = false;      // there were errors: the client couldn't read all of the first sync
  bool _townHasNews = false;    // a command was sent, so the next report is sent even without changes
  std::vector<int64_t> _heard;  // the marks (MarkCommand) that the next report confirms
  bool _leaves = false, _isSaved = false;
  double _due = 0;
};

}  // namespace saving
