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

// The materials for a craft, as a row of amounts. Amounts that the player lacks are red.
class BlueprintResourceContainer final : public UIElement {
 public:
  void Init(const std::vector<PriceContainer>& bluePrintPrice);
  void Deinit();

 private:
  void RefreshView();
  void UpdateValueColors();

  SETTING(std::string, _template);  // the template of one amount
  SETTING(bool, _useCustomColor, false);
  SETTING(Color, _normalColor);
  SETTING(Color, _notEnoughColor);

  std::vector<PriceContainer> _price;  // without entries that cost nothing
  ReusedWidgets<SmallResourceWidgetView> _widgets;
  Subscription _resources, _reagents, _goods;
};

}  // namespace craft_gui
