/*
 * Connects the run game's GUI to the rest of the program through three separate entry points: one
 * for services, one for command subscribers and one for scene components. They share no state. A
 * new class has to be added to the list of its own kind.
 */
#include "gui/rungame/RunGameGuiServices.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/SubscriberList.h"
#include "core/container/Injection.h"
#include "core/debugmode/IDebugModeManager.h"
#include "engine/scene/ComponentList.h"
#include "game/player/IFeatureManager.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameManager.h"
#include "gui/core/IGUIManager.h"
#include "gui/rungame/bubbles/RunGameBubbleWidget.h"
#include "gui/rungame/bubbles/RunGameUnitBubbleWidget.h"
#include "gui/rungame/hud/AbilityButtonWidget.h"
#include "gui/rungame/hud/FastTravelButtonWidget.h"
#include "gui/rungame/hud/RunGameBossPanelWidget.h"
#include "gui/rungame/hud/RunGameGuiWindow.h"
#include "gui/rungame/hud/RunGameHubPresenter.h"
#include "gui/rungame/minimap/RunGameMiniMapWidget.h"
#include "gui/rungame/rewards/RunGameRewardGrid.h"
#include "gui/rungame/rewards/RunGameRewardWindows.h"
#include "gui/rungame/rewards/RunGameRewardsPresenter.h"
#include "gui/rungame/team/RunGameTeamWindow.h"
#include "gui/widgets/bubbles/IBubbleManager.h"

namespace rungame_gui {

void RunGameGuiServices::RegisterServices(IIoC& ioc) {
  // Each presenter is registered under its interface, so code that uses the container needn't know
  // the presenter's class.
  ioc.Register<IRunGameHubPresenter, RunGameHubPresenter>();
  ioc.Register<IRunGameRewardsPresenter, RunGameRewardsPresenter>();
}

// The hub presenter is in both places: as a service above, and here as a receiver of commands.
void RegisterRunGameGuiSubscribers(SubscriberList& list) { list.OnDemand<RunGameHubPresenter>(); }

void RegisterRunGameGuiComponents(ComponentList& list) {
  // The minimap lists its components in its own function, so new ones for it belong there.
  RegisterMiniMapComponents(list);
  list.Add<RunGameGuiWindow, AbilityButtonWidget, FastTravelButtonWidget, RunGameBossPanelWidget,
           RunGameCarExperienceWidget>();
  // The basic bubble view and its crit variant are listed separately, since the variant is a type
  // of its own with animations to start.
  list.Add<RunGameUnitBubbleWidget, RunGameAbilityEffectWidget, RunGameBubbleWidget, RunGameBubbleView,
           RunGameCritBubbleView>();
  list.Add<RunGameTeamWindow, RunGameTeamMemberWidget, RunGameAbilityWidget, RunGameStatWidget>();
  list.Add<RunGameOnlineRewardsWindow, RunGameOfflineRewardsWindow, RunGameOfflineRewardsHeroesWidget,
           RunGameOfflineRewardsHeroWidget, RunGameOfflineRewardsListWidget,
           RunGameOfflineRewardsListItemWidget, RunGameRewardWidget, RunGameRewardsWindow>();
}

}  // namespace rungame_gui
