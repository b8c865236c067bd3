#pragma once

#include <optional>
#include <string_view>

#include "game/buffs/Buff.h"

namespace payloads {
struct RKBuff;
}  // namespace payloads

namespace buffs {

// Adds buffs to goods, blueprints, heroes and other targets, and removes them when they expire. Sends nothing
// to the server: the server keeps a list of its own, and sends that list after each connect.
class IBuffService {
 public:
  using Values = std::optional<std::vector<int32_t>>;  // nullopt: the values in the buff's data
  virtual ~IBuffService() = default;

  // If the data has no buff of this name, an error is logged.
  virtual void AddBuff(std::string_view sourceIdent, std::string_view buffName,
                       const Values& customValues = {}) = 0;
  virtual void AddBuff(const RKBuff& message) = 0;
  virtual void RemoveBuff(const RKBuff& message) = 0;
  virtual void RemoveBuff(std::string_view sourceIdent, std::string_view buffName) = 0;
  virtual void ClearBuffsForSource(std::string_view sourceIdent) = 0;

  // The active buffs, the oldest first. A buff that replaces another one takes its place.
  virtual std::vector<Buff> GetBuffs() const = 0;
};

}  // namespace buffs
