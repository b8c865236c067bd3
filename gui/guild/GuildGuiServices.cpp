/*
 * Enters the guild's GUI classes in two lists that the caller supplies: scene components in one,
 * command subscribers in the other. The functions keep no state and don't depend on each other.
 * The classes are passed as template arguments, so the headers above are what makes them known
 * here.
 */
#include "gui/guild/GuildGuiServices.h"

#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "gui/guild/bounty/BountyCards.h"
#include "gui/guild/bounty/BountyWindows.h"
#include "gui/guild/cells/BuildingCells.h"
#include "gui/guild/hall/GuildGuiWindow.h"
#include "gui/guild/hall/GuildPresenter.h"
#include "gui/guild/help/HelpWindows.h"
#include "gui/guild/info/GuildInfoWindow.h"
#include "gui/guild/ladder/LadderWindows.h"
#include "gui/guild/management/EditWindows.h"
#include "gui/guild/management/JoinWindows.h"
#include "gui/guild/management/MemberWindows.h"
#include "gui/guild/search/GuildSearchWindow.h"

namespace guild_gui {

// The calls are grouped by topic, and each takes several classes at once. A class belongs in one
// group only.
void RegisterGuildGuiComponents(ComponentList& list) {
  list.Add<GuildInfoLabel, GuildNameView, LeftGuildNote, GuildViewItem, UserInfoViewItem,
           GuildMemberViewItem>();
  list.Add<GuildInviteViewItem, GuildBuildingViewItem, BuildingDiffViewItem>();
  list.Add<GuildGuiWindow, GuildInfoWindow, GuildSearchWindow>();
  list.Add<GuildEditWidget, GuildCreateWindow, GuildEditWindow, GuildRenameConfirmWindow>();
  list.Add<GuildMemberInfoWidget, GuildMemberManagementWindow, GuildMemberInfoWindow,
           GuildChangeRankWindow>();
  list.Add<GuildKickMemberWindow, UserShotGuildInfoWindow>();
  list.Add<GuildInvitesWindow, GuildInviteDeleteWindow, GuildJoinConfirmWindow, GuildCongratulationsWindow>();
  list.Add<GuildLadderTopItem, GuildLadderTopWindow, GuildLadderListItem, GuildLadderListWindow>();
  list.Add<HelpDataView, HelpBoardWindow, HardHelpWindow>();
  // AutoSpawnIndicatorItemBase is abstract. AutoSpawnIndicators refers to its marks by this type,
  // and the concrete marks are the two in the next call.
  list.Add<AutoSpawnIndicators, AutoSpawnIndicatorItemBase>();
  list.Add<AutoSpawnIndicatorItemOnOff, AutoSpawnIndicatorItemTwoState>();
  list.Add<BountyCountdown, BountyTaskInfoWidget, MilestoneParticipantItem>();
  // The three cards share GuildBountyBoardBaseItem, which is not in the list itself. The card for
  // a task in progress is listed although it is also the base of the player's own card.
  list.Add<GuildBountyBoardFreeItem, GuildBountyBoardInProgressItem, GuildBountyBoardMyTaskItem>();
  list.Add<GuildBountyBoardWindow, GuidBountyTaskInfoWindow, BountyBoardMilestoneWindow>();
}

// Names the subscriber by type and creates no object here.
void RegisterGuildGuiSubscribers(SubscriberList& list) { list.OnDemand<GuildPresenter>(); }

}  // namespace guild_gui
