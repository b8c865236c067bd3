/*
 * Chooses a preview presenter by the reward's type and keeps it behind the common base class.
 * TryInit only prepares: it creates the presenter and stores a function, and nothing appears until
 * Show runs that function. Hide closes the scene but keeps both, so Show can be called again.
 */
#include "gui/controls/previews/PreviewRewardPresenter.h"

#include "game/data/Reward.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "gui/controls/previews/ItemPreviews.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {

// `others` are extra constructor arguments after the scene, such as the MiscType of a booster. The
// result is always true, so TryInit can return it directly.
template <class Preview, class... Others>
bool PreviewRewardPresenter::Use(PreviewSceneName scene, std::function<void(Preview&)> show,
                                 Others... others) {
  // The old presenter is destroyed below, and its destructor wouldn't hide its scene.
  Hide();
  auto preview = std::make_unique<Preview>(scene, others...);
  // std::function needs a copyable target, so it can't hold the unique_ptr. The plain pointer
  // stays valid because `_show` and `_internalPresenter` are replaced together.
  _show = [preview = preview.get(), show] { show(*preview); };
  _internalPresenter = std::move(preview);
  return true;
}

bool PreviewRewardPresenter::TryInit(const Reward& reward) {
  constexpr PreviewSceneName Inventory = PreviewSceneName::Inventory;
  // Copies the item's name, because the reward may no longer exist when Show runs.
  auto showItem = [item = reward.item](auto& preview) { preview.Show(item); };

  switch (reward.type) {
    case RewardType::inv_item: {
      const std::string* name = reward.args.Find("rarity");
      // A text that doesn't parse as a rarity counts as common.
      Rarity rarity = ParseEnum<Rarity>(name ? *name : "").value_or(Rarity::common);
      return Use<PreviewInventoryItemPresenter>(Inventory, [item = reward.item, rarity](auto& preview) {
        preview.Show(item, rarity);
        preview.SetCameraPos(scene::CameraPositions::Close);
      });
    }
    case RewardType::unlock_blueprint:
      return Use<PreviewBlueprintPresenter>(PreviewSceneName::Blueprint, [item = reward.item](auto& preview) {
        // The reward names a blueprint, but the preview needs the item that the blueprint
        // produces.
        if (const BlueprintTemplate* blueprint = LazyInjection<IBlueprintLibrary>()->GetEntryByName(item))
          preview.Show(blueprint->product.item);
      });
    case RewardType::champion_rank_exp:
      return Use<PreviewRankExpPresenter>(Inventory, showItem);
    case RewardType::inv_misc: {
      const MiscItemTemplate* misc = LazyInjection<IMiscItemsLibrary>()->GetEntryByName(reward.item);
      // Use runs only if the checks before it pass, so for other goods the earlier presenter stays
      // untouched.
      return misc && (misc->type == MiscType::booster || misc->type == MiscType::booster_key) &&
             Use<PreviewBoosterPresenter>(Inventory, showItem, misc->type);
    }
    case RewardType::reagent:
      return false;
    case RewardType::resource:
      // Other resources fall through to the warning.
      if (reward.item == NameOf(ResourceType::scroll))
        return Use<PreviewResourcePresenter>(Inventory, showItem);
      [[fallthrough]];
    case RewardType::unlock_dungeon:
    case RewardType::player_exp:
    case RewardType::customisation_item:
    case RewardType::map_item:
    case RewardType::external_item:
    case RewardType::battle_pass_premium:
    case RewardType::subscription:
      CustomLog::LogWarning(Format("unsupported reward preview type: {0}", reward.type));
      return false;
    // Types listed above are known to have no preview and give a warning. A type that nobody has
    // listed gives an error.
    default:
      CustomLog::LogError(Format("unexpected reward preview type: {0}", reward.type));
      return false;
  }
}

void PreviewRewardPresenter::Show() {
  if (_show) _show();
}

void PreviewRewardPresenter::Hide() {
  if (_internalPresenter) _internalPresenter->HidePreviewScene();
}

}  // namespace gui
