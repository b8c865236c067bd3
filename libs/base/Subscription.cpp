/*
 * Cuts the link between a lambda and its source at most once. An id of 0 means that nothing is
 * left to drop, so a move or End leaves 0 behind.
 */
#include "libs/base/Subscription.h"

namespace base {

Subscription::Subscription() = default;
Subscription::Subscription(std::weak_ptr<SubscriptionSource> source, uint64_t id)
    : _source(std::move(source)), _id(id) {}
Subscription::Subscription(Subscription&& other) noexcept
    : _source(std::move(other._source)), _id(std::exchange(other._id, 0)) {}
Subscription::~Subscription() { End(); }

Subscription& Subscription::operator=(Subscription&& other) noexcept {
  if (this != &other) {
    End();
    _source = std::move(other._source);
    _id = std::exchange(other._id, 0);
  }
  return *this;
}

void Subscription::End() {
  if (uint64_t id = std::exchange(_id, 0)) {
    // The locked pointer keeps the source alive during Drop. If it is already gone, nothing
    // happens.
    if (auto source = std::exchange(_source, {}).lock()) source->Drop(id);
  }
}

Subscription::operator bool() const { return _id != 0 && !_source.expired(); }

}  // namespace base
