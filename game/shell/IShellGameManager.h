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

// The player's game of shells, whose rolls the server decides.
class IShellGameManager {
 public:
  virtual ~IShellGameManager() = default;

  // With all events since the game began, of which it is the last.
  TavrekEventWrapper<const ShellGameEventPtr&, const std::vector<ShellGameEventPtr>&> onNewShellEvent;
  TavrekEventWrapper<> onShellOpened;  // a roll has come, and its events follow
  TavrekEventWrapper<> onRollRefused;  // none will come

  virtual bool HasStartedGame() const = 0;
  // Tells the game that he has begun once more, as events.
  virtual void ContinueGame() = 0;
  virtual bool HasRewards() const = 0;
  virtual void StartNewGame(DealType dealType) = 0;
  // False when no level is left.
  virtual bool RollShell(int32_t visualPosition) = 0;
  virtual void PayForRetry() = 0;
  // Unless it is lost, he gets what he has won. It waits for a second try that isn't paid for yet.
  // `onAnswered`: the server has agreed, or the game goes on after all.
  virtual void FinishGame(Delegate<> onAnswered = {}) = 0;
  virtual bool HasTokensToPlay() const = 0;
};

}  // namespace shell
