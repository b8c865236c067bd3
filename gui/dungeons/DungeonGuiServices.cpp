/*
 * Makes the dungeon windows known to the rest of the program in two separate steps.
 * RegisterServices fills the container with the view model service, and
 * RegisterDungeonGuiComponents fills the list of component types. Neither calls the other, so the
 * startup code has to call both. The many includes are needed because every component is named
 * here as a template argument.
 */
#include "gui/dungeons/DungeonGuiServices.h"

#include "core/container/IIoC.h"
#include "core/container/Injection.h"
#include "engine/scene/ComponentList.h"
#include "game/dungeons/IDungeonManager.h"
#include "gui/dungeons/header/DungeonCustomTitleWidget.h"
#include "gui/dungeons/header/DungeonHazardWidget.h"
#include "gui/dungeons/header/DungeonHeaderWidget.h"
#include "gui/dungeons/header/DungeonSkillHeaderWidget.h"
#include "gui/dungeons/levelup/DungeonLevelUpWidgets.h"
#include "gui/dungeons/levelup/DungeonLevelUpWindow.h"
#include "gui/dungeons/list/DungeonItemView.h"
#include "gui/dungeons/list/DungeonItemWidgets.h"
#include "gui/dungeons/list/DungeonRoomsGroupContainerItemView.h"
#include "gui/dungeons/list/DungeonsListWindow.h"
#include "gui/dungeons/map/AnimatedInjuredWidget.h"
#include "gui/dungeons/map/CheckView.h"
#include "gui/dungeons/map/DungeonCheckView.h"
#include "gui/dungeons/map/DungeonView.h"
#include "gui/dungeons/map/FloorPlan.h"
#include "gui/dungeons/map/ManualRawImage.h"
#include "gui/dungeons/map/SmallMapWidgets.h"
#include "gui/dungeons/milestones/DungeonLevelUpViewModel.h"
#include "gui/dungeons/milestones/DungeonMilestoneWindow.h"
#include "gui/dungeons/picker/DungeonCharacterCard.h"
#include "gui/dungeons/picker/DungeonCharacterCarouselView.h"
#include "gui/dungeons/picker/DungeonSelectCharacterWindow.h"
#include "gui/dungeons/picker/RunGameSelectCharacterWindow.h"
#include "gui/dungeons/prepare/DungeonChooseBoosterPresenter.h"
#include "gui/dungeons/prepare/DungeonPreviewWindow.h"
#include "gui/dungeons/prepare/DungeonRewardWidgets.h"
#include "gui/dungeons/replay/DungeonRunRewards.h"
#include "gui/dungeons/replay/DungeonRunWalkthroughWindow.h"
#include "gui/dungeons/results/DungeonEndWindow.h"
#include "gui/dungeons/results/DungeonResultsLocationWidget.h"
#include "gui/dungeons/results/DungeonRunResultsCharactersWidget.h"
#include "gui/dungeons/slots/BuyDungeonSlotWindow.h"
#include "gui/dungeons/slots/RunSlotWidget.h"
#include "gui/dungeons/slots/SkipRunWindow.h"

namespace dungeons_gui {

void DungeonGuiServices::RegisterServices(IIoC& ioc) {
  // The class stands in both places because it is registered under its own type, without a
  // separate interface.
  ioc.Register<DungeonLevelUpViewModelService, DungeonLevelUpViewModelService>();
}

// A type is listed by itself even if another widget in the list holds or loads it. The calls are
// grouped by window, and some headers declare several of the types, so a new class in an existing
// header still needs its own entry here.
void RegisterDungeonGuiComponents(ComponentList& list) {
  // the list of dungeons
  list.Add<DungeonsListWindow, DungeonRoomsGroupContainerItemView, DungeonItemView, DungeonRewardWidget,
           DungeonBottomLineWidget>();
  // The milestone window belongs to no step of a run, and brings its own title and summary
  // widgets.
  list.Add<DungeonMilestoneWindow, DungeonMilestoneView, DungeonMilestoneTitleWidget,
           DungeonMilestoneSummaryWidget, DungeonMilestoneSummaryItemWidget>();
  // a room's map, and the header above it
  list.Add<DungeonView, DungeonCheckPosition, ManualRawImage, MapAnimationController, FloorPlan>();
  // Contents of the map: the views for a check or for its absence, and the small widgets around
  // them.
  list.Add<DungeonCheckView, DungeonNoCheckView, AnimatedInjuredWidget, AddTeamDungeonBubbleWidget,
           RoomToggleWidget>();
  // DungeonHazardsRow loads a DungeonHazardWidget at run time for each hazard it has no widget
  // for, and DungeonCustomTitleWidget holds the DungeonDifficultyButtonWidget objects, so both the
  // holders and the held types are listed.
  list.Add<DungeonHeaderWidget, DungeonHazardWidget, DungeonHazardsRow, DungeonSkillHeaderWidget,
           SkillInfoButton, DungeonCustomTitleWidget, DungeonDifficultyButtonWidget>();
  // the preparation of a run
  list.Add<DungeonPreviewWindow, DungeonChooseBoosterWindow, DungeonReagentRewardWidget,
           DungeonRewardItemWidget, DungeonRoomCustomInfoWidget>();
  // The choice of a character for a dungeon has a carousel and cards with stats.
  list.Add<DungeonSelectCharacterWindow, DungeonSelectedCharacterView, DungeonCharacterCarouselView,
           BaseCharacterClassNoSelector, DungeonCharacterCard, CharacterDungeonCardStatWidget>();
  // This second window for choosing a character has a card type of its own, and shares none of the
  // entries above.
  list.Add<RunGameSelectCharacterWindow, RunGameCharacterCard>();
  // the slots for runs
  list.Add<RunQueueWidget, RunSlotWidget, HideIfNotDungeonSlots, BuyDungeonSlotWindow, SkipRunWindow>();
  // the replay of a run
  list.Add<DungeonRunWalkthroughWindow, DynamicHorizontalRewardLine, DungeonRunDroppedRewardSlot,
           DungeonRunCheckRewardAnimation, DungeonInspectRewardWidget>();
  // the results of a run
  list.Add<DungeonEndWindow, DungeonResultsLocationWidget, ExperienceProgressBarMarkerContainer, RealDataBar,
           ExperienceProgressBarMarker, DungeonRunResultsCharactersWidget, CharactersContainer,
           DungeonResultCharacterWidget, DungeonResultRewardPanelWidget>();
  // The level-up window is listed apart from the results, with its own item, reward and animation
  // types.
  list.Add<DungeonLevelUpWindow, DungeonLevelUpItemView, DungeonLevelUpRewardWidget,
           DungeonLevelUpWindowShowAnimation>();
}

}  // namespace dungeons_gui
