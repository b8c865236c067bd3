#pragma once

#include <cstdint>
#include <memory>
#include <utility>

#include "libs/base/Namespaces.h"

namespace base {

// What a lambda can be subscribed to: an event or a cancellation token.
class SubscriptionSource {
 public:
  virtual void Drop(uint64_t id) = 0;

 protected:
  ~SubscriptionSource() = default;
};

// Keeps a lambda connected to its event (or cancellation token). Destroying the subscription disconnects the
// lambda. The subscription may outlive the event.
class [[nodiscard]] Subscription {
 public:
  Subscription();
  Subscription(std::weak_ptr<SubscriptionSource> source, uint64_t id);
  Subscription(Subscription&& other) noexcept;
  Subscription& operator=(Subscription&& other) noexcept;
  ~Subscription();

  void End();
  // Keeps the lambda connected until its event is destroyed, even without this subscription.
  void Keep() { _id = 0; }
  explicit operator bool() const;

 private:
  std::weak_ptr<SubscriptionSource> _source;
  uint64_t _id = 0;
};

}  // namespace base
