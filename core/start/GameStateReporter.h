#pragma once

#include <optional>
#include <set>
#include <string>

#include "core/start/GameState.h"
#include "libs/base/Ref.h"

namespace core {

class IIoC;
class IKinswayConnect;
class ISplashScreenHelper;

// Additional data for some states.
struct GameStateArgs {
  int64_t delayMs = 0;            // for app_started: how long the player was asked for permissions
  bool isHard = false;            // for reconnect: whether it begins with a login
  std::string error, errorPlace;  // for login_failed: what has failed, and where
};

// Reports each step on the player's way into the game to the log, crash reports, error reports and
// statistics. Also measures how long he has been in the game.
class GameStateReporter final : public Tracked {
 public:
  GameStateReporter(IKinswayConnect& kinsway, ISplashScreenHelper& splash, IIoC& ioc)
      : _kinsway(kinsway), _splash(splash), _ioc(ioc) {}

  // Called when a new attempt to get into the game begins. All events of one attempt contain the same
  // initTimeHash.
  void BeginAttempt();
  // Called when the client has restarted because another player has logged in. The events up to the login
  // were already sent before the restart, so they aren't sent again.
  void ContinueAttempt(uint32_t initTimeHash) { _initTimeHash = initTimeHash, _isContinued = true; }
  uint32_t initTimeHash() const { return _initTimeHash; }

  void SetGameState(GameState state, const GameStateArgs& args = {});
  GameState lastGameState() const { return _lastGameState; }
  // Milliseconds since the client last asked the server for the player's state; 0 while it reconnects.
  double sessionTimeMs() const;

 private:
  void EndSession();
  void SendEvent(GameState state, const GameStateArgs& args) const;
  void OnStateSent(GameState state, const GameStateArgs& args);
  void SendIdfaModeAndDelay(int64_t delayMs) const;
  void SendPushPermissionStatus() const;
  void SendPushFlowStatEvents();

  IKinswayConnect& _kinsway;
  ISplashScreenHelper& _splash;
  IIoC& _ioc;

  GameState _lastGameState = GameState::app_started;
  uint32_t _initTimeHash = 0;
  bool _isContinued = false;
  std::optional<double> _sessionStartTime;  // Unix seconds; none outside of a session
  // Ids of the notifications that have already been reported.
  std::set<int> _scheduledNotes, _shownNotes, _openedNotes;
};

}  // namespace core
