/*
 * Sends a pulse to the server whenever the period from the settings has passed. The constructor
 * only subscribes to the ticks; Init reads the period and starts the clock, and further calls of
 * it change nothing.
 */
#include "core/commands/session/PulseManager.h"

#include "core/commands/IRKCommandServer.h"
#include "core/commands/session/SessionCommands.h"
#include "core/loop/IHomeThreadHelper.h"
#include "game/data/settings/ISettingsDict.h"
#include "libs/base/Clock.h"

namespace commands {

PulseManager::PulseManager(IHomeThreadHelper& homeThread, data::ISettingsDict& settings,
                           IRKCommandServer& server)
    : _settings(settings), _server(server) {
  homeThread.OnTick.Add(this, &PulseManager::OnTick);
}

void PulseManager::Init() {
  if (_nextPulseTime) return;
  _pulsePeriod = _settings.template_().pulse_period;
  _nextPulseTime = TheClock().realTime() + _pulsePeriod;
}

void PulseManager::OnTick() {
  // The period must be tested first: it is 0 until Init, when _nextPulseTime is still empty and
  // must not be read.
  if (_pulsePeriod <= 0 || TheClock().realTime() <= *_nextPulseTime) return;
  // Counted from now, so a long pause leads to one pulse and not to a series of them.
  _nextPulseTime = TheClock().realTime() + _pulsePeriod;
  _server.SendCommandToServer(RKSendPulseCommand());
}

}  // namespace commands
