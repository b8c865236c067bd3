#pragma once

#include "core/settings/IGameSettings.h"

namespace core {

// They last for one run: the device keeps none of them.
class GameSettings final : public IGameSettings {
 public:
  bool created() const override { return false; }
  void save() override {}
};

}  // namespace core
