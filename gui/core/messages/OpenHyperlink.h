#pragma once

#include "engine/input/PointerHandlers.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Opens the link that the player taps in the label beside it, if that leads to a web page.
class OpenHyperlink final : public Component, public IPointerClickHandler {
 public:
  void OnPointerClick(PointerEvent& event) override;
};

}  // namespace gui
