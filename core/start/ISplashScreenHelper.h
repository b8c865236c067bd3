#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/start/GameState.h"
#include "libs/base/Delegate.h"

namespace account {
struct MergeConflictResolutionVariant;
}
namespace base {
class Json;
}

namespace core {

// Whose fault an error is; the title of its window tells the player.
ENUM(SplashErrorType, int32_t, Client = 0, Server, Connection)

struct SplashScreenTrigger : commands::Command<"splash_screen.notofication"> {
  bool show = true;
  bool isInstant = false;
  float progress = 0;             // from 0 to 1
  bool hideShownWindows = false;  // a new start: what its windows said no longer holds
};

// The screen that covers the game until it is ready: it tells how far the start has come, and asks the player
// when only he can help. Actions are called once, later, when he has chosen.
class ISplashScreenHelper {
 public:
  virtual ~ISplashScreenHelper() = default;

  //   _splash.Show({.progress = 0.5f});
  virtual void Show(const SplashScreenTrigger& trigger) = 0;
  // Shows what the client does right now; from `tryNumber` 1 on, also that it tries again.
  virtual void SetLoadStepDescription(GameState state, int32_t tryNumber) = 0;
  // Shows the player's id, by which the publisher's support finds him.
  virtual void UpdateUserId(const std::string& userId) = 0;
  virtual void ResetUserId() = 0;

  // ---- windows
  virtual void ShowErrorByLocaleKey(SplashErrorType type, const std::string& messageLocalKey,
                                    Delegate<> onConfirm) = 0;
  virtual void ShowErrorLocalized(SplashErrorType type, const std::string& message, Delegate<> onConfirm) = 0;
  // The game is too old. The window stays, and calls `onConfirm` at every tap.
  virtual void ShowForceUpdateWindow(Delegate<> onConfirm) = 0;
  // Times are Unix seconds. A ban without one is for good; the account will be deleted at its time, unless he
  // cancels that.
  virtual void ShowUserBannedWindow(std::optional<double> expiredTime, Delegate<> onClose) = 0;
  virtual void ShowDeletedAccountEnterWindow(double expiredTime, Delegate<> onCancel,
                                             Delegate<> onReconnect) = 0;
  // Shown before the device asks for permission to track him for advertising.
  virtual void ShowRequestPermisionsWindow(Delegate<> onAccept, Delegate<> onClose) = 0;

  // ---- the player's accounts
  // Asks which account he wants to log in with from now on.
  virtual void ShowChooseLoginWindow(Delegate<> onReady) = 0;
  // The player's own account is out of reach: asks whether he wants to play as a guest, or to try again.
  virtual void ShowGuestOffer(Delegate<> onPlayAsGuest, Delegate<> onRetry) = 0;
  // Asks which account he wants to keep. Either `auth` is set, which describes the account that was found, or
  // the variants are.
  using Variant = account::MergeConflictResolutionVariant;
  virtual void ShowLoginVariants(const Json& auth, const std::vector<Variant>& variants,
                                 Delegate<const Variant&> onSelected) = 0;
};

}  // namespace core
