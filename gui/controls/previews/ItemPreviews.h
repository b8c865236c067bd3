#pragma once

#include "game/data/ResourceType.h"
#include "game/data/items/ItemEnums.h"
#include "gui/controls/previews/PreviewItemPresenter.h"

namespace data {
struct InventoryItemTemplate;
struct ReagentTemplate;
}  // namespace data
namespace inventory {
class InventoryItem;
}

// Each class in this file shows the 3D models of one kind of goods, such as reagents. The function Show also
// calls ShowScene.
namespace gui {

class PreviewInventoryItemPresenter : public PreviewItemPresenter {
 public:
  using PreviewItemPresenter::PreviewItemPresenter;
  void Show(const inventory::InventoryItem& item);
  void Show(const InventoryItemTemplate& template_, Rarity rarity);
  void Show(std::string_view item, Rarity rarity = Rarity::common);
};

// Shows an item in front of the item's blueprint.
class PreviewBlueprintPresenter final : public PreviewItemPresenter {
 public:
  MEMBER_ENUM(BlueprintType, int32_t, common = 0, gold)
  struct BlueprintSettings {
    std::string blueprintBackName, blueprintBackNameAnimated;
  };

  using PreviewItemPresenter::PreviewItemPresenter;
  void Show(const InventoryItemTemplate& itemTemplate);
  void Show(std::string_view itemIdent);
  // Shows the blueprint without the item.
  void ShowUnderlayOnlyForItem(const InventoryItemTemplate& itemTemplate, bool animated);

  static BlueprintType DetermineBpType(const InventoryItemTemplate& itemTemplate);
  void SetBlueprintType(BlueprintType type) { _currentType = type; }
  BlueprintSettings currentSettings() const;

 private:
  BlueprintType _currentType = BlueprintType::common;
};

// Shows a loot box or its key.
class PreviewBoosterPresenter final : public PreviewItemPresenter {
 public:
  PreviewBoosterPresenter(PreviewSceneName scene, MiscType miscType)
      : PreviewItemPresenter(scene), _miscType(miscType) {}
  void Show(const std::string& ident);

 private:
  MiscType _miscType;
};

class PreviewReagentPresenter final : public PreviewItemPresenter {
 public:
  using PreviewItemPresenter::PreviewItemPresenter;
  void Show(const ReagentTemplate& reagent);
  void Show(const std::string& reagentIdent);
};

// Shows scrolls, the only resource with a 3D model.
class PreviewResourcePresenter final : public PreviewItemPresenter {
 public:
  using PreviewItemPresenter::PreviewItemPresenter;
  void Show(ResourceType type);
  void Show(std::string_view resourceIdent);
};

// Shows a champion's token.
class PreviewRankExpPresenter final : public PreviewItemPresenter {
 public:
  using PreviewItemPresenter::PreviewItemPresenter;
  void Show(const std::string& champIdent);
};

}  // namespace gui
