/*
 * Blocks touches with a button that stays active while requests are alive. Block stores a shared
 * request and activates the button; Frame drops requests that expired or lost their source, and
 * deactivates the button after the last one. Callers keep the shared pointer to cancel a request
 * or set its callback, and a cancellation takes the button away only at the next Frame.
 */
#include "gui/core/canvas/UIBlocker.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/input/InputModule.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Controls.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/widgets/QVHoleMesh.h"
#include "libs/base/Clock.h"

namespace gui {

void BlockRequest::FireBlockClick() {
  focusOn = nullptr;
  // The callback is emptied before it runs, so a second tap doesn't repeat it and waitsForTap no
  // longer counts this request.
  std::exchange(onBlockClick, {})();
}

std::shared_ptr<BlockRequest> UIBlocker::Block(const Tracked* source, double expireTime,
                                               const Ref<RectTransform>& focusOn) {
  SceneObject& blocker = _blocker->object();
  if (blocker.siblingIndex() + 1 != blocker.parent()->childCount()) {
    // The plane is moved first, so that under a common parent it ends up directly behind the
    // blocker.
    _focusPlane->object().SetAsLastSibling();
    blocker.SetAsLastSibling();
  }
  blocker.SetActive(true);
  if (!std::exchange(_init, true)) Init();
  return _blockers.emplace_back(std::make_shared<BlockRequest>(
      BlockRequest{source ? source->life() : AliveFlag(), expireTime, focusOn}));
}

std::shared_ptr<BlockRequest> UIBlocker::BlockFor(const Tracked* source, double seconds,
                                                  const Ref<RectTransform>& focusOn) {
  Ref<UIBlocker> blocker = GUICanvasGlobalContainer::uiBlocker();
  // Without the canvas the caller gets a request that is in no list: it can be cancelled as usual
  // but blocks nothing.
  return blocker ? blocker->Block(source, TheClock().realTime() + seconds, focusOn)
                 : std::make_shared<BlockRequest>();
}

void UIBlocker::Init() {
  _blocker->onClick.Add(this, &UIBlocker::OnBlockerClick);
  if (LazyInjection<IRKCommandDispatcher> dispatcher; dispatcher)
    dispatcher->onPreSync.Add(this, &UIBlocker::UnBlockAll);
}

bool UIBlocker::isBlocking() const { return _blocker->object().isActive(); }

bool UIBlocker::waitsForTap() const {
  return std::ranges::any_of(_blockers, [](const auto& request) { return bool(request->onBlockClick); });
}

void UIBlocker::UnBlockAll() {
  _blockers.clear();
  UnBlock();
}

void UIBlocker::UnBlock() {
  _blocker->object().SetActive(false);
  ShowFocus(nullptr);
}

void UIBlocker::Frame() {
  if (_blockers.empty()) return;
  double now = TheClock().realTime();
  // Cancel sets the time to -1, which is already past, so cancelled requests are removed here too.
  std::erase_if(_blockers,
                [&](auto& request) { return request->expireTime < now || !request->source.alive(); });
  if (_blockers.empty()) return UnBlock();

  Ref<RectTransform> target;
  for (const std::shared_ptr<BlockRequest>& request : _blockers)
    if (request->focusOn) target = request->focusOn;
  ShowFocus(target);
}

void UIBlocker::OnBlockerClick() {
  // Asked before the loop, because FireBlockClick empties the callbacks.
  if (!waitsForTap()) InputModule::ForgetTap();
  // Loops over a copy, since a callback may call Block or UnBlockAll and so change the list.
  // Cancelled requests that Frame hasn't removed yet are skipped.
  for (const std::shared_ptr<BlockRequest>& request : std::vector(_blockers))
    if (request->expireTime >= 0) CatchAndLog("a tap on the blocker", [&] { request->FireBlockClick(); });
}

// Darkens everything but the target, or nothing if it is null. The bright area doesn't follow the target.
void UIBlocker::ShowFocus(const Ref<RectTransform>& target) {
  // Frame calls this every time, so without this test the fade would restart in each frame.
  if (std::exchange(_focused, bool(target)) == bool(target)) return;
  Ref<CanvasGroup> plane = _focusPlane->object().GetOrAdd<CanvasGroup>();
  KillTweensOf(plane);
  if (target) {
    _focusPlane->SetHolePositionAt(target);
    TweenAlpha(plane, 1, _focusFaderTime / 2);
  } else {
    // A new focus during the delay kills this fade before it starts, so the plane stays dark
    // between two requests in quick succession.
    TweenAlpha(plane, 0, _focusFaderTime).SetDelay(0.2f);
  }
}

}  // namespace gui
