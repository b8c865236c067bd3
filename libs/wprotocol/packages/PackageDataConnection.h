#pragma once

#include "libs/wprotocol/IDataConnection.h"
#include "libs/wprotocol/packages/WPackage.h"

namespace wprotocol {

// Carries packages over a connection of bytes, which it does not own and which must outlive it.
class PackageDataConnection final : public IDataConnection<WPackage> {
 public:
  explicit PackageDataConnection(IDataConnection<std::string>& lowLevelConnection);

  // A package held back by PassOnlySystemMessages counts as sent all the same: whoever keeps packages for
  // resending sends it later.
  void Send(const WPackage& package) override;

  // Raised before OnDataReceived, so that the numbers are right when the message is handled.
  Event<const WPackage&> OnBeforeDataReceived;
  // True while there is no session: numbered packages must wait.
  bool PassOnlySystemMessages = true;

 private:
  void HandleBytes(const std::string& bytes);

  IDataConnection<std::string>& _lowLevelConnection;
};

}  // namespace wprotocol
