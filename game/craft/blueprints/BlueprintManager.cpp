/*
 * Keeps the player's blueprints in a storage that a server sync clears and refills, and changes
 * them as the player unlocks, buys, levels and upgrades them. Each operation looks its blueprint
 * up by ident, checks the status, changes the local object and, where the server must know, sends
 * a command. A purchase is shown at once and confirmed or rolled back by a later answer, whereas
 * an upgrade is complete when its method returns. New objects come from CreateBlueprintPreview and
 * become the player's only through Store, which also marks the cached previews of future unlocks
 * for rebuilding.
 */
#include "game/craft/blueprints/BlueprintManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/shop/CraftPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/craft/CraftCommands.h"
#include "game/data/craft/BlueprintConstants.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/items/CraftableProductTemplate.h"
#include "game/economy/prices/Paying.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/player/requirements/IRequirementService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace craft {
namespace {

// Builds the log text for an ident that isn't in the storage.
std::string Unknown(std::string_view ident) {
  return Format("blueprint {0} is unknown for player [unable to find blueprint in playerstash]", ident);
}

// The first blueprint among the level's rewards, or null.
const std::string* UnlockedBy(const MilestoneData& level) {
  // Only the first match counts, so a second blueprint among the same rewards isn't seen. The
  // pointer refers into the level's own rewards and is valid only as long as they are.
  auto reward = std::ranges::find(level.rewards, RewardType::unlock_blueprint, &Reward::type);
  return reward == level.rewards.end() ? nullptr : &reward->item;
}

}  // namespace

// The ident is used as a tag, and tags also hold types and subtypes. The comparison drops items
// that matched only because their type or subtype has the same text.
std::shared_ptr<BlueprintItem> BlueprintStorage::Find(std::string_view ident) const {
  for (const std::shared_ptr<BlueprintItem>& item : GetItems(ident))
    if (item->ident() == ident) return item;
  return nullptr;
}

// Adds the item under three tags, so that it can be looked up by ident, type or subtype. The ident
// is checked first, which keeps idents unique in the storage.
std::shared_ptr<BlueprintItem> BlueprintStorage::AddItem(const std::shared_ptr<BlueprintItem>& item) {
  if (std::shared_ptr<BlueprintItem> known = Find(item->ident())) return known;
  container.Add(item, {item->ident(), item->type(), item->subtype()});
  return item;
}

// The tags must be the same three that AddItem used.
void BlueprintStorage::RemoveItem(const std::shared_ptr<BlueprintItem>& item) {
  container.Remove(item, {item->ident(), item->type(), item->subtype()});
}

BlueprintManager::BlueprintManager(IBlueprintLibrary& library, IRKCommandServer& server,
                                   IRKCommandDispatcher& dispatcher, IServerTimeModel& time,
                                   player::IRequirementService& requirements,
                                   LazyInjection<economy::IPriceService> prices)
    : _library(library),
      _server(server),
      _dispatcher(dispatcher),
      _time(time),
      _requirements(requirements),
      _prices(prices) {
  // Badges wait for this event instead of being raised while SyncBlueprints is still filling the
  // storage.
  dispatcher.onAfterSync.Add(this, &BlueprintManager::OnAfterSync);
}

void BlueprintManager::BindHandlers(Handlers& on) { on(&BlueprintManager::SyncBlueprints); }

// ---- the player's blueprints

void BlueprintManager::SyncBlueprints(const RKBlueprintSyncCommand& command) {
  // The old objects leave the storage here, so a pointer kept from before the sync no longer shows
  // the player's state. The highest tiers aren't reset and can only grow.
  _storage.Clear();
  // Set here as well as in Store, because a sync without usable records stores nothing but still
  // empties the storage.
  _previewsAreStale = true;
  for (const auto& [key, record] : command.data) {
    // Relies on the order of the enum: Locked and all values before it mean that the player
    // doesn't have the blueprint.
    if (record.status <= BluePrintStatus::Locked) continue;
    Blueprint blueprint =
        CreateBlueprintPreview(record.ident, record.level, record.status, record.last_touch_time,
                               record.favorite, record.crafts_count);
    // The library doesn't know this ident. The record is skipped and the others still load.
    if (!blueprint) continue;
    // Creation applies the levels with an experience of 0, so the recorded experience has to be
    // set afterwards.
    blueprint->SetExp(record.exp);
    Store(blueprint);
  }
  // Sends a copy of the list, so a listener that changes the storage doesn't change the list it
  // was given.
  onBlueprintsUnlocked.Shoot(Blueprints(_storage.GetItems()));
}

