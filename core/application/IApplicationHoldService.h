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
  // No pause is long until the request is cancelled: the game itself sent the player out, to an advertisement
  // for one.
  virtual void WaitFor(std::shared_ptr<ICancellableRequest> request) = 0;
  // A new connection begins: what was before doesn't count.
  virtual void Reset() = 0;
};

}  // namespace core
