#pragma once

#include "libs/wprotocol/WMessageConnection.h"
#include "libs/wprotocol/session/TimeoutModule.h"

namespace wprotocol {

// Confirms received packages while there is a session. Each package that the client sends says what it has
// received. When the client has sent nothing for long, or has received much meanwhile, a ping does that.
class PingProvider final : public Tracked {
 public:
  PingProvider(WMessageConnection& messageSender, PackageDataConnection& packageConnection,
               utils::ITickProvider& tickProvider);

  // Call these two in turn.
  void Activate();
  void Deactivate();

  // The milliseconds of silence, and the number of received packages, after which it sends a ping. Changes
  // take effect at once.
  void SetPingInterval(uint32_t interval);
  void SetMaxUnconfirmed(uint16_t count);

 private:
  void HandleSent(const WPackage& package);
  void HandleReceived(const WPackage& package);
  void CheckUnconfirmed();
  void SendPing();

  WMessageConnection& _messageSender;
  PackageDataConnection& _packageConnection;
  TimeoutModule _silence;
  bool _active = false;
  uint16_t _maxUnconfirmed = 0;
  int32_t _recivedUnconfirmed = 0;
};

}  // namespace wprotocol
