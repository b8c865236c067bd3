/*
 * Lets the player use a workbench on the shop map to shorten the running crafts. UseWorkbench
 * first checks the cooldown, the level's data and the crafts; only then does it start a new
 * cooldown, tell the server and shorten the crafts. A failed check therefore leaves the cooldown
 * as it was.
 */
#include "game/craft/workbench/WorkbenchManager.h"

#include "core/audio/AudioHelper.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/scene/VisualMapItem.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace craft {

// Also hands the found item to the caller, even if the cooldown is still running. The comparison
// is strict: with the next use at 500, the bench isn't ready at 500 but is just after.
bool WorkbenchManager::IsWorkBenchReady(const std::string& mapItemId, shop::MapItemOnGridPtr& mapItem) const {
  mapItem = _mapItems.GetMapItem(mapItemId);
  if (mapItem) return _time.GetTime() > mapItem->wrapper->next_player_interaction_time();
  CustomLog::LogErrorWithRovlogs("Workbench " + mapItemId + " not found at shop map, but trying to be used");
  return false;
}

bool WorkbenchManager::UseWorkbench(const std::string& mapItemId,
                                    const Ref<shop::VisualMapItem>& visualMapItem) {
  shop::MapItemOnGridPtr mapItem;
  if (!IsWorkBenchReady(mapItemId, mapItem)) return false;
  shop::MapItemWrapper& bench = *mapItem->wrapper;
  const auto& interaction = bench.currentLvlTemplate().player_interaction;
  if (!interaction || !interaction->workbenchData) {
    CustomLog::LogError(
        Format("{0} dont have skip time arfs for lvl {1}", bench.ident(), bench.currentLvl()));
    return false;
  }
  if (!_craftManager.CanSkipTime()) {
    _dispatcher.DispatchCommand(gui::ShowWarningTrigger::Of(gui::WarningCode::workbench_cannot_use));
    return false;
  }
  if (visualMapItem) visualMapItem->PlayAnimation(shop::VisualMapItem::AnimationType::Interaction);
  AudioHelper::PlayGUISound(GUISound::conveyor_active);
  bench.UpdatePlayerInteractionTimer(_time.GetTime(), interaction->cooldown);
  _server.SendTransactionToServer(RKInteractShopItemCommand{.map_item_id = mapItemId},
                                  {.ifRefused = IfRefused::connectAnew});
  // CraftSkipTime sends nothing itself, so the command above is what tells the server. With 10
  // percent and a minimum of 30 seconds, a craft of 600 seconds is shortened by 60 and one of 200
  // by 30.
  _craftManager.CraftSkipTime(interaction->workbenchData->skip_percent_time,
                              interaction->workbenchData->skip_min_time);
  return true;
}

}  // namespace craft
