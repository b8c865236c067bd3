#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/container/LazyInjection.h"
#include "core/start/ISplashScreenHelper.h"
#include "libs/base/Event.h"

namespace localisation {
class ILocalization;
}

namespace core {

// A question to the player, or bad news.
struct SplashWindow {
  struct Choice {
    std::string text;
    Delegate<> action;
  };
  std::string title, message;
  std::vector<Choice> choices;  // buttons
  bool isError = false;         // the one choice is to try again
};

struct SplashState {
  bool isShown = false;
  float progress = 0;       // from 0 to 1
  std::string description;  // of what the client does right now
  std::string userId;       // empty before the login
  std::optional<SplashWindow> window;
};

// Stands in for the splash screen with its picture and its windows: keeps what they would show as plain data,
// for whoever draws it or prints it.
//
//   auto splash = TheGame::ioc().GetClass<ISplashScreenHelper>().As<SplashScreen>();
//   splash->onChanged.Add(this, &StartScreen::Show);
class SplashScreen final : public ISplashScreenHelper, public Tracked {
 public:
  explicit SplashScreen(LazyInjection<localisation::ILocalization> localization)
      : _localization(localization) {}

  const SplashState& state() const { return _state; }
  Event<> onChanged;
  // The player presses a button of the window, which closes.
  void Choose(size_t choice);

  void Show(const SplashScreenTrigger& trigger) override;
  void SetLoadStepDescription(GameState state, int32_t tryNumber) override;
  void UpdateUserId(const std::string& userId) override;
  void ResetUserId() override;

  void ShowErrorByLocaleKey(SplashErrorType type, const std::string& messageLocalKey,
                            Delegate<> onConfirm) override;
  void ShowErrorLocalized(SplashErrorType type, const std::string& message, Delegate<> onConfirm) override;
  void ShowForceUpdateWindow(Delegate<> onConfirm) override;
  void ShowUserBannedWindow(std::optional<double> expiredTime, Delegate<> onClose) override;
  void ShowDeletedAccountEnterWindow(double expiredTime, Delegate<> onCancel,
                                     Delegate<> onReconnect) override;

  void ShowChooseLoginWindow(Delegate<> onReady) override;
  void ShowLoginVariants(const Json& auth, const std::vector<Variant>& variants,
                         Delegate<const Variant&> onSelected) override;

 private:
  std::string Localized(std::string_view key) const;
  void ShowWindow(SplashWindow window);

  LazyInjection<localisation::ILocalization> _localization;
  SplashState _state;
};

}  // namespace core
