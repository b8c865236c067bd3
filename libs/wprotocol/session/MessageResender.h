#pragma once

#include <deque>

#include "libs/wprotocol/WMessageConnection.h"

namespace wprotocol {

// Keeps every numbered package until the other side tells that it has come, so that a lost session goes on
// where it broke off.
class MessageResender final : public Tracked {
 public:
  explicit MessageResender(MessageConnectionFactory& connection);

  // Sends all that it keeps once more, oldest first.
  void Resend();
  void Clear() { _packages.clear(); }

  // So much is on its way that no more can be kept: the session can't be saved.
  Event<> OnOverflow;

 private:
  void HandleSent(const WPackage& package);
  void HandleReceived(const WPackage& package);
  bool IsKept(uint16_t packageNum) const;

  MessageConnectionFactory& _connection;
  std::deque<WPackage> _packages;  // without a gap in their numbers
};

}  // namespace wprotocol
