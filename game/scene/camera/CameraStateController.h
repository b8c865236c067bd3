/*
 * Holds the camera's state as a set of flags and raises an event when the set changes; the setters
 * all go through SetState.
 */
#pragma once

#include <string>
#include <utility>

#include "game/scene/camera/CameraStateFlag.h"
#include "libs/base/Event.h"
#include "libs/base/Text.h"

namespace scene {

class CameraStateController {
 public:
  Event<CameraStateFlag> onSateChanged;

  CameraStateFlag state() const { return _state; }
  // With a combination such as Locked | CustomLock, both must be set.
  bool HasFlag(CameraStateFlag flag) const { return (_state & flag) == flag; }
  // Whether `flag` is the only flag besides `None`.
  bool IsInState(CameraStateFlag flag) const { return _state == (flag | CameraStateFlag::None); }
  std::string ToString() const { return Format("{0}", _state); }  // for example "None, Locked"

  void SetFlag(CameraStateFlag flag) { SetState(_state | flag); }
  void UnsetFlag(CameraStateFlag flag) { SetState(_state & ~flag); }
  void ToogleFlag(CameraStateFlag flag) { SetState(CameraStateFlag(int32_t(_state) ^ int32_t(flag))); }

 private:
  void SetState(CameraStateFlag state) {
    // The new state is stored before the event, so handlers that read state() see it. An equal
    // value raises nothing.
    if (std::exchange(_state, state) != state) onSateChanged.Raise(state);
  }

  CameraStateFlag _state = CameraStateFlag::None;
};

}  // namespace scene
