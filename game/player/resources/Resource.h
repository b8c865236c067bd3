#pragma once

#include "game/data/ResourceType.h"
#include "libs/base/Event.h"

namespace player {

// How much the player has of one resource.
class Resource {
 public:
  explicit Resource(ResourceType type) : _type(type) {}

  // Both events report the type, the new amount, and by how much it has changed. AddValue raises onChange,
  // and Set raises onRechange.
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
