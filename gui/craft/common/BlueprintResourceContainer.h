#pragma once

#include "engine/Math.h"
#include "engine/ui/UIElement.h"
#include "game/data/PriceContainer.h"
#include "gui/craft/common/ReusedWidgets.h"
#include "libs/base/Subscription.h"

namespace gui {
class SmallResourceWidgetView;
}

namespace craft_gui {

// A row with the materials for a craft. The amount has another colour if the player doesn't have enough.
class BlueprintResourceContainer final : public UIElement {
 public:
  void Init(const std::vector<PriceContainer>& bluePrintPrice);
  void Deinit();

 private:
  void RefreshView();
  void UpdateValueColors();

  SETTING(std::string, _template);  // the template for one material
  SETTING(bool, _useCustomColor, false);
  SETTING(Color, _normalColor);
  SETTING(Color, _notEnoughColor);

  std::vector<PriceContainer> _price;  // without free entries
  ReusedWidgets<SmallResourceWidgetView> _widgets;
  Subscription _resources, _reagents, _goods;
};

}  // namespace craft_gui
