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

// The player's blueprints. A blueprint is unlocked as a reward, then bought with scrolls, gains levels when
// it is crafted, and may be upgraded to a better one, which then hides it. "Unlocked" in the names here
// includes all of these states.
class IBlueprintManager : public economy::IAbleToLevelUp, public IStatBlueprints {
 public:
  using Blueprint = std::shared_ptr<BlueprintItem>;
  using Blueprints = std::vector<Blueprint>;
  using Predicate = std::function<bool(const BlueprintItem&)>;

  // A blueprint that the player doesn't have yet, and how to get it: by crafting `reqBp` `qoal` times in all
  // or, if `reqBp` is null, by a quest.
  struct BlueprintPreview {
    Blueprint unlockedBp, reqBp;
    int32_t qoal = 0;
  };

  TavrekEventWrapper<const Blueprints&> onBlueprintsUnlocked;  // the new ones; after a sync, all
  TavrekEventWrapper<const Blueprint&> onBlueprintLevelChanged;
  TavrekEventWrapper<const Blueprint&> onBlueprintDisabled;  // the blueprint was replaced by its upgrade

  virtual int32_t maxBpTier() const = 0;           // the highest tier that the player has ever unlocked
  virtual int32_t maxBpPurchasedTier() const = 0;  // the highest tier that he has bought

  // Creates a blueprint that doesn't belong to the player, with the changes of all levels up to `level`. Null
  // for an unknown ident.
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
  // Returns a blueprint that can be crafted. Null if it wasn't bought yet, or was upgraded to a better one.
  Blueprint GetPurchasedBlueprint(std::string_view ident) const {
    Blueprint blueprint = GetUnlockedBlueprint(ident);
    return blueprint && blueprint->status() == BluePrintStatus::Purchased ? blueprint : nullptr;
  }

  // A tag is an ident, a type or a subtype.
  virtual const Blueprints& GetUnlockedBlueprints() const = 0;
  virtual Blueprints GetUnlockedBlueprints(const Predicate& predicate) const = 0;
  virtual Blueprints GetUnlockedBlueprints(std::string_view tag, const Predicate& predicate = {}) const = 0;
  virtual Blueprints GetUnlockedBlueprints(const BlueprintFilter& filter) const = 0;

  // Gives the player the blueprint as a reward. A free blueprint is also bought at once. With
  // `autoPreviewOnPurchase`, a window then shows it.
  virtual void BlueprintUnlock(std::string_view ident, bool autoPreviewOnPurchase) = 0;
  // The player has the blueprint at once, but loses it again if the server refuses. `onComplete` is called
  // when the server has agreed.
  virtual void BlueprintPurchase(const BlueprintTemplate& template_, bool autoPreview,
                                 Delegate<> onComplete = {}) = 0;

  virtual bool IsBlueprintCanBeUpgraded(std::string_view ident) const = 0;
  // The returned handler has already ended. Its result is the better blueprint. If the player can't buy that
  // blueprint, the handler has failed.
  virtual std::shared_ptr<PendingActionHandler<Blueprint>> UpgradeBlueprint(std::string_view ident) = 0;

  virtual void SetFavorite(std::string_view blueprintIdent) = 0;  // switches between favourite and not
  virtual void ChangeTouchTime(std::string_view blueprintIdent) = 0;
};

}  // namespace craft
