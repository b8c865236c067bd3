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

// The shell game at the arcade. In each level the player picks a shell, and the server decides what is in it.
class IShellGameManager {
 public:
  virtual ~IShellGameManager() = default;

  // The arguments are the new event, and the list of all events since StartNewGame.
  TavrekEventWrapper<const ShellGameEventPtr&, const std::vector<ShellGameEventPtr>&> onNewShellEvent;
  TavrekEventWrapper<> onShellOpened;  // the server has sent what is in the picked shell
  // The server has refused to open a shell, or hasn't answered within a minute.
  TavrekEventWrapper<> onRollRefused;

  virtual bool HasStartedGame() const = 0;
  // Resumes the unfinished game. Raises onNewShellEvent for the start of the game and for the present level.
  // If the player has lost this level, also raises onNewShellEvent for the loss.
  virtual void ContinueGame() = 0;
  virtual bool HasRewards() const = 0;
  virtual void StartNewGame(DealType dealType) = 0;
  // Opens the shell that the player has picked. `visualPosition` is the shell's place on the screen. Returns
  // false if no level is being played.
  virtual bool RollShell(int32_t visualPosition) = 0;
  virtual void PayForRetry() = 0;
  // Ends the game. Unless the game is lost, the player gets what he has won. `onAnswered` is called when the
  // server has answered.
  // Exception: if the player has just paid to play a lost level again, the game ends only when the server has
  // accepted the payment. `onAnswered` is then never called.
  virtual void FinishGame(Delegate<> onAnswered = {}) = 0;
  virtual bool HasTokensToPlay() const = 0;
};

}  // namespace shell