// Raises a badge for each blueprint that waits to be bought and whose requirements are met at this
// moment. The loop runs over a copy, because RaiseBadge dispatches a command and its handlers may
// reach this manager.
void BlueprintManager::OnAfterSync() {
  for (const Blueprint& blueprint : Blueprints(_storage.GetItems()))
    if (blueprint->status() == BluePrintStatus::Unlocked &&
        _requirements.InstantCheckRequirements(blueprint->requirements()))
      RaiseBadge(*blueprint);
}

IBlueprintManager::Blueprint BlueprintManager::CreateBlueprintPreview(const BlueprintTemplate& template_,
                                                                      int32_t level, BluePrintStatus status,
                                                                      double touchTime, bool favorite,
                                                                      uint32_t craftsCount) {
  // The item keeps a reference to the template, not a copy, so the template must outlive it.
  // Nothing is stored here and no event of this manager is raised.
  auto blueprint =
      std::make_shared<BlueprintItem>(template_, level, status, touchTime, favorite, craftsCount);
  // Replays the level changes, so that a blueprint created at level 5, for example, has the cost
  // and results of that level and not those of the bare template.
  _levelProgress.ForceLevelUpToWithoutExpConsume(*blueprint, level, 0);
  return blueprint;
}

IBlueprintManager::Blueprint BlueprintManager::CreateBlueprintPreview(std::string_view ident, int32_t level,
                                                                      BluePrintStatus status,
                                                                      double touchTime, bool favorite,
                                                                      uint32_t craftsCount) {
  // Looks the template up and hands over to the overload above; an unknown ident gives null, which
  // callers have to check.
  const BlueprintTemplate* template_ = _library[ident];
  return template_ ? CreateBlueprintPreview(*template_, level, status, touchTime, favorite, craftsCount)
                   : nullptr;
}

// Callers must go on with the returned object: if the ident was already stored, it is the older
// object and not the argument.
IBlueprintManager::Blueprint BlueprintManager::Store(const Blueprint& blueprint) {
  _previewsAreStale = true;
  CountTier(*blueprint);
  return _storage.AddItem(blueprint);
}

// Raises the maximums and never lowers them: tiers 2, 5 and 3 in turn leave 5. The purchased
// maximum moves only if the blueprint already has the status Purchased.
void BlueprintManager::CountTier(const BlueprintItem& blueprint) {
  _maxBpTier = std::max(_maxBpTier, blueprint.tier());
  if (blueprint.status() == BluePrintStatus::Purchased)
    _maxBpPurchasedTier = std::max(_maxBpPurchasedTier, blueprint.tier());
}

// For callers that expect the player to have the blueprint: a miss is logged as an error. Where a
// miss is a normal case, the code calls Find on the storage directly.
IBlueprintManager::Blueprint BlueprintManager::Require(std::string_view ident) const {
  Blueprint blueprint = _storage.Find(ident);
  if (!blueprint) CustomLog::LogError(Unknown(ident));
  return blueprint;
}

// The tags narrow the choice first, and the secondary filters are then tested on each remaining
// blueprint.
IBlueprintManager::Blueprints BlueprintManager::GetUnlockedBlueprints(const BlueprintFilter& filter) const {
  return _storage.GetItems(
      filter.tags, [&](const BlueprintItem& blueprint) { return filter.FitsSecondaryFilters(blueprint); });
}

