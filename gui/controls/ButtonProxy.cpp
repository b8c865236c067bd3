/*
 * Carries a click from the engine's button to the listeners, through an optional animation and the
 * check for locks. Each listener has its own subscription, which enters Click; from there
 * StartAnimatedClick may delay ActionClick until the animation ends, and CallInvoke then calls the
 * handler or shows the warning. `_clickActionInProgress` marks the click being animated, and
 * EndClickProcess clears it together with the holds on the scene and the screen. The oldest entry
 * in `_locks` decides the warning, while strategies and the look follow changes between locked and
 * free.
 */
#include "gui/controls/ButtonProxy.h"

#include <algorithm>

#include "core/audio/AudioHelper.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "core/statistics/UIStatFlow.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Controls.h"
#include "game/economy/INotEnoughResourceService.h"
#include "gui/controls/LongClickButtonBehaviourStrategy.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/canvas/UIBlocker.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// Without a dispatcher the trigger is dropped.
template <class Trigger>
void Dispatch(Trigger trigger) {
  if (LazyInjection<IRKCommandDispatcher> dispatcher; dispatcher)
    dispatcher->DispatchCommand(std::move(trigger));
}

}  // namespace

void ButtonProxy::Created() { button(); }

Button& ButtonProxy::button() {
  // Includes inactive children; otherwise a hidden Button would be missed and a second one added.
  if (!_button) _button = object().GetInChildren<Button>(Inactive::included);
  if (!_button) _button = object().Add<Button>();
  return *_button;
}

Transform& ButtonProxy::GetButtonTransform() { return button().transform(); }
Ref<Graphic> ButtonProxy::GetTargetGraphic() { return button().targetGraphic(); }
const std::string& ButtonProxy::itemName() const { return object().name(); }

// ---- listeners

void ButtonProxy::AddClickListener(Delegate<> handler) {
  // Sweeps out listeners whose objects are gone, so that the list doesn't grow as windows come and
  // go.
  std::erase_if(_listeners, [](const Listener& listener) { return !listener.handler.alive(); });
  Subscription onClick = button().onClick.Add(Delegate<>(this, [this, handler] { Click(handler); }));
  _listeners.push_back({std::move(handler), std::move(onClick)});
}

void ButtonProxy::AddClickListener(Tracked* owner, const Event<>& event) {
  // The event is captured by reference, so it must live as long as `owner`, as a member of the
  // owner does.
  AddClickListener(Delegate<>(owner, [&event] { event.Raise(); }));
}

void ButtonProxy::RemoveClickListener(const Delegate<>& handler) {
  std::erase_if(_listeners, [&](const Listener& listener) { return listener.handler == handler; });
}

void ButtonProxy::AddHoldListener(Delegate<> holdStart, Delegate<> holdEnd) {
  _holdListener = button().object().GetOrAdd<LongClickButtonBehaviourStrategy>();
  _holdListener->onHoldStart.Add(this, &ButtonProxy::OnHoldStart);
  _holdListener->onHoldEnd.Add(this, &ButtonProxy::OnHoldEnd);
  _holdListener->onHoldStart.Add(std::move(holdStart)).Keep();
  _holdListener->onHoldEnd.Add(std::move(holdEnd)).Keep();
}

void ButtonProxy::OnHoldStart() { AnimationHelper::SimpleHoldStart(&object()); }
void ButtonProxy::OnHoldEnd() { AnimationHelper::SimpleHoldEnd(&object()); }

void ButtonProxy::ClearAllListners() {
  // Comes first, so that a running animation can't call a handler that is being removed.
  EndClickProcess();
  _listeners.clear();
  button().onClick.Clear();
  if (_holdListener) _holdListener->RemoveAllListeners();
}

// ---- clicks

void ButtonProxy::InvokeClickIfActive(std::string_view statMetaData) {
  if (!object().isActiveInHierarchy()) return;
  if (!statMetaData.empty()) _statMeta = statMetaData;
  button().Click();
}

void ButtonProxy::Click(const Delegate<>& handler) {
  if (!handler.alive() || (_holdListener && _holdListener->isHolding())) return;
  if (!_animateClick) return ActionClick(handler);
  if (!_clickActionInProgress) return StartAnimatedClick(handler);
  // Two listeners A and B both get the same click. A starts the animation and is stored; B then
  // arrives here and runs at once, before A. On a locked button B is dropped, so only one warning
  // appears.
  if (_clickActionInProgress == handler || !interactable()) return;
  CustomLog::LogWarning("Second click handler or multiclick method of " + object().path());
  handler();
}

void ButtonProxy::StartAnimatedClick(const Delegate<>& handler) {
  _clickActionInProgress = handler;
  if (_blockAllUIWhileClick) _blockRequest = UIBlocker::BlockFor(this, MAX_UI_BLOCK_TIME);
  if (_animationType == AnimationClickType::None) return ActionClick(handler);

  HoldSceneInput(true);
  // EndClickProcess may have cancelled the click during the animation. The stored handler is then
  // empty, and the end of the animation does nothing.
  Delegate<> finish(this, [this, handler] {
    if (_clickActionInProgress == handler) ActionClick(handler);
  });
  if (_animationType == AnimationClickType::Custom && _customAnimation) return _customAnimation->Init(finish);
  bool withCommit = IsNeedToUseAnimationWithCommit();
  OnBeforeClickAnimationStart();
  (withCommit ? AnimationHelper::SimpleClickWithCommit : AnimationHelper::SimpleClick)(&object(), finish);
}

