#pragma once

#include <optional>

#include "engine/input/PointerHandlers.h"
#include "engine/scene/Authored.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Detects a long press of the button on the same object.
class LongClickButtonBehaviourStrategy final : public Component,
                                               public IPointerDownHandler,
                                               public IPointerUpHandler {
 public:
  // onHoldEnd is raised after every press, even if it was too short for onHoldStart.
  Event<> onHoldStart, onHoldEnd;
  void RemoveAllListeners();

  bool isHolding() const { return _holdingState; }
  float totalHoldTime() const { return _pointerDownTimer; }

  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;

 private:
  void Frame() override;
  void Disabled() override { EndPress(); }
  void EndPress();

  SETTING(float, _minTimeToStartHold, 0.2f);

  float _pointerDownTimer = 0;
  bool _pointerDown = false, _holdingState = false;
  // After a long press, isHolding() stays true in this frame, so that the release doesn't count as a click.
  std::optional<int64_t> _releasedInFrame;
};

}  // namespace gui
