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

// The windows on the splash screen. The window manager doesn't know them: they exist before it does, and
// outlast a reconnect.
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
  // Confirming doesn't close this window.
  void InitializeAsForceUpdate(Delegate<> onConfirm);
  void Confirm();  // does the same as a click on its button

 private:
  void Created() override;

  AUTHORED(Text, _title);
  AUTHORED(Text, _message);
  AUTHORED(ButtonProxy, _confirmButton);
  OPTIONAL(ButtonProxy, _closeButton);
  Delegate<> _onConfirm;
  bool _stays = false;
};

// Counts down to a time on the device's clock, because without a connection the server's time is unknown.
class StartCountdown final : public Component {
 public:
  Event<> onOver;  // raised once, but never during Start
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

// Says why the device is about to ask for permission to share data with advertisers.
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
  // `hasFailed`: the last login has failed. `hasAccount`: the player already has an account of a provider,
  // but it can't be reached.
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

// The button that opens the support desk, at the upper edge of the screen or below a notch.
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