// Gives one entry per stored blueprint, hidden ones included, so tiers can repeat: two blueprints
// of tier 1 and one of tier 3 give three entries.
std::vector<int32_t> BlueprintManager::unlockedTiers() const {
  std::vector<int32_t> tiers;
  for (const Blueprint& blueprint : _storage.GetItems()) tiers.push_back(blueprint->tier());
  return tiers;
}

void BlueprintManager::RaiseBadge(const BlueprintItem& blueprint) {
  _dispatcher.DispatchCommand(NewNotificationCommand{
      .pattern =
          NotificationHelper::GetNameForBlueprint(blueprint.type(), blueprint.subtype(), blueprint.ident()),
      .checkFunc = GameNotificationCheckFunc::Blueprint});
}

void BlueprintManager::SetFavorite(std::string_view blueprintIdent) {
  Blueprint blueprint = Require(blueprintIdent);
  if (!blueprint) return;
  blueprint->ChangeFavorite();
  blueprint->ChangeTouchTime(_time.GetTime());
  // The command carries only the ident and not the new value. Each local flip therefore needs
  // exactly one command, or the two sides would disagree.
  _server.SendCommandToServer(RKGameBlueprintFavoriteToggleCommand{.ident = blueprint->ident()});
}

// Changes the local time only; no command goes to the server from here.
void BlueprintManager::ChangeTouchTime(std::string_view blueprintIdent) {
  if (Blueprint blueprint = Require(blueprintIdent)) blueprint->ChangeTouchTime(_time.GetTime());
}

// ---- unlocking and buying

void BlueprintManager::BlueprintUnlock(std::string_view ident, bool autoPreviewOnPurchase) {
  Blueprint blueprint = _storage.Find(ident);
  if (blueprint) {
    CustomLog::Log(Format("blueprint {0} already unlocked, changing status", ident));
    // A status after Unlocked in the enum's order is kept, so a repeated reward doesn't set such a
    // blueprint back.
    if (blueprint->status() <= BluePrintStatus::Unlocked) blueprint->ChangeStatus(BluePrintStatus::Unlocked);
  } else {
    blueprint = CreateBlueprintPreview(ident, 1, BluePrintStatus::Unlocked, _time.GetTime());
    if (!blueprint) return;
    // Storing has to come before the free purchase below, which looks the blueprint up in the
    // storage by ident. The event is raised only for a blueprint that is new to the player.
    onBlueprintsUnlocked.Shoot({Store(blueprint)});
  }
  if (blueprint->IsPurchaseFree()) BlueprintPurchase(blueprint->template_(), autoPreviewOnPurchase, {});
  RaiseBadge(*blueprint);
}

