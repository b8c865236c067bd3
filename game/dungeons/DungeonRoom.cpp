/*
 * Implements a room by combining its fixed template, the run that the server currently offers in
 * it, and the modifiers that act on its values. ModifySelf changes the source value of the rest
 * duration or the experience. Buffs leave the source alone: ModFunctionUpdated marks the rest
 * duration as dirty, its callback requests the buffs, and ModifyBuff sets the result.
 */
#include "game/dungeons/DungeonRoom.h"

#include <algorithm>

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "game/buffs/RequestBuffs.h"
#include "game/dungeons/DropModifiers.h"
#include "game/economy/values/LogicCalculator.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

namespace {
constexpr ModFunction Rest = ModFunction::buff_dungeon_rest;
}

// Keeps a reference to `template_`, which must outlive the room, and `dropModifiers` must not be
// null. The callbacks capture `this`, so a copied room would refresh the wrong object. No buff
// applies to the experience, so its callback just takes over the source value.
DungeonRoom::DungeonRoom(std::string dungeon, const DungeonRoomTemplate& template_,
                         std::shared_ptr<const DropModifiers> dropModifiers)
    : _template(template_),
      _dungeon(std::move(dungeon)),
      _dropModifiers(std::move(dropModifiers)),
      _status(template_.status),
      _restDuration([this] { buffs::RequestBuffs(*this, Rest); }, template_.rest_duration),
      _characterExp([this] { _characterExp.SetValue(_characterExp.sourceValue()); },
                    template_.character_exp) {}

bool DungeonRoom::ContainItem(std::string_view item) const {
  return std::ranges::count(_template.client.base_reagent_drop, item, &ReagenDropTemplateContainer::item) > 0;
}

double DungeonRoom::GetDuration() const { return _offer ? _offer->duration : 0; }

ReagenDropContainer DungeonRoom::GetPossibleDropForStatCheck(int32_t index) const {
  // With three checks, the indexes 0 to 2 pass. Otherwise the result has an empty item and a range
  // of 0 to 0.
  if (!_offer || index < 0 || index >= std::ssize(_offer->checks)) return {};
  const std::vector<RKReagentDrop>& drops = _offer->checks[size_t(index)].reagents;
  // The amount is a pair of minimum and maximum, so both entries must exist before they are read.
  if (drops.empty() || drops[0].amount.size() < 2) return {};
  const auto& [item, amount] = drops[0];
  return {.item = item,
          .min = _dropModifiers->ModifyDrop(item, amount[0]),
          .max = _dropModifiers->ModifyDrop(item, amount[1])};
}

// Ignores `action_dungeon_duration`, because the server sends the duration with each run that it offers.
void DungeonRoom::ModifySelf(ModFunction function, int32_t value, const Args&) {
  // Adding as double keeps the sum exact even where two int32_t values would overflow, such as
  // 2147483647 + 1.
  if (function == ModFunction::action_dungeon_character_exp)
    _characterExp.SetSourceValue(ToInt32(double(_characterExp.sourceValue()) + value));
  else if (function == ModFunction::action_dungeon_rest)
    _restDuration.SetSourceValue(_restDuration.sourceValue() + value);
}

void DungeonRoom::ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) {
  if (function != Rest) return CustomLog::LogError(Format("Buff {0} is not implemented", function));
  // Starts from the source value and not from the current one, so repeated calls don't pile up the
  // same buffs.
  _restDuration.SetValue(economy::LogicCalculator::CalculateValue(_restDuration.sourceValue(), sum));
}

void DungeonRoom::ModFunctionUpdated(ModFunction function) {
  if (function == Rest) _restDuration.SetDirty();
}

}  // namespace dungeons
