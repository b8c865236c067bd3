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

// Sends an RKSendPulseCommand at the interval in the game's settings, from the first sync until the program
// ends.
class PulseManager final : public IPulseManager, public Tracked {
 public:
  PulseManager(IHomeThreadHelper& homeThread, data::ISettingsDict& settings, IRKCommandServer& server);
  void Init() override;

 private:
  void OnTick();

  data::ISettingsDict& _settings;
  IRKCommandServer& _server;
  int32_t _pulsePeriod = 0;              // seconds; 0: no pulses
  std::optional<double> _nextPulseTime;  // in seconds since the program started; none: Init wasn't called
};

}  // namespace commands
