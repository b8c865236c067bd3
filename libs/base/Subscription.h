#pragma once

#include <cstdint>
#include <memory>
#include <utility>

#include "libs/base/Namespaces.h"

namespace base {

// Something that hands out subscriptions and takes them back.
class SubscriptionSource {
 public:
  virtual void Drop(uint64_t id) = 0;

 protected:
  ~SubscriptionSource() = default;
};

// Holds a lambda in its event (or token): the lambda is disconnected when this is dropped. May outlive its
// event.
class [[nodiscard]] Subscription {
 public:
  Subscription() = default;
  Subscription(std::weak_ptr<SubscriptionSource> source, uint64_t id) : _source(std::move(source)), _id(id) {}
  Subscription(Subscription&& other) noexcept
      : _source(std::move(other._source)), _id(std::exchange(other._id, 0)) {}
  Subscription& operator=(Subscription&& other) noexcept {
    if (this != &other) {
      End();
      _source = std::move(other._source);
      _id = std::exchange(other._id, 0);
    }
    return *this;
  }
  ~Subscription() { End(); }

  void End() {
    if (uint64_t id = std::exchange(_id, 0)) {
      if (auto source = std::exchange(_source, {}).lock()) source->Drop(id);
    }
  }
  // Leaves the lambda connected for as long as its event lives.
  void Keep() { _id = 0; }
  explicit operator bool() const { return _id != 0 && !_source.expired(); }

 private:
  std::weak_ptr<SubscriptionSource> _source;
  uint64_t _id = 0;
};

}  // namespace base
