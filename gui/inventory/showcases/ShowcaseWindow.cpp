/*
 * Fills the window in a fixed order: the kinds, the shelves with one line for each level that adds
 * slots, the cells in those lines, and last the animation that runs over the cells. The same
 * window can be filled again for another showcase, so each step replaces what the previous call
 * made. A change of stock needs only the cells rebuilt, not the shelves.
 */
#include "gui/inventory/showcases/ShowcaseWindow.h"

#include <algorithm>

#include "engine/ui/Text.h"
#include "game/inventory/stock/IStockContainer.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/inventory/cells/InventoryItemSmall.h"
#include "gui/inventory/showcases/ShowcaseTypesGridLineWidget.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSettings.h"

namespace inventory_gui {
namespace {

// Matches "torso" anywhere in a subtype's name. A slot whose filter has no subtypes doesn't count.
bool TakesClothes(const SlotBinding& slot) {
  return slot.filter.subtypes && std::ranges::any_of(*slot.filter.subtypes, [](const std::string& subtype) {
           return subtype.find("torso") != std::string::npos;
         });
}

}  // namespace

void ShowcaseWindow::OnCreated() {
  _arrowLeft->AddClickListener(this, [this] { onScroll.Raise(false); });
  _arrowRight->AddClickListener(this, [this] { onScroll.Raise(true); });
}

void ShowcaseWindow::CloseImpl() {
  onSlotClick.Clear();
  onLockClick.Clear();
  _appearAnimation.Kill();
}

void ShowcaseWindow::Init(const shop::MapItemWrapper& data, const IStockContainer& stockContainer,
                          bool isVip) {
  SetContentTypes(data);
  SetSlotLine(data);
  RefreshSlots(stockContainer);
  // Both labels and the title's colour are set in either case, because the window may have shown a
  // showcase of the other sort before.
  _defaultText->SetActive(!isVip);
  _vipText->SetActive(isVip);
  _lvlText->SetText(std::to_string(data.currentLvl()));
  _showcaseTitleText->SetText(Localized(data.template_().client.title));
  _showcaseTitleText->SetColor(isVip ? GUIConstants::settings().vipShowCaseSettings.SoftPriceColor
                                     : _defaultColor);
  PlayAppearSlotsAnimation();
}

void ShowcaseWindow::SetContentTypes(const shop::MapItemWrapper& data) {
  // A kind that several slots accept is listed once, at the place where it first occurs.
  std::vector<std::string> kinds;
  for (const StockSlotTemplate& slot : data.template_().item_slots)
    for (const auto& [key, values] : slot.filters)
      for (const std::string& kind : values)
        if (!std::ranges::count(kinds, kind)) kinds.push_back(kind);
  _showcaseTypesGridLineWidget->Refresh(kinds);
}

void ShowcaseWindow::SetSlotLine(const shop::MapItemWrapper& data) {
  // The lines sit on the shelves and go with them, so their list only has to be cleared.
  for (const Ref<SceneObject>& old : std::exchange(_shelves, {})) old->DestroyNow();
  _slotOnLvl.clear();

  int32_t before = 0, room = 0;
  for (const auto& [lvl, level] : data.GetSlotsTrioLvl()) {
    // slots_unlocked is a running total. Totals of 2, 3 and 5 give lines of 2, 1 and 2 slots; a
    // level that adds nothing gets no line. This needs the levels in ascending order.
    int32_t gained = level->slots_unlocked - before;
    if (gained <= 0) continue;
    before += gained;
    // With 3 slots per shelf, lines of 2, 1 and 2 put the first two on one shelf and the third on
    // a new one. A line is never split: one longer than a shelf makes room negative, which forces
    // a new shelf for the next line.
    if (gained > room) {
      _shelves.emplace_back(GUIUtils::Dupe(_shelfPref))->SetActive(true);
      room = _slotsPerShelf;
    }
    room -= gained;

    Ref<InventorySlotLine> line = _slotOnLvl.emplace_back(Copy(_slotLinePointPref, _shelves.back()));
    line->object().SetActive(true);
    line->Init({.lvl = lvl, .slotsCount = gained, .slotsLvlCount = before});
    line->onClick.Add(this, &ShowcaseWindow::OnSlotClick);
    line->onLock.Add(this, &ShowcaseWindow::OnLockClick);
  }
}

void ShowcaseWindow::RefreshSlots(const IStockContainer& stockContainer) {
  // Decided once for the whole container, so a single slot for clothes makes the free slots in
  // every line show filter icons.
  bool useFilterIconsForEmptySlot = std::ranges::any_of(stockContainer.slots(), TakesClothes);
  for (const Ref<InventorySlotLine>& line : _slotOnLvl)
    line->UpdateSlots(stockContainer, useFilterIconsForEmptySlot);
}

void ShowcaseWindow::PlayAppearSlotsAnimation() {
  const auto& settings =
      SettingsAt<GUIAnimationShowCaseSlotsSettings>("Settings/GUIAnimationShowCaseSlotsSettings");
  _appearAnimation.Kill();
  // Blocks taps on the slots until the sequence's last step. Killing an earlier sequence can drop
  // its unblocking step, so the new one must end with its own, even if no cell has an animation.
  _slotsUiBlocker->SetRaycastTarget(true);
  _appearAnimation = Sequence(this);
  float start = 0;
  for (const Ref<InventorySlotLine>& line : _slotOnLvl)
    for (const Ref<InventoryItemSmall>& cell : line->slots()) {
      if (!cell->HasAppearAnimation()) continue;
      Sequence drop = cell->GetAppearAnimation(settings);
      // A negative offset makes the drops overlap: a drop of 0.5 seconds with an offset of -0.3
      // lets the next start 0.2 seconds later. The limit of 0 keeps a cell from starting before
      // the previous one.
      float next = start + std::max(drop.duration() + settings.nextAnimationStartOffset, 0.0f);
      // The exchange returns this cell's start time and stores the next one.
      _appearAnimation.Insert(std::exchange(start, next), drop);
    }
  _appearAnimation.Append([this] { _slotsUiBlocker->SetRaycastTarget(false); });
}

void ShowcaseWindow::ShowArrows(bool active) {
  SetShown(_arrowLeft, active);
  SetShown(_arrowRight, active);
}

}  // namespace inventory_gui
