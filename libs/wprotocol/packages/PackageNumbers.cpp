#include "libs/wprotocol/packages/PackageNumbers.h"

#include <utility>

#include "libs/base/Text.h"
#include "libs/wprotocol/packages/PackageDataConnection.h"

namespace wprotocol {

IncomingMessageCounter::IncomingMessageCounter(PackageDataConnection& packageConnection) {
  packageConnection.OnBeforeDataReceived.Add(this, &IncomingMessageCounter::HandlePackage);
}

void IncomingMessageCounter::HandlePackage(const WPackage& package) {
  if (package.isSystem()) return;
  uint16_t last = std::exchange(_lastPackageNum, package.packageNum);
  uint16_t expected = MessageIdSource::Next(last);
  if (package.packageNum != expected)
    Pass(OnError,
         WrongMessageOederException(Format("Wrong package order: current {0}, expected {1}, real {2}", last,
                                           expected, package.packageNum)));
}

}  // namespace wprotocol
