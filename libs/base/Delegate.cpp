#include "libs/base/Delegate.h"

namespace base {

AnyDelegate::AnyDelegate() = default;
AnyDelegate::AnyDelegate(const AnyDelegate&) = default;
AnyDelegate::AnyDelegate(AnyDelegate&&) noexcept = default;
AnyDelegate& AnyDelegate::operator=(const AnyDelegate&) = default;
AnyDelegate& AnyDelegate::operator=(AnyDelegate&&) noexcept = default;
AnyDelegate::~AnyDelegate() = default;

bool AnyDelegate::alive() const { return _life ? _life.alive() : _function != nullptr; }

bool AnyDelegate::operator==(const AnyDelegate& other) const {
  // Comparing the addresses isn't enough: a new object may have the address of a dead one.
  return _object == other._object && _life == other._life && _call == other._call &&
         std::memcmp(_method, other._method, sizeof _method) == 0;
}

void AnyDelegate::Own(void* function, void (*destroy)(void* function)) {
  _function.reset(function, destroy);
  _object = function;
}

}  // namespace base
