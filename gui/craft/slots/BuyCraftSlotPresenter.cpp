/*
 * Compares the player's craft slot level with the next one and fills the purchase window from
 * both, or shows the state for the maximum when either is missing. A click on a price buys the
 * slot, after which the window closes and, unless ShowWindow was told otherwise, the player is led
 * to BlueprintWindow.
 */
#include "gui/craft/slots/BuyCraftSlotPresenter.h"

#include "game/craft/slots/ICraftManager.h"
#include "game/data/player/SlotTemplate.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "gui/craft/list/BlueprintWindow.h"
#include "gui/craft/list/BlueprintWindowPresenter.h"
#include "gui/craft/slots/BuyCraftSlotWindow.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

void BuyCraftSlotPresenter::ShowWindow(bool suppressCraftWindow) {
  _suppressCraftWindow = suppressCraftWindow;
  const SlotLevel* current = _playerManager.craftSlot();
  const SlotLevel* next =
      _playerManager.ExtractNextLevelSlot(player::SlotTypes::Craft, _playerManager.CraftSlotLevel());
  const Requirement* required = next && !next->reqs.empty() ? &next->reqs.front() : nullptr;
  // Only a player level can be checked below, so another type stops here, before a window is
  // loaded. Just the first requirement of the list is looked at.
  if (required && required->type != RequirementType::player_level)
    return CustomLog::LogError(Format("Can not implementation for {0}", required->type));

  _window = LoadWindow<BuyCraftSlotWindow>();
  if (current && next)
    _window->Init(int32_t(_craftManager.Slots().size()), *current, *next,
                  required && _playerManager.GetPlayer().level() >= required->goal);
  else
    _window->InitMaxSlots();
  _window->ShowWayToCraft(!suppressCraftWindow);
  _window->onSoftClick.Add(this, [this] { Buy(DealType::deal_soft); });
  _window->onHardClick.Add(this, [this] { Buy(DealType::deal_hard); });
  _window->onCraftClick.Add(this, &BuyCraftSlotPresenter::OnCraftClick);
  _window->Show();
}

void BuyCraftSlotPresenter::Buy(DealType dealType) {
  _playerManager.BuyNextCraftSlot(dealType);
  // OnCraftClick closes the window itself, so both branches close it.
  if (_suppressCraftWindow)
    _window->Close();
  else
    OnCraftClick();
}

// Returns to BlueprintWindow if it is open, or else opens it.
void BuyCraftSlotPresenter::OnCraftClick() {
  _window->Close();
  if (!guiManager().WindowInStack<BlueprintWindow>()) NewPresenter<BlueprintWindowPresenter>()->ShowWindow();
}

}  // namespace craft_gui
