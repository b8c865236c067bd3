#pragma once

#include <memory>
#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/data/DealType.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace shell {

struct ShellGameEvent;
using ShellGameEventPtr = std::shared_ptr<const ShellGameEvent>;

// The shell game at the arcade. The player picks a shell, and the server decides what is in it.
class IShellGameManager {
 public:
  virtual ~IShellGameManager() = default;

  // Raised with the new event, and with all events since StartNewGame.
  TavrekEventWrapper<const ShellGameEventPtr&, const std::vector<ShellGameEventPtr>&> onNewShellEvent;
  TavrekEventWrapper<> onShellOpened;  // the server has sent what is in the picked shell
  TavrekEventWrapper<> onRollRefused;  // the server has refused to open a shell, or hasn't answered

  virtual bool HasStartedGame() const = 0;
  // Resumes the unfinished game. Raises onNewShellEvent for its start, its level, and perhaps its loss.
  virtual void ContinueGame() = 0;
  virtual bool HasRewards() const = 0;
  virtual void StartNewGame(DealType dealType) = 0;
  // Opens the shell at this place on the screen. Returns false if no level is being played.
  virtual bool RollShell(int32_t visualPosition) = 0;
  virtual void PayForRetry() = 0;
  // Ends the game. Unless the game is lost, the player gets what he has won. `onAnswered` is called when the
  // server has answered.
  // If a payment to play a lost level again is under way, the game ends after it, without `onAnswered`.
  virtual void FinishGame(Delegate<> onAnswered = {}) = 0;
  virtual bool HasTokensToPlay() const = 0;
};

}  // namespace shell
