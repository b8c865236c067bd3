#pragma once

#include <optional>

#include "engine/input/PointerHandlers.h"
#include "engine/scene/Authored.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Notices that a finger rests on the button beside it.
class LongClickButtonBehaviourStrategy final : public Component,
                                               public IPointerDownHandler,
                                               public IPointerUpHandler {
 public:
  // The end is raised after every press, also after one that was too short for a start.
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
  // The hold still counts in this frame, so that the click of the same release is dropped.
  std::optional<int64_t> _releasedInFrame;
};

}  // namespace gui
