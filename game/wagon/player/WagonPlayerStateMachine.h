#pragma once

#include <string>

#include "game/fsm/SceneObjectStateMachine.h"
#include "game/fsm/State.h"
#include "libs/base/Ref.h"

namespace wagon {

class WagonPlayer;
class WagonPlayerView;

// The player waits for a tap, walks to the tapped object, uses it, and turns towards it.
class WagonPlayerStateMachine final : public fsm::SceneObjectStateMachine {
 public:
  WagonPlayerStateMachine(WagonPlayer& player, WagonPlayerView& view);

  void Start() override;
  void OnSaveTempData() override {}
  void Log(const std::string& str) const;

  const Ref<WagonPlayer> player;
  WagonPlayerView& view;  // owns this state machine
  fsm::EnteredWith<>*const idle, *const walk, *const interact, *const rotateState;
};

}  // namespace wagon
