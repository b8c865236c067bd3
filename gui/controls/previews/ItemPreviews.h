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

// One class of preview for each kind of goods. Show also opens the preview's stage. For an unknown ident
// nothing is shown.
namespace gui {

class PreviewInventoryItemPresenter : public PreviewItemPresenter {
 public:
  using PreviewItemPresenter::PreviewItemPresenter;
  void Show(const inventory::InventoryItem& item);
  void Show(const InventoryItemTemplate& template_, Rarity rarity);
  void Show(std::string_view item, Rarity rarity = Rarity::common);
};

// An item in front of its blueprint.
class PreviewBlueprintPresenter final : public PreviewItemPresenter {
 public:
  MEMBER_ENUM(BlueprintType, int32_t, common = 0, gold)
  struct BlueprintSettings {
    std::string blueprintBackName, blueprintBackNameAnimated;
  };

  using PreviewItemPresenter::PreviewItemPresenter;
  void Show(const InventoryItemTemplate& itemTemplate);
  void Show(std::string_view itemIdent);
  // Shows only the blueprint.
  void ShowUnderlayOnlyForItem(const InventoryItemTemplate& itemTemplate, bool animated);

  static BlueprintType DetermineBpType(const InventoryItemTemplate& itemTemplate);
  void SetBlueprintType(BlueprintType type) { _currentType = type; }
  BlueprintSettings currentSettings() const;

 private:
  BlueprintType _currentType = BlueprintType::common;
};

// A loot box or its key.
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

// Only scrolls have a model.
class PreviewResourcePresenter final : public PreviewItemPresenter {
 public:
  using PreviewItemPresenter::PreviewItemPresenter;
  void Show(ResourceType type);
  void Show(std::string_view resourceIdent);
};

// A champion's token.
class PreviewRankExpPresenter final : public PreviewItemPresenter {
 public:
  using PreviewItemPresenter::PreviewItemPresenter;
  void Show(const std::string& champIdent);
};

}  // namespace gui
