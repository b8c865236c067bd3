#pragma once

#include <optional>

#include "core/commands/session/IPulseManager.h"
#include "libs/base/Ref.h"

namespace core {
class IHomeThreadHelper;
}
namespace data {
class ISettingsDict;
}

namespace commands {

class IRKCommandServer;

// Sends pulses from the first sync until the program ends, at the interval in the game's settings.
class PulseManager final : public IPulseManager, public Tracked {
 public:
  PulseManager(IHomeThreadHelper& homeThread, data::ISettingsDict& settings, IRKCommandServer& server);
  void Init() override;

 private:
  void OnTick();

  data::ISettingsDict& _settings;
  IRKCommandServer& _server;
  int32_t _pulsePeriod = 0;              // seconds; 0: no pulses
  std::optional<double> _nextPulseTime;  // in real time, which doesn't change when the device's clock is set
};

}  // namespace commands
