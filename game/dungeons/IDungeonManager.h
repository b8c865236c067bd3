#pragma once

#include <memory>
#include <vector>

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "core/events/TavrekEventWrapper.h"
#include "game/dungeons/Dungeon.h"
#include "game/economy/levels/IAbleToLevelUp.h"

namespace dungeons {

class DropModifier;
class DungeonRoom;

class IDungeonManager : public economy::IAbleToLevelUp {
 public:
  // After a sync with all that are open, and with each that opens.
  TavrekEventWrapper<const std::vector<std::shared_ptr<Dungeon>>&> onDungeonUnlocked;
  TavrekEventWrapper<const std::shared_ptr<Dungeon>&> onDungeonLevelChanged;

  virtual const std::vector<std::shared_ptr<RKDungeonRun>>& runs() const = 0;
  // One of these, or null.
  std::shared_ptr<RKDungeonRun> GetStartedRun(uint32_t runId) const {
    for (const std::shared_ptr<RKDungeonRun>& run : runs())
      if (run->ident == runId) return run;
    return nullptr;
  }
  // How many more could start now.
  virtual int32_t GetFreeRunSlotCount() const = 0;

  // Null for an unknown one.
  virtual std::shared_ptr<Dungeon> GetDungeon(std::string_view ident) const = 0;
  // For buffs: by a room's ident, and by a reagent's or a dungeon's. Without a tag: all.
  virtual std::vector<std::shared_ptr<DungeonRoom>> GetRooms(std::string_view tag = {}) const = 0;
  virtual std::vector<std::shared_ptr<DropModifier>> GetDropModifiers(std::string_view tag = {}) const = 0;
  // A reward.
  virtual void DungeonUnlock(std::string_view ident) = 0;
};

}  // namespace dungeons