void BlueprintManager::BlueprintPurchase(const BlueprintTemplate& template_, bool autoPreview,
                                         Delegate<> onComplete) {
  // The & belongs to ident alone; key is a string of its own. It identifies the purchase, so that
  // a second call for the same blueprint returns while the first still waits for its answer.
  const std::string &ident = template_.ident, key = "blueprint/" + ident;
  if (_purchases->isUnderWay(key)) return;
  Blueprint blueprint = _storage.Find(ident);
  if (!blueprint) return CustomLog::LogWarning(Unknown(ident));
  if (blueprint->status() == BluePrintStatus::Purchased)
    return CustomLog::LogWarning(Format("blueprint {0} trying purchase twice - skipping", ident));
  if (blueprint->status() != BluePrintStatus::Unlocked)
    return CustomLog::LogError(
        Format("blueprint {0} has to be in unlocked state to be purchased [now in {1}]", ident,
               NameOf(blueprint->status())));

  const PriceContainer price = blueprint->UnlockedPrice();
  // Payment comes after all the status checks and before any change, so a refused call costs
  // nothing and a failed payment leaves the blueprint Unlocked.
  auto refund = economy::PayOrWarn({&price, 1});
  if (!refund) return;
  RaiseBadge(*blueprint);
  // The blueprint counts as bought before the server answers. The rollback below sets it to
  // Unlocked again.
  blueprint->ChangeStatus(BluePrintStatus::Purchased);
  // Runs after this method has returned, so it captures values and finds the blueprint by the
  // ident in the command.
  auto onCommit = [this, autoPreview, onComplete](const RKOpenBlueprintCommand& command) {
    Blueprint blueprint = Require(command.ident);  // a sync may have replaced the object since the request
    if (!blueprint) return;
    // Counted only now and not with the early status change, because this maximum never goes down
    // and a refused purchase would stay in it.
    _maxBpPurchasedTier = std::max(_maxBpPurchasedTier, blueprint->tier());
    // A sync during the wait may have brought the blueprint back as Unlocked. Any other status is
    // left alone, such as Hidden after an upgrade in the meantime.
    if (blueprint->status() == BluePrintStatus::Unlocked) blueprint->ChangeStatus(BluePrintStatus::Purchased);
    if (autoPreview)
      _dispatcher.DispatchCommand(ShowPurchaseBlueprintRewardCommand{.blueprintItem = blueprint});
    onComplete();
  };
  auto onRollback = [this](const RKOpenBlueprintCommand& command) {
    if (Blueprint blueprint = Require(command.ident)) blueprint->ChangeStatus(BluePrintStatus::Unlocked);
  };
  _purchases->Send(key, refund, RKOpenBlueprintCommand{.ident = ident},
                   {.onCommit = {this, onCommit}, .onRollback = {this, onRollback}});
}

// ---- levels and upgrades

void BlueprintManager::AddExperience(std::string_view id, int32_t exp) {
  if (Blueprint blueprint = Require(id)) _levelProgress.AddExperience(*blueprint, exp);
}

void BlueprintManager::LevelUp(std::string_view id, int32_t level) {
  Blueprint blueprint = Require(id);
  if (!blueprint) return;
  if (blueprint->status() != BluePrintStatus::Purchased && blueprint->status() != BluePrintStatus::Hidden)
    return CustomLog::LogError(
        Format("blueprint {0} has to be in purchased or hidden state to be upgraded [now in {1}]", id,
               NameOf(blueprint->status())));

  // The number of steps is fixed before the loop: from level 2 to level 5 it makes 3 attempts, and
  // a target at or below the current level makes none. Each level gained raises its own event.
  for (int32_t steps = level - blueprint->level(); steps > 0; --steps)
    if (_levelProgress.TryLevelUp(*blueprint))
      onBlueprintLevelChanged.Shoot(blueprint);
    else
      CustomLog::LogError(
          Format("blueprint {0} cant upgrade to level {1}", blueprint->ident(), blueprint->level()));
}

bool BlueprintManager::IsBlueprintCanBeUpgraded(std::string_view ident) const {
  Blueprint blueprint = _storage.Find(ident);
  if (!blueprint || blueprint->status() != BluePrintStatus::Purchased) return false;
  const BlueprintTemplate& template_ = blueprint->template_();
  // The order matters: the upgrade is tested for null before its target and price are read.
  return template_.isUpgradable() && template_.upgrade && _library.HasEntry(template_.upgrade->target) &&
         _prices->CanPay(template_.upgrade->price);
}

std::shared_ptr<PendingActionHandler<IBlueprintManager::Blueprint>> BlueprintManager::UpgradeBlueprint(
    std::string_view ident) {
  auto result = std::make_shared<PendingActionHandler<Blueprint>>();
  Blueprint old = _storage.Find(ident);
  // The first check also rules out a null blueprint, which the second part would dereference.
  // TryPay runs last, so nothing is paid for a blueprint that can't be upgraded.
  if (!IsBlueprintCanBeUpgraded(ident) || !_prices->TryPay(old->template_().upgrade->price)) {
    result->SetFailed();
    return result;
  }

  // The old blueprint is hidden but stays in the storage, so it still counts as unlocked and isn't
  // offered again as a preview. Listeners of the event below already see it as Hidden.
  old->ChangeStatus(BluePrintStatus::Hidden);
  onBlueprintDisabled.Shoot(old);
  _server.SendCommandToServer(RKUpgradeBlueprintCommand{.ident = old->ident()});

  // The better blueprint takes over level, favourite mark and number of crafts, and starts as
  // Purchased because the price has just been paid.
  Blueprint successor =
      CreateBlueprintPreview(old->template_().upgrade->target, old->level(), BluePrintStatus::Purchased,
                             _time.GetTime(), old->Favorite(), old->craftsCount());
  successor->SetExp(old->experience());
  successor = Store(successor);
  onBlueprintsUnlocked.Shoot({successor});
  _dispatcher.DispatchCommand(ShowBlueprintUpgradeRewardCommand{.blueprintItem = successor});
  result->SetSuccess(successor);
  return result;
}

