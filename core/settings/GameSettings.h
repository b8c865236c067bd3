#pragma once

#include "core/settings/IGameSettings.h"

namespace core {

// Stores the settings in the device's preferences. If they can't be read, they count as never saved.
class GameSettings final : public IGameSettings {
 public:
  GameSettings();

  bool created() const override { return _created; }
  void save() override;

 private:
  bool _created = false;
};

}  // namespace core
