#pragma once

#include "engine/input/PointerHandlers.h"
#include "libs/base/Namespaces.h"

namespace gui {

// When the player taps a link to a web page in this object's text, the page is opened in a browser.
class OpenHyperlink final : public Component, public IPointerClickHandler {
 public:
  void OnPointerClick(PointerEvent& event) override;
};

}  // namespace gui
