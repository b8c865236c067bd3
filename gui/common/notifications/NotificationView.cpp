/*
 * Shows a badge on a scene object and keeps it in step with its key. SetPattern sends a command
 * with OnBind as its callback, which receives the presenter for the key and subscribes to it. From
 * then on the presenter's events reach Show and UpdateCounter, and SetStatus turns the state into
 * alpha and animation and raises onStateChanged. NotificationsViewPriorityController listens to
 * that event to choose among several badges in one place.
 */
#include "gui/common/notifications/NotificationView.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "game/craft/slots/ICraftManager.h"
#include "gui/common/notifications/NotificationsPresenter.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "libs/base/Text.h"

namespace gui {

void NotificationView::Created() {
  if (auto button = object().Get<ButtonProxy>(); button && _autoClaim == AutoClaimSource::ButtonProxy)
    button->AddClickListener(this, &NotificationView::Claim);
  if (auto button = object().Get<Button>(); button && _autoClaim == AutoClaimSource::EngineButton)
    button->onClick.Add(this, &NotificationView::Claim);
  // `_isVisible` may already be true here, if SetPattern was called before Created.
  if (mark()) mark()->SetAlpha(_isVisible ? 1 : 0);
  // Does nothing if SetPattern was already called with this key.
  if (!_notificationPattern.empty()) SetPattern(_notificationPattern);
}

// The order matters. The listeners go first, so that a claim doesn't call them during the
// destruction, and Claim must come before Reset, which gives up the presenter it needs.
void NotificationView::Destroyed() {
  onStateChanged.Clear();
  if (_autoClaim == AutoClaimSource::OnViewDestroyed) Claim();
  Reset();
}

// The CanvasGroup that shows and hides the badge. A window may set up its badges before Created is called.
Ref<CanvasGroup> NotificationView::mark() {
  if (!_hideGroup) _hideGroup = object().Get<CanvasGroup>();
  return _hideGroup;
}

void NotificationView::SetPattern(std::string pattern, bool force) {
  // Without a presenter the same key is bound again, so a call that came too early can be
  // repeated.
  if (!force && _presenter && pattern == _notificationPattern) return;
  _notificationPattern = std::move(pattern);
  Bind();
  if (_autoClaim == AutoClaimSource::OnPatternSet) Claim();
}

// The old presenter is left first; otherwise its events would go on changing this badge.
void NotificationView::Bind() {
  Unbind();
  if (LazyInjection<IRKCommandDispatcher> dispatcher; dispatcher)
    dispatcher->DispatchCommand(
        BindNotificationTargetCommand{.pattern = _notificationPattern,
                                      .bindingCallback = std::bind_front(&NotificationView::OnBind, this)});
}

void NotificationView::Unbind() {
  if (!_presenter) return;
  _presenter->callback.Remove(this, &NotificationView::Show);
  _presenter->updateCounterCallback.Remove(this, &NotificationView::UpdateCounter);
  // NotificationsPresenter holds only weak pointers, so giving up the last share ends the
  // presenter.
  _presenter.reset();
}

void NotificationView::OnBind(NotificationPresenter& presenter, bool hasNotif, int32_t counter) {
  _presenter = presenter.shared_from_this();
  presenter.callback.Add(this, &NotificationView::Show);
  // UpdateCounter writes through `_counter`, so it is only called and subscribed if there is one.
  // It is virtual, so a subclass's version runs for the events too.
  if (_counter) {
    UpdateCounter(counter);
    presenter.updateCounterCallback.Add(this, &NotificationView::UpdateCounter);
  }
  _isNotificationActive = hasNotif;
  // Called directly and not through Show, so a passive badge also takes over the state at this
  // point.
  Refresh();
}

void NotificationView::Reset() {
  Unbind();
  Punch(false);
  _notificationPattern.clear();
}

void NotificationView::Claim() {
  // The local copy keeps the presenter alive while it runs, as a listener may call Reset on this
  // view.
  if (auto presenter = _presenter) presenter->ShootClaim();
}

void NotificationView::SetManualRefreshSource(Button& button) {
  button.onClick.Add(this, &NotificationView::Refresh);
}

void NotificationView::SetManualRefreshSource(ButtonProxy& button) {
  button.AddClickListener(this, &NotificationView::Refresh);
}

// A passive badge remembers the new state as well, so a later click on its refresh button shows
// the latest one.
void NotificationView::Show(bool isVisible) {
  _isNotificationActive = isVisible;
  if (_strategy == Strategy::Dynamic) Refresh();
}

// Without a CanvasGroup nothing changes and no event is raised. `_isVisible` is set before the
// event because listeners read it.
void NotificationView::SetStatus(bool isVisible) {
  if (!mark()) return;
  mark()->SetAlpha(isVisible ? 1 : 0);
  Punch(isVisible && _animateNotif);
  _isVisible = isVisible;
  onStateChanged.Raise();
}

void NotificationView::Punch(bool isOn) {
  // Repeated calls with the same state leave a running animation alone instead of starting it
  // afresh.
  if (isOn == _animation.isActive()) return;
  if (isOn) {
    _animation = Sequence(this)
                     .Append(AnimationHelper::GetCustomAnimation(&mark()->object(), ANIMATION_NAME, false))
                     .AppendInterval(_animationInterval)
                     .SetLoops(Endless);
    return;
  }
  _animation.Restart();  // restores the badge's normal size
  _animation.Kill();
}

// Works apart from the alpha: `_isVisible` keeps its value while the object is switched off.
void NotificationView::SetActiveState(bool isActive) {
  if (mark()) mark()->object().SetActive(isActive);
}

void NotificationView::UpdateCounter(int32_t counter) {
  // With a maximum of 100, the count 99 is shown as "99" and 100 as "99+".
  _counter->SetText(counter < _maxCounter ? std::to_string(counter) : Format("{0}+", _maxCounter - 1));
}

// The number of active badges is ignored in favour of the free slots, but the limit of the base
// class still applies.
void CraftSlotsNotificationView::UpdateCounter(int32_t) {
  NotificationView::UpdateCounter(LazyInjection<craft::ICraftManager>()->GetFreeCraftSlotCount());
}

void NumberNotificationView::SetText(const std::string& text) { _text->SetText(text); }
void NumberNotificationView::Show() { object().SetActive(true); }
void NumberNotificationView::Hide() { object().SetActive(false); }

void NotificationsViewPriorityController::Created() {
  for (const Ref<NotificationView>& view : _orderedNotifications)
    view->onStateChanged.Add(this, &NotificationsViewPriorityController::MakeVisibleOnlyHighPriority);
  // Covers the badges that got their state before the subscription.
  MakeVisibleOnlyHighPriority();
}

// A badge is switched on if none before it is visible. If the second and third of three are
// visible, the first two are switched on, the first still transparent, and the third is switched
// off.
void NotificationsViewPriorityController::MakeVisibleOnlyHighPriority() {
  // SetActiveState can make a badge visible. So the badges before `i` are examined again in each step.
  for (size_t i = 0; i < _orderedNotifications.size(); ++i)
    _orderedNotifications[i]->SetActiveState(
        std::none_of(_orderedNotifications.begin(), _orderedNotifications.begin() + ptrdiff_t(i),
                     [](const Ref<NotificationView>& view) { return view->isVisible(); }));
}

bool NotificationsViewPriorityController::IsAnyNotificationVisible() const {
  return std::ranges::any_of(_orderedNotifications, [](const auto& view) { return view->isVisible(); });
}

}  // namespace gui
