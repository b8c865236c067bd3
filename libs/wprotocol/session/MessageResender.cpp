#include "libs/wprotocol/session/MessageResender.h"

namespace wprotocol {

MessageResender::MessageResender(MessageConnectionFactory& connection) : _connection(connection) {
  connection.packageConnection.OnDataSent.Add(this, &MessageResender::HandleSent);
  connection.packageConnection.OnBeforeDataReceived.Add(this, &MessageResender::HandleReceived);
}

void MessageResender::Resend() {
  for (WPackage& package : std::vector<WPackage>(_packages.begin(), _packages.end())) {
    if (!IsKept(package.packageNum)) continue;  // the receiver has confirmed this package meanwhile
    package.lastPackageNumber = _connection.incomingMessageCounter.GetId();
    _connection.packageConnection.Send(package);
  }
}

void MessageResender::HandleSent(const WPackage& package) {
  constexpr size_t queueSize = 65533;  // a little less than the 65535 package numbers
  if (package.isSystem() || IsKept(package.packageNum)) return;
  if (_packages.size() < queueSize)
    _packages.push_back(package);
  else
    Pass(OnOverflow);
}

void MessageResender::HandleReceived(const WPackage& package) {
  while (IsKept(package.lastPackageNumber)) _packages.pop_front();
}

bool MessageResender::IsKept(uint16_t packageNum) const {
  if (_packages.empty() || packageNum == 0) return false;
  uint16_t first = _packages.front().packageNum, last = _packages.back().packageNum;
  if (first <= last) return first <= packageNum && packageNum <= last;
  return first <= packageNum || packageNum <= last;  // after 65535, the numbers begin again at 1
}

}  // namespace wprotocol
