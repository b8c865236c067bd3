/*
 * Lets the code of the game's start drive the splash screen through an interface, without knowing
 * the presenter or its windows. The calls return no answer; a player's decision comes back through
 * the delegates that are passed in.
 */
#pragma once

#include "core/start/ISplashScreenHelper.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace gui {

// Sends a command for each call. The first one creates the splash screen.
class SplashScreenHelper final : public ISplashScreenHelper {
 public:
  // Keeps only a reference, so the dispatcher must outlive this object.
  explicit SplashScreenHelper(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}

  void Show(const SplashScreenTrigger& trigger) override;
  // `tryNumber` is 0 for the normal text of a step and above 0 for a retry.
  void SetLoadStepDescription(GameState state, int32_t tryNumber) override;
  void UpdateUserId(const std::string& userId) override;
  void ResetUserId() override;

  // `messageLocalKey` is a text key; ShowErrorLocalized takes the finished text instead.
  void ShowErrorByLocaleKey(SplashErrorType type, const std::string& messageLocalKey,
                            Delegate<> onConfirm) override;
  void ShowErrorLocalized(SplashErrorType type, const std::string& message, Delegate<> onConfirm) override;
  void ShowForceUpdateWindow(Delegate<> onConfirm) override;
  void ShowUserBannedWindow(std::optional<double> expiredTime, Delegate<> onClose) override;
  void ShowDeletedAccountEnterWindow(double expiredTime, Delegate<> onCancel,
                                     Delegate<> onReconnect) override;
  void ShowRequestPermisionsWindow(Delegate<> onAccept, Delegate<> onClose) override;

  void ShowChooseLoginWindow(Delegate<> onReady) override;
  void ShowGuestOffer(Delegate<> onPlayAsGuest, Delegate<> onRetry) override;
  void ShowLoginVariants(const Json& auth, const std::vector<Variant>& variants,
                         Delegate<const Variant&> onSelected) override;

 private:
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace gui
