#include "gui/common/notifications/NotificationChecks.h"

#include <algorithm>

#include "core/commands/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/device/Preferences.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/ISurfaceKitsLibrary.h"
#include "game/data/shop/IWallItemLibrary.h"
#include "game/goals/achievements/IAchievementManager.h"
#include "game/goals/quests/IQuestService.h"
#include "game/player/requirements/IRequirementService.h"

namespace gui {
namespace {

bool AreMet(const std::vector<Requirement>& reqs) {
  return LazyInjection<player::IRequirementService>()->InstantCheckRequirements(reqs);
}

template <class Library>
bool IsInCatalogue(std::string_view name) {
  const auto* entry = LazyInjection<Library>()->TryGetValue(name);
  return entry && AreMet(entry->reqs);
}

bool IsFurnitureInCatalogue(const GameNotification& notification) {
  const MapItemTemplate* item = LazyInjection<IMapItemLibrary>()->TryGetValue(notification.name());
  if (!item) return false;
  if (const MapItemLevel* first = item->GetByLevel(1); first && !first->reqs.empty())
    return AreMet(first->reqs);
  return notification.pattern.find(NameOf(item->type)) != std::string::npos;
}

bool IsOwnedButNotWorn(std::string_view ident) {
  LazyInjection<customisation::ICustomisationManager> wardrobe;
  return wardrobe->IsItemBought(ident) &&
         std::ranges::none_of(wardrobe->avatarItems(),
                              [&](const auto& item) { return item->ident() == ident; });
}

}  // namespace

bool NotificationChecks::IsActual(const GameNotification& notification) const {
  using enum GameNotificationCheckFunc;
  std::string_view name = notification.name();
  switch (notification.checkFunc) {
    case None:
      return true;
    case Blueprint:
      return LazyInjection<craft::IBlueprintManager>()->BlueprintIsUnlocked(name);
    case Surface:
      return IsInCatalogue<ISurfaceKitsLibrary>(name);
    case MapItem:
      return IsFurnitureInCatalogue(notification);
    case Wall:
      return IsInCatalogue<IWallItemLibrary>(name);
    case CustomizationItem:
      return IsOwnedButNotWorn(name);
    case AdPremium:
      return ThePreferences().GetInt(NotificationHelper::MENU_AD_PREMIUM, 0) == 0;
    case CraftSlot:
      return !name.empty() && LazyInjection<craft::ICraftManager>()->HasFreeCraftSlots();
    case Quest: {
      goals::QuestPtr quest = LazyInjection<goals::IQuestService>()->GetQuest(name);
      return quest && quest->showToPlayer();
    }
    case BountyBoardHasCompletedQuest: {
      goals::QuestPtr quest = LazyInjection<goals::IQuestService>()->GetCompletedBountyQuest();
      return quest && quest->ident() == name;
    }
    case Achievement: {
      const auto* achievement = LazyInjection<goals::IAchievementManager>()->achievements().Find(name);
      return achievement && (*achievement)->status == AchievementStatus::Ready;
    }

    // These show only when forced, and until the next sync.
    case Test1:
    case WorkerBuildingCap:
    case DontLocalSave:
      return false;

    // Still to come, each with its feature.
    case Run:
    case Dungeon:
    case DungeonRoom:
    case CanMakeRunNow:
    case CanAnyCharacterMakeRunNow:
    case Characters:
    case ChampionsReadyToRankUp:
    case HasFreePerkSlot:
    case Building:
    case Chat:
    case GuildHelp:
    case GuildFreeHelp:
    case BountyBoardHasCompletedMilestone:
    case NewsFeed:
    case Mails:
    case AdOfferForHard:
    case EnoughArcadeTokensToPlay:
      return false;
  }
  return false;
}

}  // namespace gui
