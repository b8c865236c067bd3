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
  std::string error, errorPlace;  // for login_failed
};

// Reports each step on the player's way into the game to the log, crash reports, error reports and
// statistics. Also measures how long he has been in the game.
class GameStateReporter final : public Tracked {
 public:
  GameStateReporter(IKinswayConnect& kinsway, ISplashScreenHelper& splash, IIoC& ioc)
      : _kinsway(kinsway), _splash(splash), _ioc(ioc) {}

  // A new attempt to get into the game begins. All its events contain the same initTimeHash.
  void BeginAttempt();
  // Called after a restart because another player has logged in. The events up to the login were sent before
  // the restart.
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
  // Ids of notifications that were already reported.
  std::set<int> _scheduledNotes, _shownNotes, _openedNotes;
};

}  // namespace core
