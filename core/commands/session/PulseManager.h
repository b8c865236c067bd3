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

// Sends the pulse from the first sync to the end of the run, as often as the game's settings say.
class PulseManager final : public IPulseManager, public Tracked {
 public:
  PulseManager(IHomeThreadHelper& homeThread, data::ISettingsDict& settings, IRKCommandServer& server);
  void Init() override;

 private:
  void OnTick();

  data::ISettingsDict& _settings;
  IRKCommandServer& _server;
  int32_t _pulsePeriod = 0;              // seconds; 0 is never
  std::optional<double> _nextPulseTime;  // of the real time: the calendar may be set back
};

}  // namespace commands
