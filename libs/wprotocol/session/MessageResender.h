#pragma once

#include <deque>

#include "libs/wprotocol/WMessageConnection.h"

namespace wprotocol {

// Keeps every numbered package until the receiver confirms it, so that a lost session can go on where it was
// interrupted.
class MessageResender final : public Tracked {
 public:
  explicit MessageResender(MessageConnectionFactory& connection);

  // Sends all unconfirmed packages again, oldest first.
  void Resend();
  void Clear() { _packages.clear(); }

  // Raised if too many packages are unconfirmed to store another. The session can't be restored any more.
  Event<> OnOverflow;

 private:
  void HandleSent(const WPackage& package);
  void HandleReceived(const WPackage& package);
  bool IsKept(uint16_t packageNum) const;

  MessageConnectionFactory& _connection;
  std::deque<WPackage> _packages;  // unconfirmed, oldest first, without gaps in their numbers
};

}  // namespace wprotocol
