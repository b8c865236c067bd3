/*
 * Runs the blueprint window. A selected tab sets _subTab, SelectBlueprints fills
 * _selectedBlueprints for it, and Cells turns these into the entries of the carousel. Taps on the
 * cards come back here to buy a blueprint, start a craft, mark a favourite or open another window.
 * When the blueprints change, the list is rebuilt by passing the current _subTab through
 * ClickSortButton again.
 */
#include "gui/craft/list/BlueprintWindowPresenter.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/input/InputModule.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/data/craft/BlueprintConstants.h"
#include "game/player/IFeatureManager.h"
#include "game/player/requirements/IRequirementService.h"
#include "gui/core/GUITriggers.h"
#include "gui/craft/cards/BlueprintItemTalentView.h"
#include "gui/craft/cards/BlueprintItemView.h"
#include "gui/craft/common/CraftMaterialsView.h"
#include "gui/craft/info/BlueprintItemInfoPresenter.h"
#include "gui/craft/list/BlueprintWindow.h"
#include "gui/craft/slots/BuyCraftSlotPresenter.h"
#include "gui/craft/talents/BlueprintTalentTreePresenter.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

using Tabs = BlueprintConstants;

BlueprintWindowPresenter::BlueprintWindowPresenter(IBlueprintManager& manager, ICraftManager& craftManager,
                                                   player::IRequirementService& requirementService,
                                                   player::IFeatureManager& features,
                                                   ILocalUserSettings& localUserSettings,
                                                   IRKCommandDispatcher& dispatcher)
    : _manager(manager),
      _craftManager(craftManager),
      _requirementService(requirementService),
      _features(features),
      _dispatcher(dispatcher),
      _sortPresenter(localUserSettings) {}

void BlueprintWindowPresenter::ShowWindow() {
  _window = LoadWindow<BlueprintWindow>();
  _cards.templateOf = [this](const Blueprint& blueprint) { return GetTemplateTag(blueprint); };
  _cards.Init(_window->carouselView, {this, &BlueprintWindowPresenter::InitCell});
  _cards.On(&BlueprintItemBaseView::onSelectionButtonClicked,
            {this, &BlueprintWindowPresenter::CraftBluePrint});
  _cards.On(&BlueprintItemBaseView::onSelectionInfoButtonClicked,
            {this, &BlueprintWindowPresenter::OpenBlueprintInfo});
  _cards.On(&BlueprintItemBaseView::onToggleClick, {this, &BlueprintWindowPresenter::MarkBlueprintFavorite});
  _cards.On(&BlueprintItemTalentView::onClick, {this, &BlueprintWindowPresenter::OpenTalentTreeWindow});
  // This listener has to be added before Init, which selects the saved tab and raises the event at
  // once. That first event fills the carousel, so the templates and cell callbacks above must be
  // set by then too.
  _sortPresenter.OnClickSortButton.Add(this, &BlueprintWindowPresenter::ClickSortButton);
  _sortPresenter.Init(_window->sortButtonsMainParent, _window->sortButtonsParent);
  _window->materials->Init();
  _craftManager.onSlotChanged.AddListener(this, &BlueprintWindowPresenter::ChangeFreeSlots);
  _manager.onBlueprintsUnlocked.AddListener(this, &BlueprintWindowPresenter::OnBlueprintsUnlocked);
  _window->Show();
}

// ---- the list of blueprints

bool BlueprintWindowPresenter::isPersonalTab() const {
  return _subTab == Tabs::TimeTag || _subTab == Tabs::BookmarkTag;
}

void BlueprintWindowPresenter::ClickSortButton(const std::string& sortItem) {
  _subTab = sortItem;
  SelectBlueprints();
  _cards.Show(Cells(), _subTab);
}

void BlueprintWindowPresenter::SelectBlueprints() {
  bool onlyFavorites = _subTab == Tabs::BookmarkTag;
  auto isListed = [=](const BlueprintItem& blueprint) {
    return blueprint.status() != BluePrintStatus::Hidden && (!onlyFavorites || blueprint.Favorite());
  };
  // The personal tabs span the subtypes, so the manager is asked without one, and the greatest
  // TouchTime comes first.
  if (isPersonalTab()) {
    _selectedBlueprints = _manager.GetUnlockedBlueprints(isListed);
    std::ranges::stable_sort(_selectedBlueprints, std::greater(), &BlueprintItem::TouchTime);
  } else {
    _selectedBlueprints = _manager.GetUnlockedBlueprints(_subTab, isListed);
    // Previews come from a separate list and don't pass through isListed. They are added before
    // the sort so that they take their place by tier. The sort is stable: with unlocked blueprints
    // of tiers 3 and 1 and a preview of tier 3, the order is unlocked 3, preview 3, unlocked 1.
    if (const auto* previews = _manager.previewUnlockedBp().Find(_subTab))
      for (const auto& preview : *previews) _selectedBlueprints.push_back(preview.unlockedBp);
    std::ranges::stable_sort(_selectedBlueprints, std::greater(), &BlueprintItem::tier);
  }
  // Called for the other tabs as well, so that leaving an empty bookmark tab hides its message
  // again.
  _window->ShowEmptyBookmarks(onlyFavorites && _selectedBlueprints.empty());
}

