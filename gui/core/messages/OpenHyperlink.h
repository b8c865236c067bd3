#pragma once

#include "engine/input/PointerHandlers.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Opens a link that the player taps in the label on the same object, if the link leads to a web page.
class OpenHyperlink final : public Component, public IPointerClickHandler {
 public:
  void OnPointerClick(PointerEvent& event) override;
};

}  // namespace gui
