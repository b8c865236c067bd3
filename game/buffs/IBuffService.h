#pragma once

#include <optional>
#include <string_view>

#include "game/buffs/Buff.h"

namespace payloads {
struct RKBuff;
}  // namespace payloads

namespace buffs {

// Puts buffs on goods, blueprints, heroes and all else that takes them, and ends them when their time is up.
// It tells no server: that keeps its own list, and sends it after each connect.
class IBuffService {
 public:
  using Values = std::optional<std::vector<int32_t>>;  // none: as the buff's own data says
  virtual ~IBuffService() = default;

  // A name that the data lacks is an error in the log.
  virtual void AddBuff(std::string_view sourceIdent, std::string_view buffName,
                       const Values& customValues = {}) = 0;
  virtual void AddBuff(const RKBuff& message) = 0;
  virtual void RemoveBuff(const RKBuff& message) = 0;
  virtual void RemoveBuff(std::string_view sourceIdent, std::string_view buffName) = 0;
  virtual void ClearBuffsForSource(std::string_view sourceIdent) = 0;

  // The buffs in force, the oldest first.
  virtual std::vector<Buff> GetBuffs() const = 0;
};

}  // namespace buffs
