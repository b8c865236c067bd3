#include "libs/wprotocol/session/PingProvider.h"

#include "libs/wprotocol/messages/SystemMessages.h"

namespace wprotocol {

PingProvider::PingProvider(WMessageConnection& messageSender, PackageDataConnection& packageConnection,
                           utils::ITickProvider& tickProvider)
    : _messageSender(messageSender), _packageConnection(packageConnection), _silence(tickProvider) {
  _silence.OnTimeout.Add(this, &PingProvider::SendPing);
}

void PingProvider::Activate() {
  if (_active) throw InvalidOperationError("Cannot activate PingProvider in active state");
  _active = true;
  _recivedUnconfirmed = 0;
  _silence.Start();
  _packageConnection.OnDataSent.Add(this, &PingProvider::HandleSent);
  _packageConnection.OnDataReceived.Add(this, &PingProvider::HandleReceived);
}

void PingProvider::Deactivate() {
  if (!_active) throw InvalidOperationError("Cannot deactivate PingProvider in not active state");
  _active = false;
  _silence.Stop();
  _packageConnection.OnDataSent.Remove(this, &PingProvider::HandleSent);
  _packageConnection.OnDataReceived.Remove(this, &PingProvider::HandleReceived);
}

void PingProvider::SetPingInterval(uint32_t interval) {
  _silence.Timeout = interval;
  _silence.TimeoutReached();
}

void PingProvider::SetMaxUnconfirmed(uint16_t count) {
  _maxUnconfirmed = count;
  CheckUnconfirmed();
}

void PingProvider::HandleSent(const WPackage&) {
  _recivedUnconfirmed = 0;
  if (_silence.Active())
    _silence.UpdateTime();
  else
    _silence.Start();  // the timer had stopped, because its time was over
}

void PingProvider::HandleReceived(const WPackage&) {
  ++_recivedUnconfirmed;
  CheckUnconfirmed();
}

void PingProvider::CheckUnconfirmed() {
  if (_active && _recivedUnconfirmed > _maxUnconfirmed) SendPing();
}

// Sending the ping also resets the count of received packages.
void PingProvider::SendPing() { _messageSender.Send(PingMessage()); }

}  // namespace wprotocol
