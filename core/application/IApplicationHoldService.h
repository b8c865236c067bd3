#pragma once

#include <memory>

namespace core {

class ICancellableRequest;

// Decides whether the player was away for so long that the connection must be made anew.
class IApplicationHoldService {
 public:
  virtual ~IApplicationHoldService() = default;

  // Whether the player came back just now.
  virtual bool isAfterHold() const = 0;
  virtual bool IsLongHold(float pauseTime) const = 0;
  // Until the request is cancelled no pause counts as long: the game itself sent the player out, for example
  // to an advertisement.
  virtual void WaitFor(std::shared_ptr<ICancellableRequest> request) = 0;
  // A new connection begins: earlier pauses no longer count.
  virtual void Reset() = 0;
};

}  // namespace core
