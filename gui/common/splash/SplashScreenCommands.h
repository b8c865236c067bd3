#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"
#include "libs/base/Delegate.h"

// The commands to the splash screen. While the game starts, it sends them through ISplashScreenHelper.
namespace gui {

// ---- progress of the game's start

struct SetSplashProgressStepDescription : Command<"splash_screen.set_description"> {
  std::string descriptionKey;
  int32_t tryNumber = 0;  // if above 0, replaces the "{0}" of the text
};
struct UpdateSplashUserIdTrigger : Command<"splash_screen.update_user_id"> {
  std::string userId;
};
struct ResetSplashUserIdTrigger : Command<"splash_screen.reset_user_id"> {};

// ---- windows of the game's start. Times are Unix seconds.

struct SplashScreenErrorTrigger : Command<"splash_screen.error"> {
  std::string message;  // a localised text
  std::string type;     // the text key of the title
  Delegate<> onConfirm;
};
struct SplashScreenForceUpdateTrigger : Command<"splash_screen.force_update.error"> {
  Delegate<> onConfirm;
};
struct SplashScreenUserBannedTrigger : Command<"splash_screen.user_banned.error"> {
  std::optional<double> expiredTime;  // empty if the ban has no end
  Delegate<> onClose;
};
struct SplashScreenDeletedAccountEnterTrigger : Command<"splash_screen.delete_account.enter"> {
  double expiredTime = 0;
  Delegate<> onCancel, onReconnect;
};
struct SplashScreenRequestPermissionsTrigger : Command<"splash_screen.permission.enter"> {
  Delegate<> onAccept, onClose;
};
struct ShowChooseLoginTrigger : Command<"splash_screen.show_login_variants"> {
  Delegate<> onReady;
};
struct OfferGuestTrigger : Command<"splash_screen.offer_guest"> {
  Delegate<> onPlayAsGuest, onRetry;
};

// ---- a black screen for a change of scene

struct SplashScreenShowScreenBlockerOpaqueTrigger : Command<"splash_screen.show_screen_blocker_opaque"> {
  bool withAnimation = false;
};
struct SplashScreenHideScreenBlockerOpaqueTrigger : Command<"splash_screen.hide_screen_blocker_opaque"> {
  bool withAnimation = false;
};

}  // namespace gui
