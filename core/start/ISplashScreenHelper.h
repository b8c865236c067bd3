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

// What has caused an error. The title of the error window depends on it.
ENUM(SplashErrorType, int32_t, Client = 0, Server, Connection)

struct SplashScreenTrigger : commands::Command<"splash_screen.notofication"> {
  bool show = true;
  bool isInstant = false;         // without an animation
  float progress = 0;             // from 0 to 1
  bool hideShownWindows = false;  // closes the splash screen's windows, such as errors
};

// The screen that covers the game until it is ready. It shows the progress of the start, and windows with
// errors and questions. When the player has chosen, the window calls the callback for his choice.
class ISplashScreenHelper {
 public:
  virtual ~ISplashScreenHelper() = default;

  // Shows the screen, or hides it if `trigger.show` is false.
  virtual void Show(const SplashScreenTrigger& trigger) = 0;
  // Shows a text about the current step. If `tryNumber` is at least 1, shows "trying again" instead.
  virtual void SetLoadStepDescription(GameState state, int32_t tryNumber) = 0;
  // Shows the player's id, which he can give to the publisher's support.
  virtual void UpdateUserId(const std::string& userId) = 0;
  virtual void ResetUserId() = 0;

  // ---- windows
  virtual void ShowErrorByLocaleKey(SplashErrorType type, const std::string& messageLocalKey,
                                    Delegate<> onConfirm) = 0;
  virtual void ShowErrorLocalized(SplashErrorType type, const std::string& message, Delegate<> onConfirm) = 0;
  // The client is too old. The window stays open, and calls `onConfirm` whenever its button is tapped.
  virtual void ShowForceUpdateWindow(Delegate<> onConfirm) = 0;
  // The ban ends at `expiredTime`, in Unix seconds. Without a time it is permanent.
  virtual void ShowUserBannedWindow(std::optional<double> expiredTime, Delegate<> onClose) = 0;
  // The account will be deleted at `expiredTime`, in Unix seconds, unless the player cancels that.
  virtual void ShowDeletedAccountEnterWindow(double expiredTime, Delegate<> onCancel,
                                             Delegate<> onReconnect) = 0;
  // Shown before the device asks the player for permission to track him for advertising.
  virtual void ShowRequestPermisionsWindow(Delegate<> onAccept, Delegate<> onClose) = 0;

  // ---- the player's accounts
  // Asks the player with which account he wants to log in from now on.
  virtual void ShowChooseLoginWindow(Delegate<> onReady) = 0;
  // Shown when the player's account can't be reached. Asks whether he wants to play as a guest or try again.
  virtual void ShowGuestOffer(Delegate<> onPlayAsGuest, Delegate<> onRetry) = 0;
  // Asks the player which account he wants to keep. Either `auth` describes the other account, or `variants`
  // contains the choices.
  using Variant = account::MergeConflictResolutionVariant;
  virtual void ShowLoginVariants(const Json& auth, const std::vector<Variant>& variants,
                                 Delegate<const Variant&> onSelected) = 0;
};

}  // namespace core
