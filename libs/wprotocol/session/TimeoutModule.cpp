#include "libs/wprotocol/session/TimeoutModule.h"

#include "libs/base/Clock.h"
#include "libs/utils/ITickProvider.h"
#include "libs/wprotocol/packages/PackageDataConnection.h"

namespace wprotocol {

void TimeoutModule::Start() {
  if (_active) throw InvalidOperationError("TimeoutModule double start attempt");
  _active = true;
  _timeoutReached = false;
  UpdateTime();
  _tickProvider.OnTick.Add(this, &TimeoutModule::Check);
}

void TimeoutModule::Stop() {
  _active = false;
  _tickProvider.OnTick.Remove(this, &TimeoutModule::Check);
}

void TimeoutModule::Reset() {
  Stop();
  _timeoutReached = false;
}

bool TimeoutModule::TimeoutReached() {
  if (_active) Check();
  return _timeoutReached;
}

void TimeoutModule::UpdateTime() {
  if (!_active) throw InvalidOperationError("Try to update TimeoutModule in passive state");
  _startTime = TheClock().realTime();
}

void TimeoutModule::Check() {
  if ((TheClock().realTime() - _startTime) * 1000 < Timeout) return;
  Stop();
  _timeoutReached = true;
  OnTimeout.Raise();
}

ConnectionTimeoutModule::ConnectionTimeoutModule(PackageDataConnection& receiver,
                                                 utils::ITickProvider& tickProvider)
    : TimeoutModule(tickProvider) {
  receiver.OnBeforeDataReceived.Add(this, &ConnectionTimeoutModule::HandlePackage);
}

void ConnectionTimeoutModule::HandlePackage(const WPackage&) {
  if (Active()) UpdateTime();
}

}  // namespace wprotocol