void ButtonProxy::ActionClick(const Delegate<>& handler) {
  HoldSceneInput(false);
  try {
    // The handler may remove the button.
    const UIStatInfo info = FullStatInfo(object(), _uiStatInfo);
    CallInvoke(handler);
    if (info.statSend)
      StatHelper::GetCustomFlow<UIStatFlow>().SendElement(UIStatFlow::UiReason::user_tap, info.rootName,
                                                          info.statName, _statMeta);
  } catch (...) {
    EndClickProcess();  // otherwise the button would ignore later clicks
    throw;
  }
  EndClickProcess();
}

void ButtonProxy::CallInvoke(const Delegate<>& handler) {
  bool isLocked = !interactable();
  // A copy, because the strategies called next may change the locks.
  Lock lock = isLocked ? _locks.front() : Lock();
  // Iterates over a copy, so a strategy may add or remove strategies during the call.
  for (const Ref<ILockHandleStrategy>& strategy : std::vector(_lockHandleStrategies))
    if (strategy) strategy->OnButtonClicked(isLocked, lock.reason);
  AudioHelper::PlayGUISound(_soundsLocked ? _lockAudio : _clickAudio);
  if (!isLocked) return handler();
  // A lock without a reason still stops the click, but gives only the sound.
  if (lock.reason == ButtonLockReasons::none) return;

  if (LazyInjection<economy::INotEnoughResourceService> notEnough; notEnough)
    notEnough->LockedButtonClick(lock.reason, lock.context);
  Dispatch(
      ShowWarningTrigger{.code = NameOf(lock.reason), .context = lock.context, .customColor = lock.color});
}

void ButtonProxy::EndClickProcess() {
  HoldSceneInput(false);
  _clickActionInProgress = {};
  if (_blockRequest) std::exchange(_blockRequest, nullptr)->Cancel();
}

void ButtonProxy::HoldSceneInput(bool hold) {
  // Dispatches only on a change, so each hold is released once. ActionClick releases it before the
  // handler, and the second release in EndClickProcess sends nothing.
  if (std::exchange(_holdsSceneInput, hold) != hold)
    Dispatch(LockObjectTrigger{.isAdd = hold, .lockableObject = this});
}

// ---- locks

ButtonLockReasons ButtonProxy::lockReason() const {
  return _locks.empty() ? ButtonLockReasons::none : _locks.front().reason;
}

void ButtonProxy::SetLock(ButtonLockReasons lockReason, bool active, std::any context, std::string color) {
  // Strategies and the look are updated only when the button turns from free to locked or back.
  // With no_slots and guild_full set, removing no_slots changes the warning to guild_full but
  // leaves the look alone.
  bool wasFree = interactable();
  // A reason occurs at most once. Setting it again replaces its context and color but keeps its
  // place in the order.
  auto known = std::ranges::find(_locks, lockReason, &Lock::reason);
  if (active)
    (known == _locks.end() ? _locks.emplace_back() : *known) = {lockReason, std::move(context),
                                                                std::move(color)};
  else if (known != _locks.end())
    _locks.erase(known);
  if (interactable() != wasFree) UpdateButtonState(interactable());
  UpdateAlphaGroup(interactable());
}

void ButtonProxy::ClearLocks() {
  // The locks are emptied before the update, so strategies are told the reason none.
  if (!std::exchange(_locks, {}).empty()) UpdateButtonState(true);
  UpdateAlphaGroup(true);
}

void ButtonProxy::TryClearLocks() {
  if (!interactable()) ClearLocks();
}

void ButtonProxy::AddLockHandlerStrategy(const Ref<ILockHandleStrategy>& strategy) {
  std::erase(_lockHandleStrategies, nullptr);
  _lockHandleStrategies.push_back(strategy);
  strategy->OnChangeLockState(!interactable(), lockReason());
}

void ButtonProxy::RemoveLockHandlerStrategy(const Ref<ILockHandleStrategy>& strategy) {
  std::erase(_lockHandleStrategies, strategy);
}

void ButtonProxy::UpdateButtonState(bool value) {
  for (const Ref<ILockHandleStrategy>& strategy : std::vector(_lockHandleStrategies))
    if (strategy) strategy->OnChangeLockState(!value, lockReason());
  UpdateVisualState(_disableStateMode, value);
}

// ---- appearance

void ButtonProxy::UpdateVisualState(DisableStateMode disableStateMode, bool value) {
  // Applies in every mode, even Custom. An override that doesn't call this method leaves the
  // choice of sound unchanged.
  _soundsLocked = !value;
  if (disableStateMode == DisableStateMode::GrayScaler) SetGrayScale(!value);
  if (disableStateMode != DisableStateMode::Hide) return;
  Ref<CanvasGroup> group = object().GetOrAdd<CanvasGroup>();
  group->SetAlpha(value ? 1 : 0);
  group->SetInteractable(value);
}

void ButtonProxy::SetGrayScale(bool state) {
  Ref<Grayscaler> grayscaler = object().GetOrAdd<Grayscaler>();
  if (grayscaler->hasEmptySettings()) grayscaler->GrabOwner();
  grayscaler->SetGrayscaleMode(state, true);
}

void ButtonProxy::SetButtonActive(bool isActive) { button().object().SetActive(isActive); }
void ButtonProxy::SetInteractive(bool isInteractive) { button().SetInteractable(isInteractive); }

void ButtonProxy::UpdateAlphaGroup(bool active) {
  if (_isLowAlphaOnLock && _canvasAlpha) _canvasAlpha->SetAlpha(active ? 1 : 0.5f);
}

}  // namespace gui
