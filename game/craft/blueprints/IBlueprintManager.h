#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "core/requests/PendingActionHandler.h"
#include "core/statistics/IStatSources.h"
#include "game/craft/blueprints/BlueprintFilter.h"
#include "game/economy/levels/IAbleToLevelUp.h"

namespace craft {

// The player's blueprints. One is unlocked as a reward, bought with scrolls, gains levels by being crafted,
// and may be upgraded into a better one, which hides it. "Unlocked" in the names here means any of these.
class IBlueprintManager : public economy::IAbleToLevelUp, public IStatBlueprints {
 public:
  using Blueprint = std::shared_ptr<BlueprintItem>;
  using Blueprints = std::vector<Blueprint>;
  using Predicate = std::function<bool(const BlueprintItem&)>;

  // A blueprint that the player doesn't have yet, and how to get it: `qoal` crafts of `reqBp` in all, or
  // without `reqBp` a quest.
  struct BlueprintPreview {
    Blueprint unlockedBp, reqBp;
    int32_t qoal = 0;
  };

  TavrekEventWrapper<const Blueprints&> onBlueprintsUnlocked;  // at a sync: all of them
  TavrekEventWrapper<const Blueprint&> onBlueprintLevelChanged;
  TavrekEventWrapper<const Blueprint&> onBlueprintDisabled;  // its upgrade has hidden it

  // The highest tier that the player has ever had, and has ever bought.
  virtual int32_t maxBpTier() const = 0;
  virtual int32_t maxBpPurchasedTier() const = 0;

  // A blueprint that doesn't belong to the player, with all that the levels up to this one change. Null for
  // an unknown ident.
  virtual Blueprint CreateBlueprintPreview(const BlueprintTemplate& template_, int32_t level = 1,
                                           BluePrintStatus status = BluePrintStatus::Preview,
                                           double touchTime = 0, bool favorite = false,
                                           uint32_t craftsCount = 0) = 0;
  virtual Blueprint CreateBlueprintPreview(std::string_view ident, int32_t level = 1,
                                           BluePrintStatus status = BluePrintStatus::Preview,
                                           double touchTime = 0, bool favorite = false,
                                           uint32_t craftsCount = 0) = 0;
  // What the player may unlock next, by subtype.
  virtual const OrderedMap<std::string, std::vector<BlueprintPreview>>& previewUnlockedBp() = 0;

  // Null when the player doesn't have it.
  virtual Blueprint GetUnlockedBlueprint(std::string_view ident) const = 0;
  Blueprint GetUnlockedBlueprint(const BlueprintTemplate& template_) const {
    return GetUnlockedBlueprint(template_.ident);
  }
  bool BlueprintIsUnlocked(std::string_view ident) const { return GetUnlockedBlueprint(ident) != nullptr; }
  // Returns a blueprint that can be crafted. Null also for one that is still to be bought, or has been
  // upgraded.
  Blueprint GetPurchasedBlueprint(std::string_view ident) const {
    Blueprint blueprint = GetUnlockedBlueprint(ident);
    return blueprint && blueprint->status() == BluePrintStatus::Purchased ? blueprint : nullptr;
  }

  // A tag is an ident, a type or a subtype.
  virtual const Blueprints& GetUnlockedBlueprints() const = 0;
  virtual Blueprints GetUnlockedBlueprints(const Predicate& predicate) const = 0;
  virtual Blueprints GetUnlockedBlueprints(std::string_view tag, const Predicate& predicate = {}) const = 0;
  virtual Blueprints GetUnlockedBlueprints(const BlueprintFilter& filter) const = 0;

  // Gives the blueprint as a reward; one that costs nothing is bought at once. With `autoPreview` a window
  // celebrates the purchase.
  virtual void BlueprintUnlock(std::string_view ident, bool autoPreviewOnPurchase) = 0;
  // The player has it at once, and loses it again if the server refuses; `onComplete` is called when it has
  // agreed.
  virtual void BlueprintPurchase(const BlueprintTemplate& template_, bool autoPreview,
                                 Delegate<> onComplete = {}) = 0;

  virtual bool IsBlueprintCanBeUpgraded(std::string_view ident) const = 0;
  // The successor is there when this returns, and the handler is settled with it.
  virtual std::shared_ptr<PendingActionHandler<Blueprint>> UpgradeBlueprint(std::string_view ident) = 0;

  virtual void SetFavorite(std::string_view blueprintIdent) = 0;  // or no longer
  virtual void ChangeTouchTime(std::string_view blueprintIdent) = 0;
};

}  // namespace craft
