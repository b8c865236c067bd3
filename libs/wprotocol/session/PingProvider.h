#pragma once

#include "libs/wprotocol/WMessageConnection.h"
#include "libs/wprotocol/session/TimeoutModule.h"

namespace wprotocol {

// Keeps the server informed while a session is up. Each package that the client sends tells what it has
// received; when it has sent nothing for long, or received much meanwhile, a ping does.
class PingProvider final : public Tracked {
 public:
  PingProvider(WMessageConnection& messageSender, PackageDataConnection& packageConnection,
               utils::ITickProvider& tickProvider);

  // Each only after the other.
  void Activate();
  void Deactivate();

  // How long, in milliseconds, and how many packages. Both hold at once.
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
