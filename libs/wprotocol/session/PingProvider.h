#pragma once

#include "libs/wprotocol/WMessageConnection.h"
#include "libs/wprotocol/session/TimeoutModule.h"

namespace wprotocol {

// Confirms received packages while the session is connected. Each package that the client sends contains such
// a confirmation. If the client hasn't sent anything for some time, or has received many packages since, it
// sends a ping instead.
class PingProvider final : public Tracked {
 public:
  PingProvider(WMessageConnection& messageSender, PackageDataConnection& packageConnection,
               utils::ITickProvider& tickProvider);

  // Deactivate may only be called after Activate, and the other way round.
  void Activate();
  void Deactivate();

  // A ping is sent after this many milliseconds of silence, or after more than this many received packages.
  // Changes take effect at once.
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
