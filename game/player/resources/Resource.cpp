/*
 * Keeps a resource's amount within int64_t by saturating, and stores it before raising the event
 * that reports it.
 */
#include "game/player/resources/Resource.h"

#include "libs/base/Numbers.h"

namespace player {

void Resource::AddValue(int64_t delta) {
  _value = AddSaturating(_value, delta);
  onChange.Raise(_type, _value, delta);
}

void Resource::Set(int64_t value) {
  int64_t delta = SubtractSaturating(value, _value);
  _value = value;
  onRechange.Raise(_type, value, delta);
}

}  // namespace player
