#pragma once

#include <memory>

#include <cstdint>

#include "game/data/CharacterType.h"
#include "game/data/ILevelUpAbleEntity.h"
#include "libs/base/Ref.h"

namespace inventory {
class InventoryItem;
}

namespace heroes {

// A hero or a champion.
class Character : public ILevelUpAbleEntity, public Tracked {
 public:
  virtual uint32_t uid() const = 0;
  virtual CharacterType characterType() const = 0;
  // The server's time at which his rest or his run ends.
  virtual double stateEndTime() const = 0;

  // What he wears there, or null; and it has broken for good.
  virtual std::shared_ptr<inventory::InventoryItem> GetItemInSlot(uint32_t slot) const = 0;
  virtual void DestroyInSlotAfterDungeon(uint32_t slot) = 0;
};

}  // namespace heroes
