#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/inventory/ItemStack.h"
#include "game/inventory/reagents/ReagentItem.h"
#include "libs/base/Event.h"

namespace inventory {

// The player's reagents, a stack for each kind. Changes aren't sent to the server. Functions that create or
// add reagents by ident return null and log an error if the game's data has no such reagent.
class IReagentManager {
 public:
  using Stack = std::shared_ptr<ReagentStack>;
  using Stacks = std::vector<Stack>;
  using Predicate = std::function<bool(const ReagentStack&)>;

  virtual ~IReagentManager() = default;

  Event<const std::string&, int32_t> OnChangeReagent;  // the ident, and the change of the count

  // Creates a reagent that doesn't belong to the player.
  std::shared_ptr<ReagentItem> CreateReagentPreview(const ReagentTemplate& template_) const {
    return std::make_shared<ReagentItem>(template_);
  }
  virtual std::shared_ptr<ReagentItem> CreateReagentPreview(std::string_view ident) const = 0;

  // Null or an empty stack if the player has none.
  virtual Stack GetStackFor(std::string_view ident) const = 0;
  Stack GetStackFor(const ReagentTemplate& template_) const { return GetStackFor(template_.ident); }
  int32_t GetCount(std::string_view ident) const {
    Stack stack = GetStackFor(ident);
    return stack ? stack->count : 0;
  }

  virtual const Stacks& stacks() const = 0;
  // A tag is an ident, a type or a subtype.
  virtual Stacks GetStacksFor(std::string_view tag, const Predicate& predicate = {}) const = 0;

  // If `logChangeTime` is true, sets the reagent's lastChangeTime, and goals such as "collect 5 reagents"
  // make progress.
  virtual Stack AddReagent(const ReagentTemplate& template_, int32_t count, bool logChangeTime = true) = 0;
  virtual Stack AddReagent(std::string_view ident, int32_t count, bool logChangeTime = true) = 0;
  // Adds only as many pieces as the player can store (see IStashLimitService). The others are lost.
  virtual Stack AddReagentLimited(std::string_view ident, int32_t count, bool logChangeTime = true) = 0;
  // The caller checks that the player has enough.
  virtual void RemoveReagent(const ReagentTemplate& template_, int32_t count) = 0;
};

}  // namespace inventory
