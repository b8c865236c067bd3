/*
 * Turns calls from the game's start into commands for the splash screen. It keeps no state of its
 * own: texts, times and callbacks travel inside the command, and the windows that receive them
 * call back directly. Most methods only pack their arguments; the work done here is choosing text
 * keys, translating error messages and clearing tooltips.
 */
#include "gui/common/splash/SplashScreenHelper.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "gui/common/splash/ShowMergeVariantsTrigger.h"
#include "gui/common/splash/SplashScreenCommands.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// Returns a text key, not a text. The presenter translates it, while the message of an error is
// already translated when it is sent.
std::string TitleKey(SplashErrorType type) {
  switch (type) {
    case SplashErrorType::Client:
      return "error/client/title";
    case SplashErrorType::Server:
      return "error/server/title";
    case SplashErrorType::Connection:
      return "error/disconnect/title";
  }
  return "";
}

}  // namespace

void SplashScreenHelper::Show(const SplashScreenTrigger& trigger) { _dispatcher.DispatchCommand(trigger); }

void SplashScreenHelper::SetLoadStepDescription(GameState state, int32_t tryNumber) {
  // A `tryNumber` of 0 names the step of `state`. With 2, the key is "load_step_retry" whatever
  // the state, and the presenter puts the 2 into the text.
  _dispatcher.DispatchCommand(SetSplashProgressStepDescription{
      .descriptionKey = tryNumber == 0 ? "load_step_" + NameOf(state) : "load_step_retry",
      .tryNumber = tryNumber});
}

void SplashScreenHelper::UpdateUserId(const std::string& userId) {
  _dispatcher.DispatchCommand(UpdateSplashUserIdTrigger{.userId = userId});
}

// Needs its own command, because the presenter ignores an update with an empty id.
void SplashScreenHelper::ResetUserId() { _dispatcher.DispatchCommand(ResetSplashUserIdTrigger()); }

// ---- windows

void SplashScreenHelper::ShowErrorByLocaleKey(SplashErrorType type, const std::string& messageLocalKey,
                                              Delegate<> onConfirm) {
  // Both kinds of error meet in ShowErrorLocalized, so the tooltips are cleared for either.
  ShowErrorLocalized(type, Localized(messageLocalKey), std::move(onConfirm));
}

void SplashScreenHelper::ShowErrorLocalized(SplashErrorType type, const std::string& message,
                                            Delegate<> onConfirm) {
  // Comes before the command, so that tooltips from earlier don't stay around the error window.
  Tooltip::Clear(true);
  _dispatcher.DispatchCommand(
      SplashScreenErrorTrigger{.message = message, .type = TitleKey(type), .onConfirm = onConfirm});
}

void SplashScreenHelper::ShowForceUpdateWindow(Delegate<> onConfirm) {
  _dispatcher.DispatchCommand(SplashScreenForceUpdateTrigger{.onConfirm = onConfirm});
}

void SplashScreenHelper::ShowUserBannedWindow(std::optional<double> expiredTime, Delegate<> onClose) {
  _dispatcher.DispatchCommand(SplashScreenUserBannedTrigger{.expiredTime = expiredTime, .onClose = onClose});
}

void SplashScreenHelper::ShowDeletedAccountEnterWindow(double expiredTime, Delegate<> onCancel,
                                                       Delegate<> onReconnect) {
  _dispatcher.DispatchCommand(SplashScreenDeletedAccountEnterTrigger{
      .expiredTime = expiredTime, .onCancel = onCancel, .onReconnect = onReconnect});
}

void SplashScreenHelper::ShowRequestPermisionsWindow(Delegate<> onAccept, Delegate<> onClose) {
  _dispatcher.DispatchCommand(
      SplashScreenRequestPermissionsTrigger{.onAccept = onAccept, .onClose = onClose});
}

// ---- the player's accounts

void SplashScreenHelper::ShowChooseLoginWindow(Delegate<> onReady) {
  CustomLog::LogWarning("Show User login provider variants");
  _dispatcher.DispatchCommand(ShowChooseLoginTrigger{.onReady = onReady});
}

// Nobody is logged in by this offer itself. Choosing the guest calls `onPlayAsGuest`, any other
// provider calls `onRetry`, and the caller does the rest.
void SplashScreenHelper::ShowGuestOffer(Delegate<> onPlayAsGuest, Delegate<> onRetry) {
  _dispatcher.DispatchCommand(OfferGuestTrigger{.onPlayAsGuest = onPlayAsGuest, .onRetry = onRetry});
}

void SplashScreenHelper::ShowLoginVariants(const Json& auth, const std::vector<Variant>& variants,
                                           Delegate<const Variant&> onSelected) {
  CustomLog::LogWarning("Need to show login variants");
  // SplashScreenPresenter binds no handler for this command, unlike for the others sent from here.
  _dispatcher.DispatchCommand(
      ShowMergeVariantsTrigger{.reauthorize_auth = auth, .variants = variants, .onSelect = onSelected});
}

}  // namespace gui
