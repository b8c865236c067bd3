#include "gui/common/notifications/NotificationChecks.h"

#include <algorithm>

#include "core/commands/NotificationHelper.h"
#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "core/container/LazyInjection.h"
#include "engine/device/Preferences.h"
#include "game/chat/IChatManager.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/ISurfaceKitsLibrary.h"
#include "game/data/shop/IWallItemLibrary.h"
#include "game/goals/achievements/IAchievementManager.h"
#include "game/goals/quests/IQuestService.h"
#include "game/guild/IGuildManager.h"
#include "game/guild/bounty/IGuildBountyBoardManager.h"
#include "game/mail/IMailService.h"
#include "game/news/INewsFeedManager.h"
#include "game/player/IFeatureManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/IUserInfoService.h"
#include "game/player/requirements/IRequirementService.h"
#include "libs/base/Text.h"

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

// In the channel of this kind; without one, in any but the world's.
bool HasUnreadChat(std::string_view kind) {
  LazyInjection<chat::IChatManager> chat;
  std::optional<ChannelType> type = kind.empty() ? ChannelType::global : ParseEnum<ChannelType>(kind);
  const std::string* channel = type ? chat->channels().Find(*type) : nullptr;
  return channel && std::ranges::any_of(chat->messages(), [&](const chat::ChatMessagePtr& message) {
           return !message->isViewed && (message->channel_name == *channel) != kind.empty();
         });
}

bool DoesAMateAskForHelp() {
  int64_t own = LazyInjection<player::IUserInfoService>()->currentUserId();
  return std::ranges::any_of(LazyInjection<guild::IGuildManager>()->HelpRequests(),
                             [&](const auto& request) { return request.value.user_id != own; });
}

// What was news before the player came doesn't call him.
bool IsUnreadNews(std::string_view id) {
  if (!LazyInjection<player::IFeatureManager>()->IsFeatureUnlocked(FeatureType::news)) return false;
  news::NewsPtr item = LazyInjection<news::INewsFeedManager>()->GetNews(ParseNumber<int64_t>(id).value_or(0));
  return item && !item->isRead() && LazyInjection<player::IPlayerManager>()->regDate() <= item->date();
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
    case Chat:
      return HasUnreadChat(name);
    case GuildHelp:
      return DoesAMateAskForHelp();
    case GuildFreeHelp:
      return LazyInjection<guild::IGuildManager>()->GetAllFreeHelpsCount() != 0;
    case NewsFeed:
      return IsUnreadNews(name);
    case Mails: {
      auto mail = LazyInjection<mail::IMailService>()->GetMail(ParseNumber<uint32_t>(name).value_or(0));
      return mail && mail->status != MailStatus::Read;
    }
    case BountyBoardHasCompletedMilestone:
      return !LazyInjection<guild::IGuildBountyBoardManager>()->pendingRewards().empty();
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
    case AdOfferForHard:
    case EnoughArcadeTokensToPlay:
      return false;
  }
  return false;
}

}  // namespace gui
