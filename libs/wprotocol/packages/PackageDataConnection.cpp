#include "libs/wprotocol/packages/PackageDataConnection.h"

namespace wprotocol {

PackageDataConnection::PackageDataConnection(IDataConnection<std::string>& lowLevelConnection)
    : _lowLevelConnection(lowLevelConnection) {
  lowLevelConnection.OnDataReceived.Add(this, &PackageDataConnection::HandleBytes);
}

void PackageDataConnection::Send(const WPackage& package) {
  if (!PassOnlySystemMessages || package.isSystem()) _lowLevelConnection.Send(package.SerializeToBinary());
  Pass(OnDataSent, package);
}

void PackageDataConnection::HandleBytes(const std::string& bytes) {
  WPackage package;
  try {
    package = WPackage::DeserealizeFromBinary(bytes);
  } catch (const PackageParseException&) {
    OnError.Raise(ErrorPtr::Current());
    return;
  }
  Pass(OnBeforeDataReceived, package);
  Pass(OnDataReceived, package);
}

}  // namespace wprotocol
