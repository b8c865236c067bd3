#pragma once

#include "libs/wprotocol/IDataConnection.h"
#include "libs/wprotocol/packages/WPackage.h"

namespace wprotocol {

// Sends packages over a stream of bytes, which must outlive this object.
class PackageDataConnection final : public IDataConnection<WPackage> {
 public:
  explicit PackageDataConnection(IDataConnection<std::string>& lowLevelConnection);

  // While PassOnlySystemMessages is true, numbered packages aren't sent. OnDataSent is raised all the same,
  // so that MessageResender keeps these packages and sends them later.
  void Send(const WPackage& package) override;

  // Raised before OnDataReceived, so that the package numbers are up to date when the message is handled.
  Event<const WPackage&> OnBeforeDataReceived;
  // True while the session isn't connected. Numbered packages then have to wait.
  bool PassOnlySystemMessages = true;

 private:
  void HandleBytes(const std::string& bytes);

  IDataConnection<std::string>& _lowLevelConnection;
};

}  // namespace wprotocol
