#pragma once

#include <memory>

namespace core {

class ICancellableRequest;

// Decides whether a pause was so long that the client must reconnect.
class IApplicationHoldService {
 public:
  virtual ~IApplicationHoldService() = default;

  // Whether a pause has ended within the last few seconds.
  virtual bool isAfterHold() const = 0;
  virtual bool IsLongHold(float pauseTime) const = 0;
  // IsLongHold returns false until `request` raises onCancel. Use this for pauses that the game itself
  // causes, such as an advertisement.
  virtual void WaitFor(std::shared_ptr<ICancellableRequest> request) = 0;
  // Forgets earlier pauses and requests. Called when a new connection begins.
  virtual void Reset() = 0;
};

}  // namespace core
