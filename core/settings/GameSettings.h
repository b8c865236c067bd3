#pragma once

#include "core/settings/IGameSettings.h"

namespace core {

// Kept in the device's preferences; what can't be read there counts as never saved.
class GameSettings final : public IGameSettings {
 public:
  GameSettings();

  bool created() const override { return _created; }
  void save() override;

 private:
  bool _created = false;
};

}  // namespace core
