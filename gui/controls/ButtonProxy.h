#pragma once

#include <any>
#include <memory>
#include <vector>

#include "core/audio/GUISound.h"
#include "core/input/LockObjectTrigger.h"
#include "engine/scene/Authored.h"
#include "engine/ui/UIElement.h"
#include "gui/controls/ILockHandleStrategy.h"
#include "gui/core/IStatInfo.h"
#include "libs/base/Event.h"

namespace engine {
class Button;
class CanvasGroup;
class Graphic;
}  // namespace engine

namespace gui {

class GUIAnimationSetter;
class LongClickButtonBehaviourStrategy;
struct BlockRequest;

ENUM(AnimationClickType, int32_t, None = 0, Simple, Custom)

// The usual button of windows: the engine's Button with sounds, click animations, statistics and locks.
// A click on a locked button shows a warning with the reason, and doesn't call the listeners.
//
//   _cancel->AddClickListener(this, &RenameWindow::Close);
//   _confirm->AddClickListener(this, onConfirm);  // a click raises the event onConfirm
//   _confirm->SetLock(ButtonLockReasons::no_changes, name == _oldName);
class ButtonProxy : public UIElement, public IStatInfo, public ILockableObject {
 public:
  static constexpr float MAX_UI_BLOCK_TIME = 1;  // seconds that one click may block the screen

  // The look of a locked button: grey, hidden, or defined by a derived class.
  MEMBER_ENUM(DisableStateMode, int32_t, GrayScaler = 0, Hide, Custom)

  // ---- listeners. Each is removed when its object is destroyed.
  void AddClickListener(Delegate<> handler);
  template <class Object, class Method>
    requires std::constructible_from<Delegate<>, Object*, Method>
  void AddClickListener(Object* object, Method method) {
    AddClickListener(Delegate<>(object, std::move(method)));
  }
  void AddClickListener(Tracked* owner, const Event<>& event);
  void RemoveClickListener(const Delegate<>& handler);
  // `holdStart` is called when a press becomes long. Then it isn't a click. `holdEnd` follows every press.
  void AddHoldListener(Delegate<> holdStart, Delegate<> holdEnd);
  // Removes the listeners of clicks and long presses, and cancels a click whose animation still runs.
  void ClearAllListners();

  // Does the same as a click by the player, if the button's object is active.
  void InvokeClickIfActive(std::string_view statMetaData = {});
  // Cancels a click whose animation still runs.
  void EndClickProcess();

  // ---- locks
  // Adds a lock, or removes it if `active` is false. A click shows the warning of the oldest one, with its
  // `context` and `color` (such as "FF6332FF").
  void SetLock(ButtonLockReasons lockReason, bool active, std::any context = {}, std::string color = {});
  virtual void ClearLocks();
  void TryClearLocks();
  bool interactable() const { return _locks.empty(); }
  ButtonLockReasons lockReason() const;
  // Also tells the strategy at once whether the button is locked.
  void AddLockHandlerStrategy(const Ref<ILockHandleStrategy>& strategy);
  void RemoveLockHandlerStrategy(const Ref<ILockHandleStrategy>& strategy);

  // ---- appearance. These functions don't change the locks.
  void SetGrayScale(bool state);
  void SetButtonActive(bool isActive);
  void SetInteractive(bool isInteractive);  // if false, the player's clicks have no effect
  void UpdateAlphaGroup(bool active);
  DisableStateMode disableStateMode() const { return _disableStateMode; }
  AnimationClickType animationClickType() const { return _animationType; }
  void SetAnimationClickType(AnimationClickType type) { _animationType = type; }
  virtual bool useActiveClickAlways() const { return false; }

  // ---- the engine's Button on this object or below it. If there is none, one is added.
  Button& button();
  Transform& GetButtonTransform();
  Ref<Graphic> GetTargetGraphic();

  UIStatInfo& statInfo() final { return _uiStatInfo; }
  const std::string& itemName() const final;
  void SetStatMeta(std::string statMeta) { _statMeta = std::move(statMeta); }

 protected:
  // Carries out a click, after its animation.
  virtual void ActionClick(const Delegate<>& handler);
  virtual bool IsNeedToUseAnimationWithCommit() { return false; }
  virtual void OnBeforeClickAnimationStart() {}
  // `value` is true if the button isn't locked.
  virtual void UpdateVisualState(DisableStateMode disableStateMode, bool value);

  void Created() override;
  void Destroyed() override { EndClickProcess(); }

 private:
  struct Lock {
    ButtonLockReasons reason = ButtonLockReasons::none;
    std::any context;
    std::string color;
  };
  struct Listener {
    Delegate<> handler;
    Subscription onClick;
  };

  void Click(const Delegate<>& handler);
  void StartAnimatedClick(const Delegate<>& handler);
  void CallInvoke(const Delegate<>& handler);
  void HoldSceneInput(bool hold);
  void UpdateButtonState(bool value);
  void OnHoldStart();
  void OnHoldEnd();

  SETTING(Ref<Button>, _button);
  SETTING(bool, _animateClick, false);
  SETTING(bool, _blockAllUIWhileClick, false);
  SETTING(AnimationClickType, _animationType, AnimationClickType::Simple);
  OPTIONAL(GUIAnimationSetter, _customAnimation);
  SETTING(DisableStateMode, _disableStateMode, DisableStateMode::GrayScaler);
  SETTING(bool, _isLowAlphaOnLock, false);
  OPTIONAL(CanvasGroup, _canvasAlpha);
  SETTING(GUISound, _clickAudio, GUISound::click);
  SETTING(GUISound, _lockAudio, GUISound::click_locked);
  SETTING(UIStatInfo, _uiStatInfo);

  std::vector<Listener> _listeners;
  std::vector<Lock> _locks;  // the oldest first
  std::vector<Ref<ILockHandleStrategy>> _lockHandleStrategies;
  Ref<LongClickButtonBehaviourStrategy> _holdListener;
  Delegate<> _clickActionInProgress;
  std::shared_ptr<BlockRequest> _blockRequest;
  std::string _statMeta;
  bool _soundsLocked = false, _holdsSceneInput = false;
};

}  // namespace gui
