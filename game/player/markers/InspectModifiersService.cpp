/*
 * Keeps the talent modifiers of the last sync and looks them up by their full name.
 */
#include "game/player/markers/InspectModifiersService.h"

#include "core/commands/Handlers.h"
#include "core/commands/payloads/player/PlayerPayloads.h"
#include "game/economy/values/LogicCalculator.h"
#include "libs/logging/CustomLog.h"

namespace player {

void InspectModifiersService::BindHandlers(Handlers& on) { on(&InspectModifiersService::OnSync); }

std::optional<InspectModifierData> InspectModifiersService::TryGetModifierValue(std::string_view name) const {
  const InspectModifierData* modifier = _modifiers.Find(name);
  return modifier ? std::optional(*modifier) : std::nullopt;
}

void InspectModifiersService::OnSync(const RKSyncInspectModifiersCommand& command) {
  double delimiter = economy::LogicCalculator::Delimeter();
  // A sync replaces the whole set, so talents that it doesn't contain are gone.
  _modifiers.Clear();
  for (const auto& [name, values] : command.data) {
    // The pair is flat, then percent. With a delimiter of 100, the values 200 and 5 become 2 and
    // 0.05, which turns a price of 10 into (2 + 10) * 1.05 = 12.6. Entries of another size are
    // skipped, so their talent is reported as missing.
    if (values.size() == 2)
      _modifiers.Set(name, {.flat = values[0] / delimiter, .percent = values[1] / delimiter});
    else
      CustomLog::LogWarning("Key: " + name + " has wrong inspect modifier data!");
  }
}

}  // namespace player
