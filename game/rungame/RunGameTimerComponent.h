#pragma once

#include <string>
#include "game/wagon/WagonTimerComponent.h"

namespace rungame {

// A timer of the run game. RunGameTimerSystem finds it by its name.
class RunGameTimerComponent final : public wagon::WagonTimerComponent {
 public:
  std::string ident;

  void SetTimer(std::string name, float time, float delay) {
    ident = std::move(name);
    WagonTimerComponent::SetTimer(time, delay);
  }
};

}  // namespace rungame
