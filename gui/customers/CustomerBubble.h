/*
 * Joins a UIBubble to an interface of the game code and sends its button's clicks to OnTap, which
 * derived classes define.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "engine/ui/controls/Controls.h"
#include "game/customers/bubbles/ICustomerBubbles.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace customers_gui {

// The base of all bubbles over customers and furniture. game/customers uses them through `Interface`.
template <class Interface>
class CustomerBubble : public UIBubble, public Interface {
 public:
  uint64_t bubbleId() const final { return id(); }
  // Ignores taps on a bubble that is inactive or already hiding.
  void FireClickIfVisible() final {
    if (object().isActive() && state() != BubbleState::Hiding) OnTap();
  }
  void Delete(bool immediately) override {
    // Does nothing if there is no bubble manager.
    if (Ref<IBubbleManager> manager = LazyInjection<IBubbleManager>().instance())
      manager->DeleteBubble(this, immediately);
  }
  const Ref<Button>& button() const { return _button; }

 protected:
  // An override must call this, or the button does nothing.
  void OnAwake() override { _button->onClick.Add(this, &CustomerBubble::FireClickIfVisible); }
  virtual void OnTap() = 0;

 private:
  AUTHORED(Button, _button);
};

}  // namespace customers_gui
