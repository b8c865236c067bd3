/*
 * Shows what a sector brings and costs: the old and new item limit, the time, the two prices and a
 * plan of all sectors. Init fills everything from the sector's data, while the handlers set up in
 * OnCreated close the window and raise the event of the tapped button.
 */
#include "gui/shop/expansion/RegionInfoWindow.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/shop/grid/AreaWrapper.h"
#include "gui/controls/panels/ResourcePanel.h"
#include "gui/widgets/prices/BuyButton.h"

namespace shop_gui {

// The sprites must be in the order free, owned, offered. A missing one makes at() throw.
void ExpandPointState::Init(State state) { _logo->SetSprite(_spriteStates.at(size_t(state))); }

void RegionInfoWindow::OnCreated() {
  // Each handler captures a pointer to its own event, which stays valid because the events are
  // members of this window.
  for (auto [button, event] : {std::pair(_expandSoft, &onExpandSoft), std::pair(_expandHard, &onExpandHard)})
    button->onBuy.Add(this, [this, event](const PriceContainer&) {
      Close();
      event->Raise();
    });
}

void RegionInfoWindow::Init(const ExtensionRegionData& data, Vector2 expandBubblePos) {
  _bubbleRoot->SetAnchoredPosition(expandBubblePos);
  _resourceChangePanel->SetFromText(std::to_string(data.current_limit));
  _resourceChangePanel->resourcePanel->SetSize(std::to_string(data.next_limit), "map_item_limit");
  _timePanel->SetTimer(data.time);

  _expandSoft->object().SetActive(!data.price.empty());
  if (const PriceContainer* price = FirstPrice(data.price)) {
    // If the requirement isn't met, the button still gets the price, but is locked. Sectors
    // without a requirement skip the check, and so does the gem button below.
    if (data.requirement &&
        !LazyInjection<player::IRequirementService>()->InstantCheckRequirement(*data.requirement))
      _expandSoft->SetLock(*price, "gui/general/button/loked_by_lvl", &*data.requirement,
                           ButtonLockReasons::requirement_not_met);
    else
      _expandSoft->SetPrice(*price, BuyActionType::Expand);
  }
  _expandHard->object().SetActive(!data.instant_price.empty());
  if (const PriceContainer* price = FirstPrice(data.instant_price))
    _expandHard->SetPrice(*price, BuyActionType::InstantExpand);

  using enum ExpandPointState::State;
  // The offered sector is tested first. With index 2 and existing sectors 0 and 1, points 0 and 1
  // are owned, 2 is offered and the rest are free.
  for (int32_t i = 0; i < std::ssize(_points); ++i)
    _points[size_t(i)]->Init(i == data.index ? offered : std::ranges::count(data.exists, i) ? owned : free);
}

}  // namespace shop_gui
