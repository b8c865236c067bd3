#include "core/commands/payloads/heroes/RKDungeonRun.h"

namespace payloads {

OrderedMap<uint32_t, int32_t> RKDungeonRun::charactersExp() const {
  OrderedMap<uint32_t, int32_t> exp;
  for (const auto& [key, character] : team.characters) exp.Set(character.uid, character.exp);
  return exp;
}

}  // namespace payloads
