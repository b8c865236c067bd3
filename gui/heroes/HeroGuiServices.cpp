/*
 * Names the hero GUI's component classes to the engine's component list, and one on-demand class
 * to the list of command subscribers. The two functions share no state: each just fills the list
 * it is handed. The classes are passed as template arguments, so their headers are included here,
 * and callers get by with the forward declarations in this file's own header.
 */
#include "gui/heroes/HeroGuiServices.h"

#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "gui/heroes/card/AddExperienceWidget.h"
#include "gui/heroes/card/CharacterInfoPopupWindow.h"
#include "gui/heroes/card/CharacterInfoWindow.h"
#include "gui/heroes/card/EquipmentWidget.h"
#include "gui/heroes/card/RankDiffWidget.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/heroes/cells/CharacterDungeonPerksContainerWidgets.h"
#include "gui/heroes/cells/CharacterMiniWidget.h"
#include "gui/heroes/cells/CharacterStateWidgets.h"
#include "gui/heroes/cells/HealAllWidget.h"
#include "gui/heroes/champions/ChampionWindows.h"
#include "gui/heroes/champions/RankWidgets.h"
#include "gui/heroes/champions/SkillsWidget.h"
#include "gui/heroes/consumables/UseConsumableWindows.h"
#include "gui/heroes/consumables/UseMiscCarouselViews.h"
#include "gui/heroes/heal/HealWindows.h"
#include "gui/heroes/levelup/CharacterLevelUpWindow.h"
#include "gui/heroes/levelup/CharacterLevelUpWindowPresenter.h"
#include "gui/heroes/perks/HeroChooseRerollPerkWindow.h"
#include "gui/heroes/perks/PerkWindows.h"
#include "gui/heroes/recruit/BuyCharacterSlotWindow.h"
#include "gui/heroes/recruit/BuyCharacterWindow.h"
#include "gui/heroes/recruit/ClassWidgets.h"
#include "gui/heroes/recruit/ConfirmWindows.h"
#include "gui/heroes/rename/RenameCharacterWindow.h"
#include "gui/heroes/roster/CharacterDescriptions.h"
#include "gui/heroes/roster/CharacterUniversalCarouselView.h"
#include "gui/heroes/roster/CharacterWindow.h"
#include "gui/heroes/stats/StatPopupWidget.h"
#include "gui/heroes/stats/StatRotateController.h"
#include "gui/heroes/stats/StatsDiffWidget.h"
#include "gui/heroes/stats/StatsWidget.h"
#include "gui/heroes/widgets/AvatarWidgetView.h"
#include "gui/heroes/widgets/CharacterLevelUpAnimation.h"
#include "gui/heroes/widgets/NameWidget.h"
#include "gui/heroes/widgets/PerksWidget.h"
#include "gui/heroes/widgets/PreviewWidget.h"
#include "gui/heroes/widgets/SleepWidget.h"
#include "gui/heroes/workers/WorkerDescription.h"
#include "gui/heroes/workers/WorkerInfoWindow.h"

namespace heroes_gui {

// Takes views, windows and other scene components. Presenters such as AddExperienceWidgetPresenter
// don't belong here: they are created in code and get their services through their constructors.
// The groups largely follow the subfolders of the includes, and a class added to a group needs its
// header among them.
void RegisterHeroComponents(engine::ComponentList& list) {
  list.Add<RenameCharacterWindow>();
  // widgets
  list.Add<AvatarWidgetView, NameWidgetView, PreviewWidget, SleepWidget, CharacterLevelUpAnimation>();
  // PerksWidgetView is the type of the character card's perksWidget, which CharacterInfoWindow
  // shows for heroes and hides for champions.
  list.Add<PerksWidgetView, PerkSlotView, NewPerkSlotView, LockedPerkView>();
  // stats
  list.Add<CharacterStatView, CharacterCardStatView, StatsWidgetView, StatsDiffWidgetView, StatsPageWidget,
           StatRotateController, StatPopupWidget>();
  // the character's card
  list.Add<CharacterInfoWindow, CharacterInfoPopupWindow, AddExperienceWidgetView, RankDiffWidgetView,
           EquipmentWidgetView, EquipController, EquipWidget>();
  // champions
  list.Add<ChampionHireWindow, ChampionUnlockedWindow, ChampionRankUpWindow, NextRankDescriptionWindow,
           SkillInfoPopupWindow>();
  // CharacterSkillsGroupView is the type of the card's skillsWidget, the counterpart of the perks:
  // shown for champions and hidden for heroes.
  list.Add<CharacterSkillView, CharacterSkillsGroupView, UpdateRankButton, NextRankWidget,
           ChampionSkillWidget>();
  // characters' cards in lists
  list.Add<CharacterCardFace, CharacterPortrait, CharacterClassIconView, CharacterCardPremNameView,
           HealAllWidget>();
  list.Add<CharacterDungeonPerksContainerWidgets, CharacterDungeonPerkWidget>();
  list.Add<CharacterMiniWidget, DungeonCharacterMiniWidget, CharacterStateWidget,
           ShortCharacterStateWidget>();
  // the list of the player's characters, and details of workers
  list.Add<CharacterWindow, CharacterUniversalCarouselView, HeroWidget, ChampionDescriptionLock,
           ChampionDescriptionNormal>();
  list.Add<WorkerInfoWindow, WorkerDescription>();
  // hiring, perks, consumables and healing
  list.Add<BuyCharacterWindow, SelectClassWidget, SelectClassButton, CharacterGearsWidget,
           StatWidgetController, StatWidget>();
  list.Add<BuyCharacterSlotWindow, ConfirmBuyingCharacterWindow, ConfirmRemoveCharacterWindow>();
  list.Add<HeroReRollPerkWindow, HeroChooseRerollPerkWindow, PerkChooseButton, HeroPerkUnlockedWindow,
           HazardPanel>();
  list.Add<UseConsumableItemWindow, UseConsumableWindow, CharacterUseExpMiscCarouselView,
           CharacterUseHealMiscCarouselView>();
  list.Add<HealSingleCharacterWindow, HealAllCharactersWindow, HealAllCharactersWidget>();
  // The level-up code needs both functions: its window class is listed here, while
  // CharacterLevelUpOpener goes into the subscriber list below.
  list.Add<CharacterLevelUpWindow, EquipTierUpgradeView, StatsUpgradeWidget>();
}

// Hands over the class without an instance or constructor arguments. SubscriberList has to name
// the same type as commands::SubscriberList in the header. With another type this would define a
// separate overload, and the declared function would fail to link.
void RegisterHeroGuiSubscribers(SubscriberList& list) { list.OnDemand<CharacterLevelUpOpener>(); }

}  // namespace heroes_gui
