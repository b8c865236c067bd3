#pragma once

#include "libs/wprotocol/IDataConnection.h"
#include "libs/wprotocol/packages/WPackage.h"

namespace wprotocol {

// Sends packages over a stream of bytes, which must outlive this object.
class PackageDataConnection final : public IDataConnection<WPackage> {
 public:
  explicit PackageDataConnection(IDataConnection<std::string>& lowLevelConnection);

  // Also raises OnDataSent for packages that PassOnlySystemMessages holds back: they are sent later.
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
