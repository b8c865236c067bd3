#pragma once

#include "core/settings/IGameSettings.h"

namespace core {

// Stores language and graphics quality in the device's preferences.
class GameSettings final : public IGameSettings {
 public:
  GameSettings();

  bool created() const override { return _created; }
  void save() override;

 private:
  bool _created = false;
};

}  // namespace core