auto BlueprintWindowPresenter::Cells() const -> std::vector<Blueprint> {
  std::vector<Blueprint> cells = _selectedBlueprints;
  // The null entry goes into the copy only. _selectedBlueprints is also handed to the info window
  // and must hold real blueprints.
  if (!isPersonalTab()) cells.insert(cells.begin(), nullptr);
  return cells;
}

std::string BlueprintWindowPresenter::GetTemplateTag(const Blueprint& blueprint) const {
  // The first match decides, and null has to be tested before the status is read. A purchased
  // blueprint with unmet requirements still gets the card that is locked by a master, because the
  // requirements are tested before the purchase.
  if (!blueprint) return std::string(Tabs::BlueprintItemTalentPath);
  if (blueprint->status() == BluePrintStatus::Preview) return std::string(Tabs::BlueprintItemPreviewPath);
  if (!_requirementService.InstantCheckRequirements(blueprint->requirements()))
    return std::string(Tabs::BlueprintItemLockedByMasterViewPath);
  return std::string(blueprint->status() == BluePrintStatus::Purchased
                         ? Tabs::BlueprintItemViewPath
                         : Tabs::BlueprintItemLockedByBlanksViewPath);
}

void BlueprintWindowPresenter::InitCell(BaseScrollElement& cell, const Blueprint& blueprint) {
  // The type of the cell follows from the template that GetTemplateTag chose for the same entry.
  // Both methods must therefore separate null from real blueprints in the same way, or the
  // reference cast throws std::bad_cast.
  if (blueprint)
    dynamic_cast<BlueprintItemBaseView&>(cell).Init(BlueprintItemData(blueprint));
  else
    dynamic_cast<BlueprintItemTalentView&>(cell).Init(_subTab);
}

void BlueprintWindowPresenter::ChangeFreeSlots(CraftSlotModel&) {
  // Inactive cards are included, so that a card that is shown again later isn't out of date.
  for (const auto& card : _window->object().GetAllInChildren<CraftableBlueprintView>(Inactive::included))
    if (card->blueprint()) card->UpdateCraftItems();
}

// Also called after each sync with the server, which replaces all BlueprintItem objects.
void BlueprintWindowPresenter::OnBlueprintsUnlocked(const std::vector<Blueprint>&) {
  // Selecting the same tab again puts the new objects into _selectedBlueprints and the cells,
  // which would otherwise keep the old ones.
  ClickSortButton(_subTab);
}

// Called when the player returns from BlueprintItemInfoWindow, where he may have changed his favourites.
void BlueprintWindowPresenter::Refresh() { _cards.Refill(); }

// ---- taps

void BlueprintWindowPresenter::CraftBluePrint(const Blueprint& blueprint) {
  // A tap on a card that isn't purchased only requests the purchase. The craft needs a tap of its
  // own.
  if (blueprint->status() != BluePrintStatus::Purchased) {
    _manager.BlueprintPurchase(blueprint->template_(), true);
    return InputModule::RenewTapped();  // a double tap must not start a craft
  }
  if (_craftManager.HasFreeCraftSlots()) {
    _craftManager.CraftRequest(blueprint);
    // The free slots are asked for again, because the request may have taken the last one.
    OnBlueprintCrafted(_craftManager.HasFreeCraftSlots());
  } else if (_features.IsFeatureUnlocked(FeatureType::buy_craft_slots)) {
    NewPresenter<BuyCraftSlotPresenter>()->ShowWindow(false);
  } else {
    _dispatcher.DispatchCommand(ShowWarningTrigger::Of(ButtonLockReasons::no_slots));
  }
}

// Also runs for crafts started in the info window. While a slot is free, the window stays open for
// another craft.
void BlueprintWindowPresenter::OnBlueprintCrafted(bool hasAvailableSlots) {
  if (!hasAvailableSlots) _window->Close();
}

void BlueprintWindowPresenter::MarkBlueprintFavorite(const Blueprint& blueprint) {
  _manager.SetFavorite(blueprint->ident());
}

void BlueprintWindowPresenter::OpenBlueprintInfo(const Blueprint& blueprint) {
  CustomLog::Log("Open info blueprint" + blueprint->ident());
  _window->onShow.Add(this, &BlueprintWindowPresenter::Refresh);
  auto info = NewPresenter<BlueprintItemInfoPresenter>();
  info->blueprintCrafted.Add(this, &BlueprintWindowPresenter::OnBlueprintCrafted);
  auto updateList = [this](BlueprintItemInfoPresenter& upgraded) {
    // The list has to be rebuilt first, since the next line passes the new _selectedBlueprints to
    // the info window.
    ClickSortButton(_subTab);
    upgraded.SetUpdateBlueprintsList(_selectedBlueprints);
  };
  info->blueprintListChanged.Add(this, updateList);
  info->ShowWindow(blueprint, _selectedBlueprints);
}

// The talent card has no blueprint, so the subtype of the tree comes from _subTab. When the tree
// closes, the tabs move to the subtype that it reports.
void BlueprintWindowPresenter::OpenTalentTreeWindow(const Blueprint&) {
  auto talents = NewPresenter<BlueprintTalentTreePresenter>();
  auto follow = [this](const std::string& subtype) {
    if (_window) _sortPresenter.SelectSubtype(subtype);  // _window is null after a reconnect
  };
  talents->onWindowClosed.Add(this, follow);
  talents->Show(_subTab);
}

}  // namespace craft_gui
