/*
 * Keeps the player's reagents in step with the server's records and tells the rest of the game
 * about each change. Additions go through AddReagent by template, which updates the storage, may
 * note the reagent in the local settings, and ends in Tell. Tell raises the event and dispatches
 * ReagentValueChanged. A sync uses the same path after clearing the storage, but marks nothing as
 * earned.
 */
#include "game/inventory/reagents/ReagentManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/shop/InventoryPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/settings/ILocalUserSettings.h"
#include "game/data/items/IReagentLibrary.h"

namespace inventory {

ReagentStorage::Stack ReagentStorage::Find(std::string_view ident) const {
  // Types and subtypes are tags as well, so the ident is compared again.
  for (const Stack& stack : GetItems(ident))
    if (stack->item->ident() == ident) return stack;
  return nullptr;
}

ReagentStorage::Stack ReagentStorage::AddItem(const std::shared_ptr<ReagentItem>& item, int32_t count) {
  return Pile(Find(item->ident()), item, count, {item->ident(), item->type(), item->subtype()});
}

void ReagentStorage::RemoveItem(std::string_view ident, int32_t count) {
  if (Stack stack = Find(ident)) Take(stack, count, {ident, stack->item->type(), stack->item->subtype()});
}

void ReagentManager::BindHandlers(Handlers& on) { on(&ReagentManager::SynReagents); }

void ReagentManager::SynReagents(const RKSyncReagentsCommand& command) {
  _storage.Clear();
  for (const RKReagentItem& record : command.data)
    if (const ReagentTemplate* template_ = _library[record.ident]) {
      // Done here because AddReagent skips it for a count of 0, and a reagent that the player has
      // used up must stay listed. A negative count is stored as 0.
      AddToShown(template_->ident);
      AddReagent(*template_, std::max(record.count, 0), false);
    }
}

std::shared_ptr<ReagentItem> ReagentManager::CreateReagentPreview(std::string_view ident) const {
  const ReagentTemplate* template_ = _library[ident];
  return template_ ? CreateReagentPreview(*template_) : nullptr;
}

IReagentManager::Stack ReagentManager::AddReagent(const ReagentTemplate& template_, int32_t count,
                                                  bool logChangeTime) {
  Stack stack = _storage.AddItem(CreateReagentPreview(template_), count);
  // Set through the returned stack, since the item created above need not be the one that the
  // stack holds.
  if (logChangeTime) stack->item->SetChangeTime(_time.GetTime());
  if (count > 0) AddToShown(template_.ident);
  // Without `logChangeTime` the count still changes, but 0 is reported as earned.
  Tell(template_, count, logChangeTime ? count : 0);
  return stack;
}

IReagentManager::Stack ReagentManager::AddReagent(std::string_view ident, int32_t count, bool logChangeTime) {
  const ReagentTemplate* template_ = _library[ident];
  return template_ ? AddReagent(*template_, count, logChangeTime) : nullptr;
}

IReagentManager::Stack ReagentManager::AddReagentLimited(std::string_view ident, int32_t count,
                                                         bool logChangeTime) {
  // With a limit of 100 and 97 in stock, a request for 5 adds 3. With 103 in stock the room is 0,
  // not -3, so nothing is taken away. AddReagent runs even then.
  int32_t room = std::max(_limits->overallLimit() - GetCount(ident), 0);
  return AddReagent(ident, std::min(room, count), logChangeTime);
}

void ReagentManager::RemoveReagent(const ReagentTemplate& template_, int32_t count) {
  _storage.RemoveItem(template_.ident, count);
  Tell(template_, -count, -count);
}

// Saves the ident in the local settings: the inventory window lists every reagent that the player ever had.
void ReagentManager::AddToShown(const std::string& ident) {
  UserLocalResourcesSettings& setting = _settings.resourcesSettings;
  // Returns before SetValue and Save, so a known ident causes no further write and no duplicate.
  if (std::ranges::count(setting.value().reagents, ident)) return;
  ResourcesToShowSettings shown = setting.value();
  shown.reagents.push_back(ident);
  setting.SetValue(std::move(shown));
  setting.Save(true);
}

void ReagentManager::Tell(const ReagentTemplate& template_, int32_t change, int32_t earned) {
  OnChangeReagent.Raise(template_.ident, change);
  // The total is read after the event, so it includes what listeners changed. A sync that brings 6
  // pieces sends a total of 6 and a difference of 0.
  _dispatcher.DispatchCommand(ReagentValueChanged{
      .reagentTemplate = &template_, .absValue = GetCount(template_.ident), .diffValue = earned});
}

}  // namespace inventory
