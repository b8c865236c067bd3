#pragma once

#include "game/data/ResourceType.h"
#include "libs/base/Event.h"

namespace player {

// How much the player has of one resource.
class Resource {
 public:
  explicit Resource(ResourceType type) : _type(type) {}

  // Both events have the type, the new amount and the difference. onChange: the player has gained or spent
  // some. onRechange: the amount was set, by the server or by a shrinking limit.
  Event<ResourceType, int64_t, int64_t> onChange, onRechange;

  ResourceType type() const { return _type; }
  int64_t value() const { return _value; }

  void AddValue(int64_t delta);
  void Set(int64_t value);

 private:
  ResourceType _type;
  int64_t _value = 0;
};

}  // namespace player
