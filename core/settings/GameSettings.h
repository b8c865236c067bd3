#pragma once

#include "core/settings/IGameSettings.h"

namespace core {

// Stored in the device's preferences. If they can't be read, it is as if they were never saved.
class GameSettings final : public IGameSettings {
 public:
  GameSettings();

  bool created() const override { return _created; }
  void save() override;

 private:
  bool _created = false;
};

}  // namespace core
