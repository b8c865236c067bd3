#pragma once

#include "libs/wprotocol/IDataConnection.h"
#include "libs/wprotocol/packages/WPackage.h"

namespace wprotocol {

// Sends packages over a stream of bytes, which must outlive this object.
class PackageDataConnection final : public IDataConnection<WPackage> {
 public:
  explicit PackageDataConnection(IDataConnection<std::string>& lowLevelConnection);

  // A package that PassOnlySystemMessages holds back counts as sent, too: MessageResender will send it later.
  void Send(const WPackage& package) override;

  // Raised before OnDataReceived, so that the package numbers are up to date when the message is handled.
  Event<const WPackage&> OnBeforeDataReceived;
  // True while the session isn't connected: numbered packages have to wait.
  bool PassOnlySystemMessages = true;

 private:
  void HandleBytes(const std::string& bytes);

  IDataConnection<std::string>& _lowLevelConnection;
};

}  // namespace wprotocol