// ---- what the player may unlock next

const OrderedMap<std::string, std::vector<IBlueprintManager::BlueprintPreview>>&
BlueprintManager::previewUnlockedBp() {
  // Reads the flag and clears it in one step. The returned reference is to the cache, whose
  // content is replaced by the first call after a store or a sync.
  if (!std::exchange(_previewsAreStale, false)) return _previews;
  _previews.Clear();
  for (const Blueprint& blueprint : _storage.GetItems())
    if (blueprint->status() != BluePrintStatus::Hidden) PreviewWhatLevelsUnlock(blueprint);
  // Fills the gaps: a subtype with no preview so far and no blueprint of the player, not even a
  // hidden one, gets its first blueprint as a preview.
  for (const auto& [tab, subtypes] : BlueprintConstants::Subtype())
    if (tab != BlueprintConstants::AllItems)
      for (const std::string& subtype : subtypes)
        if (!_previews.Contains(subtype) &&
            !std::ranges::count(_storage.GetItems(), subtype, &BlueprintItem::subtype))
          PreviewFirstOf(subtype);
  return _previews;
}

// Adds a preview for each blueprint that a level of this one gives and that the player lacks. Two
// sources of the same reward give two entries.
void BlueprintManager::PreviewWhatLevelsUnlock(const Blueprint& blueprint) {
  int32_t crafts = 0;
  for (int32_t number = 0; number < blueprint->levels().count(); ++number) {
    const MilestoneData* level = blueprint->levels().TryGetLevelData(number);
    if (!level) continue;
    // The goals add up from the first level, including levels without a blueprint reward. With
    // goals of 5, 10 and 20 and the reward on the third level, the preview asks for 35 crafts in
    // total, not for what is still left.
    crafts += level->goal;
    if (const std::string* ident = UnlockedBy(*level); ident && !BlueprintIsUnlocked(*ident))
      if (Blueprint preview = CreateBlueprintPreview(*ident))
        _previews[preview->subtype()].push_back({preview, blueprint, crafts});
  }
}

// Takes the library's first blueprint of tier 1 with this subtype, then searches all templates for
// one whose levels give it. A subtype without such a blueprint gets no entry.
void BlueprintManager::PreviewFirstOf(const std::string& subtype) {
  auto first = std::ranges::find_if(_library.entries(), [&](const BlueprintTemplate* blueprint) {
    return blueprint->tier == 1 && blueprint->productTemplate &&
           blueprint->productTemplate->subtype == subtype;
  });
  if (first == _library.entries().end()) return;

  // Added before the search for a source. If none is found, reqBp stays null and qoal 0, which
  // marks the reward of a quest.
  BlueprintPreview& preview = _previews[subtype].emplace_back(CreateBlueprintPreview(**first));
  for (const BlueprintTemplate* source : _library.entries()) {
    int32_t crafts = 0;
    for (const auto& [number, level] : source->levels) {
      if (!level.rewards.empty()) crafts += level.goal;
      if (const std::string* ident = UnlockedBy(level); ident && *ident == (*first)->ident) {
        preview.reqBp = CreateBlueprintPreview(*source);
        preview.qoal = crafts;
        // The first source in the library's order wins; the search stops here.
        return;
      }
    }
  }
}

}  // namespace craft
