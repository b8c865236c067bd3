/*
 * Declares the store that a sync command fills and that lookups read.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/player/markers/IInspectModifiersService.h"
#include "libs/base/OrderedMap.h"

namespace payloads {
struct RKSyncInspectModifiersCommand;
}

namespace player {

class InspectModifiersService final : public IInspectModifiersService, public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

  // This override hides the base overload that takes a subtype, so calls with two names need the
  // interface type.
  std::optional<InspectModifierData> TryGetModifierValue(std::string_view name) const override;

 private:
  void OnSync(const RKSyncInspectModifiersCommand& command);

  OrderedMap<std::string, InspectModifierData> _modifiers;
};

}  // namespace player
