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
  int64_t delayMs = 0;            // app_started: how long the player was asked for permissions
  bool isHard = false;            // reconnect: whether it includes a login
  std::string error, errorPlace;  // login_failed
};

// Keeps the current state of the start, and reports it to the log, crash reports, error reports and
// statistics. Also measures how long the player has been in the game.
class GameStateReporter final : public Tracked {
 public:
  GameStateReporter(IKinswayConnect& kinsway, ISplashScreenHelper& splash, IIoC& ioc)
      : _kinsway(kinsway), _splash(splash), _ioc(ioc) {}

  // A new attempt to get into the game begins. All of its events contain the same key.
  void BeginAttempt();
  // Continues an attempt of the last run, which has already sent the events before the login.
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
  std::optional<double> _sessionStartTime;  // UTC
  // The notifications that have already been reported.
  std::set<int> _scheduledNotes, _shownNotes, _openedNotes;
};

}  // namespace core
