#pragma once

#include <optional>
#include <string>

#include "engine/scene/SceneObject.h"
#include "gui/common/splash/SplashScreenCommands.h"
#include "libs/base/Event.h"
#include "social_sdk/ProviderType.h"

namespace engine {
class Text;
}

// The windows on the splash screen. IGUIManager doesn't manage them, because it closes its windows when the
// game reconnects.
namespace gui {

class ButtonProxy;

class StartWindow : public Component {
 protected:
  // Closes the window, and then runs the action. The action may show the same window again.
  void CloseWith(Delegate<> action);
};

class FatalErrorWindow final : public StartWindow {
 public:
  Event<const std::string& /* title */, const std::string& /* message */> onShown;

  void Initialize(const std::string& title, const std::string& message, Delegate<> onConfirm);
  // Tells the player to update the game. Confirming doesn't close the window.
  void InitializeAsForceUpdate(Delegate<> onConfirm);
  void Confirm();  // does the same as a click on the window's button

 private:
  void Created() override;

  AUTHORED(Text, _title);
  AUTHORED(Text, _message);
  AUTHORED(ButtonProxy, _confirmButton);
  OPTIONAL(ButtonProxy, _closeButton);
  Delegate<> _onConfirm;
  bool _stays = false;
};

// Counts down to `expiredTime` on the device's clock, because the server's time may be unknown.
class StartCountdown final : public Component {
 public:
  Event<> onOver;  // raised by Frame when no time is left
  void Start(double expiredTime);

 private:
  void Frame() override;
  double left() const;

  AUTHORED(Text, _time);
  std::optional<double> _expiredTime;
  double _length = 0, _shown = 0;
};

// Closes when the ban is over.
class UserBannedWindow final : public StartWindow {
 public:
  Event<> onHelp;
  void Initialize(const SplashScreenUserBannedTrigger& trigger);

 private:
  void Created() override;
  void ClearAndClose() { CloseWith(_onClose); }

  AUTHORED(Text, _banTitle);
  AUTHORED(StartCountdown, _banTimer);
  AUTHORED(Text, _message);
  AUTHORED(ButtonProxy, _helpButton);
  Delegate<> _onClose;
};

// Shown to a player who has asked for his account to be deleted. He may cancel the deletion until it takes
// place.
class DeletedAccountEnterWindow final : public StartWindow {
 public:
  void Initialize(const SplashScreenDeletedAccountEnterTrigger& trigger);

 private:
  void Created() override;
  void SetTimeoutState() { ShowState(true); }
  void ShowState(bool isOver);

  AUTHORED(StartCountdown, _deleteAccountTimer);
  AUTHORED(Text, _title);
  AUTHORED(Text, _message);
  AUTHORED(ButtonProxy, _cancelDeletingButton);
  AUTHORED(ButtonProxy, _reloginButton);
  SplashScreenDeletedAccountEnterTrigger _trigger;
};

// Explains why the device will ask the player for permission to share data with advertisers.
class RequestPermissionsWindow final : public StartWindow {
 public:
  void Initialize(const SplashScreenRequestPermissionsTrigger& trigger) { _trigger = trigger; }

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _acceptButton);
  AUTHORED(ButtonProxy, _closeButton);
  SplashScreenRequestPermissionsTrigger _trigger;
};

class ChooseLoginWindow final : public StartWindow {
 public:
  // `hasFailed`: the last login has failed. `hasAccount`: the player already has an account, but can't log in
  // to this account at the moment.
  void Initialize(bool hasFailed, bool hasAccount, Delegate<social_sdk::ProviderType> onProviderSelected);

 private:
  void Created() override;
  void Select(social_sdk::ProviderType provider);

  AUTHORED(SceneObject, _message);
  AUTHORED(SceneObject, _unreachable);
  AUTHORED(SceneObject, _failure);
  AUTHORED(ButtonProxy, _guestButton);
  AUTHORED(ButtonProxy, _googleButton);
  Delegate<social_sdk::ProviderType> _onSelected;
};

// The button with which the player writes to the support desk.
class HelpWindow final : public Component {
 public:
  Event<> onHelpButtonClick;

 private:
  void Created() override;
  void ChangeScreen(int indentSize);

  AUTHORED(ButtonProxy, _helpButton);
  float _initialButtonHeight = 0;
};

}  // namespace gui
