/*
 * Fills one dialog for either a resource or a reagent and passes the player's clicks on as events.
 * InitResource, InitReagent and InitBattlePassReagent share the same path: Fill writes the common
 * texts, picks the visible source group and clears the refill button's locks, then SetCount and
 * the lock calls add what is specific. Fill must therefore run before any SetLock. For the same
 * reason SetResourceFactoryLock has to follow InitResource, as the next Fill drops its lock.
 */
#include "gui/inventory/reagents/InventoryReagentWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/Requirement.h"
#include "game/dungeons/list/DungeonListItemData.h"
#include "game/player/resources/Resource.h"
#include "game/town/ITownBuilding.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/widgets/WorkerAvatarView.h"
#include "gui/inventory/info/CountTooltip.h"
#include "gui/inventory/info/SupplyLook.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/Grayscaler.h"

namespace inventory_gui {
namespace {

constexpr std::string_view SubTitleResourceKey = "gui/general/type/resource",
                           SubTitleReagentKey = "gui/general/type/reagent",
                           ButtonKey = "gui/general/button/refill",
                           ReagentQuantityTooltipLocKey = "tooltip/Inventory/reagent/quantity",
                           ResourceQuantityTooltipLocKey = "tooltip/Inventory/resource/quantity";

}  // namespace

void InventoryReagentWindow::OnCreated() {
  _leftArrow->AddClickListener(this, [this] { onScrollClick.Raise(false); });
  _rightArrow->AddClickListener(this, [this] { onScrollClick.Raise(true); });
  _useButton->AddClickListener(this, &InventoryReagentWindow::OnUseClick);
  _countButton->AddClickListener(this, &InventoryReagentWindow::ShowCountTooltip);
}

void InventoryReagentWindow::InitResource(const player::Resource& resource,
                                          const Ref<town::ITownBuilding>& building, int64_t maxQuantity) {
  Fill(SupplyLook::Of(resource), false, building ? _workerGroup : nullptr);
  SetCount(resource.value(), maxQuantity);
  // A limit of 0 means that there is no container. Then 0 >= 0 would also count as full, so
  // hasContainer keeps capacity_reached off and leaves resource_missing_container as the reason.
  // With 50 of 50 it is the other way round, and with 20 of 50 neither lock is set.
  bool hasContainer = maxQuantity > 0;
  _useButton->SetLock(ButtonLockReasons::capacity_reached, hasContainer && resource.value() >= maxQuantity);
  _useButton->SetLock(ButtonLockReasons::resource_missing_container, !hasContainer);
  if (!building) return;
  _sourceName->SetText(Localized(LocalizationUtils::GetBuildingTitleKey(building->ident())));
  _workerView->Init(*building, true);
  _workerView->ShowLevel(false, false);
}

void InventoryReagentWindow::InitReagent(const ReagentItem& item,
                                         const dungeons::DungeonListItemData* location, int32_t quantity,
                                         int32_t maxQuantity) {
  // Without a location the reagent counts as not opened, so the button gets the feature lock.
  bool isOpened = location && location->opened();
  Fill(SupplyLook::Of(item), true, location ? _dungeonGroup : nullptr);
  SetCount(quantity, maxQuantity);
  SetReagentButton(isOpened, quantity >= maxQuantity);
  if (!location) return;
  _dungeonGrayscaler->SetGrayscaleMode(!isOpened);
  _dungeonTitle->SetText(location->groupLocalizedName());
  // Reads the sprite now, before the load starts, so that a failed load can put back what the icon
  // showed at this moment.
  auto keepTheOld = [this, old = _mapIcon->sprite()] { _mapIcon->SetSprite(old); };
  GUIConstants::LoadDungeonRoomIcon(_mapIcon, &location->defaultRoomData()->template_(),
                                    {.onError = {this, keepTheOld}});
  GUIConstants::LoadReagentIcon(_reagentIcon, location->group());
}

void InventoryReagentWindow::InitBattlePassReagent(const ReagentItem& item, int32_t quantity,
                                                   int32_t maxQuantity, bool battlePassActive) {
  Fill(SupplyLook::Of(item), true, _battlePassGroup);
  SetCount(quantity, maxQuantity);
  // An active battle pass plays the part that an opened location plays in InitReagent.
  SetReagentButton(battlePassActive, quantity >= maxQuantity);
  GOUtils::LoadAddressableIcon(_battlePassImage, "Content/Icons/BattlePass/BasicPass");
}

void InventoryReagentWindow::Fill(const SupplyLook& look, bool isReagent, const Ref<SceneObject>& source) {
  _isReagent = isReagent;
  GOUtils::LoadAddressableIcon(_itemImage, look.icon);
  _title->SetText(look.title);
  _subTitle->SetText(Localized(isReagent ? SubTitleReagentKey : SubTitleResourceKey));
  _description->SetText(look.description);
  // An empty source matches none of the three groups, so all are hidden.
  for (const auto& group : {_workerGroup, _dungeonGroup, _battlePassGroup}) group->SetActive(group == source);
  // A lock of an earlier item would otherwise remain: no Init function resets requirement_not_met
  // by itself.
  _useButton->ClearLocks();
  _useText->SetText(Localized(ButtonKey));
}

void InventoryReagentWindow::SetCount(int64_t quantity, int64_t maxQuantity) {
  _count->SetText(FillLevelText(quantity, maxQuantity));
}

void InventoryReagentWindow::SetReagentButton(bool isOpened, bool isLimit) {
  _useButton->SetLock(ButtonLockReasons::feature_lock, !isOpened);
  _useButton->SetLock(ButtonLockReasons::capacity_reached, isLimit);
}

void InventoryReagentWindow::SetResourceFactoryLock(const std::string& building, int32_t level) {
  // With level 5 the requirement reads: building_level of this building >= 5.
  _useButton->SetLock(
      ButtonLockReasons::requirement_not_met, true,
      Requirement{.type = RequirementType::building_level, .goal = level, .action = ">=", .item = building});
}

void InventoryReagentWindow::SetArrows(bool active) {
  SetShown(_leftArrow, active);
  SetShown(_rightArrow, active);
}

void InventoryReagentWindow::ShowCountTooltip() {
  // The namespace is spelled out because the member function of the same name hides the free one.
  inventory_gui::ShowCountTooltip(*_countButton,
                                  _isReagent ? ReagentQuantityTooltipLocKey : ResourceQuantityTooltipLocKey);
}

void InventoryReagentWindow::OnUseClick() {
  Close();
  onUse.Raise();
}

}  // namespace inventory_gui
