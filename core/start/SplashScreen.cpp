/*
 * Keeps the state of the splash screen as plain data and raises onChanged after each change, so
 * that a listener can draw it again. Progress, description, user id and at most one window share
 * this state. Each kind of window is built from localized texts and buttons with actions, then
 * goes through ShowWindow. A button press comes back through Choose, which closes the window and
 * runs the button's action.
 */
#include "core/start/SplashScreen.h"

#include "core/localisation/ILocalization.h"
#include "gui/core/IGUIManager.h"
#include "libs/account/MergeConflictResolutionVariant.h"
#include "libs/base/Clock.h"
#include "libs/base/Json.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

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

std::string TimeText(double unixSeconds) {
  return DateTime::FromUnix(unixSeconds, TheClock().utcOffset()).ToText("yyyy-MM-dd HH:mm");
}

}  // namespace

// Falls back to the key itself while no localization service is available, so an error early in
// the start still shows some text.
std::string SplashScreen::Localized(std::string_view key) const {
  Ref<localisation::ILocalization> localization = _localization.instance();
  return localization ? localization->LocalizedOrKey(key) : std::string(key);
}

// ---- how far the start has come

void SplashScreen::Show(const SplashScreenTrigger& trigger) {
  // Drop the window before isShown is worked out, because an open window keeps the screen up. With
  // show false and a window still open, isShown stays true and a warning is logged.
  if (trigger.hideShownWindows) _state.window.reset();
  if (!trigger.show && _state.window) CustomLog::LogWarning("Cancel hiding splashscreen due to active error");
  _state.isShown = trigger.show || _state.window;
  _state.progress = trigger.progress;
  // Messages for the game's own windows start only when the splash screen is really gone.
  if (LazyInjection<gui::IGUIManager> windows; windows && !_state.isShown) windows->StartHandlingMessages();
  onChanged.Raise();
}

void SplashScreen::SetLoadStepDescription(GameState state, int32_t tryNumber) {
  // Try 0 shows the text of the step itself. Later tries share one text, into which the number is
  // put, so tryNumber 2 shows 2.
  std::string text = Localized(tryNumber == 0 ? "load_step_" + NameOf(state) : "load_step_retry");
  _state.description = tryNumber == 0 ? text : FormatLoosely(text, tryNumber);
  onChanged.Raise();
}

void SplashScreen::UpdateUserId(const std::string& userId) {
  _state.userId = "QV" + userId;
  onChanged.Raise();
}

void SplashScreen::ResetUserId() {
  _state.userId.clear();
  onChanged.Raise();
}

// ---- windows

void SplashScreen::ShowWindow(SplashWindow window) {
  // A window brings the screen back even if it was hidden, and replaces an open window without
  // running any of its actions.
  _state.isShown = true;
  _state.window = std::move(window);
  onChanged.Raise();
}

void SplashScreen::Choose(size_t choice) {
  if (!_state.window || choice >= _state.window->choices.size()) return;
  // Copy the action first, because closing the window destroys its choices. Run it last, because
  // it may open another window, which a later reset would remove.
  Delegate<> action = _state.window->choices[choice].action;
  _state.window.reset();
  onChanged.Raise();
  action();
}

void SplashScreen::ShowErrorByLocaleKey(SplashErrorType type, const std::string& messageLocalKey,
                                        Delegate<> onConfirm) {
  ShowErrorLocalized(type, Localized(messageLocalKey), std::move(onConfirm));
}

void SplashScreen::ShowErrorLocalized(SplashErrorType type, const std::string& message,
                                      Delegate<> onConfirm) {
  ShowWindow({Localized(TitleKey(type)), message, {{"OK", std::move(onConfirm)}}, true});
}

void SplashScreen::ShowForceUpdateWindow(Delegate<> onConfirm) {
  // Choose closes the window before this runs, so the window is opened again with the same action.
  // The player can't get past it, however often he presses the button.
  Delegate<> confirmAndStay(this, [this, onConfirm] {
    ShowForceUpdateWindow(onConfirm);
    onConfirm();
  });
  ShowWindow({Localized("gui/window/force_update/title"),
              Localized("gui/window/force_update/description"),
              {{"OK", confirmAndStay}}});
}

void SplashScreen::ShowUserBannedWindow(std::optional<double> expiredTime, Delegate<> onClose) {
  std::string message = Localized(expiredTime ? "gui/window/user_banned_window/message/temp"
                                              : "gui/window/user_banned_window/message/permanent");
  if (expiredTime) message += " " + TimeText(*expiredTime);
  ShowWindow({Localized("gui/window/user_banned_window/title"), message, {{"OK", std::move(onClose)}}});
}

void SplashScreen::ShowDeletedAccountEnterWindow(double expiredTime, Delegate<> onCancel,
                                                 Delegate<> onReconnect) {
  ShowWindow({Localized("gui/window/deleted_account_enter_window/description"),
              Localized("gui/window/deleted_account_enter_window/message") + " " + TimeText(expiredTime),
              {{"Keep this account", std::move(onCancel)}, {"Connect again", std::move(onReconnect)}}});
}

// ---- the player's accounts

void SplashScreen::ShowChooseLoginWindow(Delegate<> onReady) {
  CustomLog::LogWarning("Show User login provider variants");
  ShowWindow({"Log in", "", {{"Play as a guest", std::move(onReady)}}});
}

void SplashScreen::ShowLoginVariants(const Json&, const std::vector<Variant>& variants,
                                     Delegate<const Variant&> onSelected) {
  CustomLog::LogWarning("Need to show login variants");
  SplashWindow window{"Which account do you want to keep?", "", {}};
  // An empty list still gives one button, made from a default variant, so the player is not left
  // without a choice. The action copies its variant, because this temporary list is gone when the
  // button is pressed.
  for (const Variant& variant : variants.empty() ? std::vector<Variant>(1) : variants)
    window.choices.push_back({variant.UserId.empty() ? "The account that was found" : variant.UserId,
                              [onSelected, variant] { onSelected(variant); }});
  ShowWindow(std::move(window));
}

}  // namespace core
