/*
 * Connects the blueprint window, its tabs and its carousel with the managers of blueprints and
 * craft slots. ShowWindow comes first: it loads the window and registers the private methods,
 * which then run in response to taps and events.
 */
#pragma once

#include "gui/core/Presenter.h"
#include "gui/craft/list/BlueprintWindowSortButtonPresenter.h"
#include "gui/widgets/lists/Carousel.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace craft {
class BlueprintItem;
class CraftSlotModel;
class IBlueprintManager;
class ICraftManager;
}  // namespace craft
namespace player {
class IFeatureManager;
class IRequirementService;
}  // namespace player

namespace craft_gui {

class BlueprintWindow;

// Opens the window where the player chooses what to craft, and buys blueprints.
class BlueprintWindowPresenter final : public Presenter {
 public:
  BlueprintWindowPresenter(IBlueprintManager& manager, ICraftManager& craftManager,
                           player::IRequirementService& requirementService, player::IFeatureManager& features,
                           ILocalUserSettings& localUserSettings, IRKCommandDispatcher& dispatcher);

  void ShowWindow();

 private:
  using Blueprint = std::shared_ptr<BlueprintItem>;  // null stands for the card that opens the talents

  void ClickSortButton(const std::string& sortItem);
  void SelectBlueprints();
  std::vector<Blueprint> Cells() const;
  bool isPersonalTab() const;
  std::string GetTemplateTag(const Blueprint& blueprint) const;
  void InitCell(BaseScrollElement& cell, const Blueprint& blueprint);
  void ChangeFreeSlots(CraftSlotModel&);

  void CraftBluePrint(const Blueprint& blueprint);
  void MarkBlueprintFavorite(const Blueprint& blueprint);
  void OpenBlueprintInfo(const Blueprint& blueprint);
  void OnBlueprintCrafted(bool hasAvailableSlots);
  void OpenTalentTreeWindow(const Blueprint&);
  void OnBlueprintsUnlocked(const std::vector<Blueprint>&);
  void Refresh();

  // The services are held by reference and not owned, so they must outlive the presenter.
  IBlueprintManager& _manager;
  ICraftManager& _craftManager;
  player::IRequirementService& _requirementService;
  player::IFeatureManager& _features;
  IRKCommandDispatcher& _dispatcher;

  Ref<BlueprintWindow> _window;
  BlueprintWindowSortButtonPresenter _sortPresenter;
  Carousel<Blueprint> _cards;
  // The selected tab of the lower row, either a subtype or a personal tag. It is set by the first
  // event of _sortPresenter during ShowWindow.
  std::string _subTab;
  // The blueprints listed under _subTab in display order, without the null entry that Cells adds.
  // SelectBlueprints replaces the whole list.
  std::vector<Blueprint> _selectedBlueprints;
};

}  // namespace craft_gui
