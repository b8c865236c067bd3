#pragma once

#include "engine/ui/UIElement.h"
#include "game/data/Stats.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace gui {

// Shows what an item adds to one stat or to all three primary stats, or how likely it is to break. A tap
// explains the stat. In templates it is `itemStat`.
class InventoryItemMultiStatView final : public UIElement {
 public:
  struct StatIconsBindings {
    Ref<Image> icon;
    std::string defaultSprite;  // the address of the icon for InitAsPrimary
    FIELDS(icon, defaultSprite)
  };

  void Init(Stats stat, std::string_view value);
  void InitAsPrimary(std::string_view value);
  void InitAsDefault(Stats stat, std::string_view value);
  void InitAsBreakDown(int32_t value);
  void SetValue(std::string_view value);
  void ShowToolTip();
  const Ref<Image>& mainIcon() const { return _statIconsBindings.at(0).icon; }

 private:
  void Created() override;
  void Show(Stats stat, std::string_view value);

  SETTING(std::vector<StatIconsBindings>, _statIconsBindings);
  AUTHORED(Text, _statValue);
  AUTHORED(SceneObject, _primaryAdditionalIconsRoot);
  OPTIONAL(Button, _tooltipButton);
  Stats _stat = Stats::none;
};

}  // namespace gui
