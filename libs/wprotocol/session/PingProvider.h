#pragma once

#include "libs/wprotocol/WMessageConnection.h"
#include "libs/wprotocol/session/TimeoutModule.h"

namespace wprotocol {

// Confirms received packages while the session is connected. Each sent package confirms all that were
// received. If nothing was sent for some time, or many packages have arrived since, this class sends a ping.
class PingProvider final : public Tracked {
 public:
  PingProvider(WMessageConnection& messageSender, PackageDataConnection& packageConnection,
               utils::ITickProvider& tickProvider);

  // Activate raises an error if this object is already active, Deactivate if it isn't.
  void Activate();
  void Deactivate();

  // A ping is sent after `interval` milliseconds without a sent package, or after more than `count` received
  // packages. Changes take effect at once.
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
