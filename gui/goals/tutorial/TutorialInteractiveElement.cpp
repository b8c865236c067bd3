/*
 * Passes a marker's tap on to the real button, in one of two ways that For chooses. A plain Button
 * is clicked, and `onComplete` follows at once. A ButtonProxy reports the click through a lock
 * strategy, so `onComplete` is kept until OnButtonClicked.
 */
#include "gui/goals/tutorial/TutorialInteractiveElement.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Controls.h"
#include "gui/controls/ButtonProxy.h"

namespace goals_gui {
namespace {

class ButtonTutorialInteractiveElement final : public ITutorialInteractiveElement {
 public:
  explicit ButtonTutorialInteractiveElement(Ref<Button> button) : _button(std::move(button)) {}

  void Interact(Delegate<> onComplete) override {
    if (_button) _button->Click();
    onComplete();
  }

 private:
  Ref<Button> _button;
};

class ButtonProxyTutorialInteractiveElement final : public ITutorialInteractiveElement,
                                                    public ILockHandleStrategy,
                                                    public Tracked {
 public:
  explicit ButtonProxyTutorialInteractiveElement(Ref<ButtonProxy> proxy) : _proxy(std::move(proxy)) {}

  void Interact(Delegate<> onComplete) override {
    if (!_proxy) return;
    _onComplete = std::move(onComplete);
    // Removed first, so that a second tap before the click is reported doesn't leave this strategy
    // registered twice.
    _proxy->RemoveLockHandlerStrategy(this);
    _proxy->AddLockHandlerStrategy(this);
    _proxy->InvokeClickIfActive();
  }
  bool acceptsClicks() const override { return _proxy && _proxy->interactable(); }

 private:
  void OnButtonClicked(bool, ButtonLockReasons) override {
    _proxy->RemoveLockHandlerStrategy(this);
    // `onComplete` may destroy this object, so it is moved out of the member and called last.
    std::exchange(_onComplete, {})();
  }
  void OnChangeLockState(bool, ButtonLockReasons) override {}

  Ref<ButtonProxy> _proxy;
  Delegate<> _onComplete;
};

}  // namespace

std::shared_ptr<ITutorialInteractiveElement> ITutorialInteractiveElement::For(SceneObject& target) {
  // A ButtonProxy wins if the target has both.
  if (Ref<ButtonProxy> proxy = target.Get<ButtonProxy>())
    return std::make_shared<ButtonProxyTutorialInteractiveElement>(proxy);
  return std::make_shared<ButtonTutorialInteractiveElement>(target.Get<Button>());
}

}  // namespace goals_gui
