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

// The player's blueprints. The player unlocks a blueprint as a reward, and then buys it. Crafting raises the
// blueprint's level. An upgrade hides the blueprint and gives the player a better one. GetUnlockedBlueprints
// also returns blueprints that are bought or hidden.
class IBlueprintManager : public economy::IAbleToLevelUp, public IStatBlueprints {
 public:
  using Blueprint = std::shared_ptr<BlueprintItem>;
  using Blueprints = std::vector<Blueprint>;
  using Predicate = std::function<bool(const BlueprintItem&)>;

  // How the player can get the blueprint `unlockedBp`: by crafting `qoal` products from the blueprint
  // `reqBp`. If `reqBp` is null, `unlockedBp` is the reward of a quest.
  struct BlueprintPreview {
    Blueprint unlockedBp, reqBp;
    int32_t qoal = 0;
  };

  // Raised with the new blueprints; after a sync, with all of them.
  TavrekEventWrapper<const Blueprints&> onBlueprintsUnlocked;
  TavrekEventWrapper<const Blueprint&> onBlueprintLevelChanged;
  TavrekEventWrapper<const Blueprint&> onBlueprintDisabled;  // the blueprint was replaced by its upgrade

  virtual int32_t maxBpTier() const = 0;           // the highest tier that the player has ever unlocked
  virtual int32_t maxBpPurchasedTier() const = 0;  // the highest tier that the player has ever bought

  // Creates a blueprint that the player doesn't get, with the changes of all levels up to `level`. Returns
  // null if the ident is unknown.
  virtual Blueprint CreateBlueprintPreview(const BlueprintTemplate& template_, int32_t level = 1,
                                           BluePrintStatus status = BluePrintStatus::Preview,
                                           double touchTime = 0, bool favorite = false,
                                           uint32_t craftsCount = 0) = 0;
  virtual Blueprint CreateBlueprintPreview(std::string_view ident, int32_t level = 1,
                                           BluePrintStatus status = BluePrintStatus::Preview,
                                           double touchTime = 0, bool favorite = false,
                                           uint32_t craftsCount = 0) = 0;
  // The blueprints that the player can unlock next, by subtype.
  virtual const OrderedMap<std::string, std::vector<BlueprintPreview>>& previewUnlockedBp() = 0;

  // Null if the player doesn't have the blueprint.
  virtual Blueprint GetUnlockedBlueprint(std::string_view ident) const = 0;
  Blueprint GetUnlockedBlueprint(const BlueprintTemplate& template_) const {
    return GetUnlockedBlueprint(template_.ident);
  }
  bool BlueprintIsUnlocked(std::string_view ident) const { return GetUnlockedBlueprint(ident) != nullptr; }
  // Returns null if the player hasn't bought the blueprint yet, or has replaced it by a better one.
  Blueprint GetPurchasedBlueprint(std::string_view ident) const {
    Blueprint blueprint = GetUnlockedBlueprint(ident);
    return blueprint && blueprint->status() == BluePrintStatus::Purchased ? blueprint : nullptr;
  }

  virtual const Blueprints& GetUnlockedBlueprints() const = 0;
  virtual Blueprints GetUnlockedBlueprints(const Predicate& predicate) const = 0;
  // `tag` is an ident, a type or a subtype.
  virtual Blueprints GetUnlockedBlueprints(std::string_view tag, const Predicate& predicate = {}) const = 0;
  virtual Blueprints GetUnlockedBlueprints(const BlueprintFilter& filter) const = 0;

  // Unlocks the blueprint as a reward. If the blueprint is free, it is also bought at once. With
  // `autoPreviewOnPurchase`, a window shows the bought blueprint.
  virtual void BlueprintUnlock(std::string_view ident, bool autoPreviewOnPurchase) = 0;
  // Buys an unlocked blueprint. The player can use it at once, but loses it if the server refuses.
  // `onComplete` is called when the server accepts. With `autoPreview`, a window then shows the blueprint.
  virtual void BlueprintPurchase(const BlueprintTemplate& template_, bool autoPreview,
                                 Delegate<> onComplete = {}) = 0;

  virtual bool IsBlueprintCanBeUpgraded(std::string_view ident) const = 0;
  // Pays for a better blueprint, which replaces this one. The returned handler has already ended: with the
  // better blueprint, or with a failure.
  virtual std::shared_ptr<PendingActionHandler<Blueprint>> UpgradeBlueprint(std::string_view ident) = 0;

  // Marks the blueprint as a favourite, or removes the mark.
  virtual void SetFavorite(std::string_view blueprintIdent) = 0;
  virtual void ChangeTouchTime(std::string_view blueprintIdent) = 0;
};

}  // namespace craft
