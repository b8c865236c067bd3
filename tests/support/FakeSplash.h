/*
 * Keeps the state of the splash screen in memory, so that tests can read it and press buttons
 * without any visuals. The game calls the Show functions, which overwrite `_state`, and a test
 * looks at state() and calls Choose to run the callback of a button. There is one window at a
 * time: opening another drops the earlier one without calling its callbacks.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/start/ISplashScreenHelper.h"
#include "libs/account/MergeConflictResolutionVariant.h"

namespace core {

// A splash screen that only stores what it would show.
class FakeSplash final : public ISplashScreenHelper {
 public:
  struct Window {
    std::string message;
    std::vector<Delegate<>> choices;  // one for each button
  };
  struct State {
    bool isShown = false;
    float progress = 0;
    std::string description, userId;
    std::optional<Window> window;
  };
  const State& state() const { return _state; }
  // Presses a button of the open window, which then closes. Without a window it does nothing.
  void Choose(size_t choice) {
    // The window is taken out before the callback runs, so a window that the callback opens isn't
    // lost. An index without a button throws std::out_of_range, and the window is closed by then.
    if (std::optional<Window> window = std::exchange(_state.window, {})) window->choices.at(choice)();
  }

  void Show(const SplashScreenTrigger& trigger) override {
    // Without this flag an open window stays, even when the screen itself is hidden.
    if (trigger.hideShownWindows) _state.window.reset();
    _state.isShown = trigger.show;
    _state.progress = trigger.progress;
  }
  void SetLoadStepDescription(GameState state, int32_t) override { _state.description = NameOf(state); }
  void UpdateUserId(const std::string& userId) override { _state.userId = userId; }
  void ResetUserId() override { _state.userId.clear(); }

  void ShowErrorByLocaleKey(SplashErrorType, const std::string& key, Delegate<> onConfirm) override {
    // Stores the key itself and not its translation, so tests compare keys here.
    _state.window = {key, {onConfirm}};
  }
  void ShowErrorLocalized(SplashErrorType, const std::string& message, Delegate<> onConfirm) override {
    _state.window = {message, {onConfirm}};
  }
  void ShowForceUpdateWindow(Delegate<> onConfirm) override { _state.window = {"update", {onConfirm}}; }
  void ShowUserBannedWindow(std::optional<double>, Delegate<> onClose) override {
    _state.window = {"banned", {onClose}};
  }
  void ShowDeletedAccountEnterWindow(double, Delegate<> onCancel, Delegate<> onReconnect) override {
    // Choices follow the order of the parameters: 0 cancels and 1 reconnects.
    _state.window = {"deleted", {onCancel, onReconnect}};
  }
  void ShowRequestPermisionsWindow(Delegate<> onAccept, Delegate<> onClose) override {
    _state.window = {"permission", {onAccept, onClose}};
  }
  void ShowChooseLoginWindow(Delegate<> onReady) override { _state.window = {"login", {onReady}}; }
  void ShowGuestOffer(Delegate<> onPlayAsGuest, Delegate<> onRetry) override {
    _state.window = {"guest", {onPlayAsGuest, onRetry}};
  }
  void ShowLoginVariants(const Json&, const std::vector<Variant>& variants,
                         Delegate<const Variant&> onSelected) override {
    _state.window = Window();
    // An empty list still gets one button, which passes a default Variant. Each button holds its
    // own copy, as the caller's list may be gone when it is pressed.
    for (const Variant& variant : variants.empty() ? std::vector<Variant>(1) : variants)
      _state.window->choices.push_back([onSelected, variant] { onSelected(variant); });
  }

 private:
  State _state;
};

}  // namespace core
