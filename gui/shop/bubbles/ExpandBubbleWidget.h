#pragma once

#include "gui/controls/ButtonProxy.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace shop_gui {

// The bubble over a sector that can be bought.
class ExpandBubbleWidget final : public UIBubble {
 public:
  const Ref<ButtonProxy>& button() const { return _button; }

 private:
  void OnAwake() override { _button->AddClickListener(this, onClick); }

  AUTHORED(ButtonProxy, _button);
};

}  // namespace shop_gui
