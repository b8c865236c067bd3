/*
 * Decides whether the current state of the game still gives a reason to show a badge. IsActual
 * chooses a test by the badge's checkFunc and either asks a game service directly or calls one of
 * the helpers in the unnamed namespace. What the test is about, such as a quest or a dungeon, is
 * read from the key: its last part or, for longer keys, the parts at fixed positions that
 * SegmentsOf cuts out. Where a lookup made here finds nothing, the answer is false, so the caller
 * drops the badge. No result is kept between calls, so the services are asked anew each time.
 */
#include "gui/common/notifications/NotificationChecks.h"

#include <algorithm>
#include <ranges>

#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "core/container/LazyInjection.h"
#include "engine/device/Preferences.h"
#include "game/ads/IAdManager.h"
#include "game/chat/IChatManager.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/customers/interactions/IArcadeManager.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/ISurfaceKitsLibrary.h"
#include "game/data/shop/IWallItemLibrary.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/goals/achievements/IAchievementManager.h"
#include "game/goals/quests/IQuestService.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/guild/bounty/IGuildBountyBoardManager.h"
#include "game/heroes/ICharacterManager.h"
#include "game/mail/IMailService.h"
#include "game/news/INewsFeedManager.h"
#include "game/player/IFeatureManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/workers/IWorkerService.h"
#include "game/shell/IShellGameManager.h"
#include "game/town/ITownBuildingsService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

bool AreMet(const std::vector<Requirement>& reqs) {
  return LazyInjection<player::IRequirementService>()->InstantCheckRequirements(reqs);
}

// The lookup may return null for an unknown name. That is tested first, because the requirements
// are read through the pointer.
template <class Library>
bool IsInCatalogue(std::string_view name) {
  const auto* entry = LazyInjection<Library>()->TryGetValue(name);
  return entry && AreMet(entry->reqs);
}

// Requirements at level 1 decide alone if there are some. Without them, or without a level 1, the
// badge counts only if its key contains the name of the item's type, so a key that names another
// type is dropped.
bool IsFurnitureInCatalogue(const GameNotification& notification) {
  const MapItemTemplate* item = LazyInjection<IMapItemLibrary>()->TryGetValue(notification.name());
  if (!item) return false;
  if (const MapItemLevel* first = item->GetByLevel(1); first && !first->reqs.empty())
    return AreMet(first->reqs);
  return notification.pattern.find(NameOf(item->type)) != std::string::npos;
}

// Whether the channel of type `kind` has unread messages or, if `kind` is empty, any but the global one.
bool HasUnreadChat(std::string_view kind) {
  // With an empty `kind` the global channel is looked up too, but as the one to leave out. A
  // `kind` that isn't a ChannelType, or a channel that isn't found, gives false.
  LazyInjection<chat::IChatManager> chat;
  std::optional<ChannelType> type = kind.empty() ? ChannelType::global : ParseEnum<ChannelType>(kind);
  const std::string* channel = type ? chat->channels().Find(*type) : nullptr;
  return channel && std::ranges::any_of(chat->messages(), [&](const chat::ChatMessagePtr& message) {
           // The comparison with kind.empty() turns the channel test round. For a given kind, a
           // message of that channel yields true != false, which is a match. For an empty kind, a
           // message of the global channel yields true != true and is passed over, while one of
           // another channel matches.
           return !message->isViewed && (message->channel_name == *channel) != kind.empty();
         });
}

// News from before the player's registration doesn't get a badge.
bool IsUnreadNews(std::string_view id) {
  if (!LazyInjection<player::IFeatureManager>()->IsFeatureUnlocked(FeatureType::news)) return false;
  // An id that isn't a number is looked up as 0. The result may be null, so it is tested before
  // its date is read.
  news::NewsPtr item = LazyInjection<news::INewsFeedManager>()->GetNews(ParseNumber<int64_t>(id).value_or(0));
  return item && !item->isRead() && LazyInjection<player::IPlayerManager>()->regDate() <= item->date();
}

// Both halves are needed: buying the item makes the badge valid, and putting it on the avatar ends
// it.
bool IsOwnedButNotWorn(std::string_view ident) {
  LazyInjection<customisation::ICustomisationManager> wardrobe;
  return wardrobe->IsItemBought(ident) &&
         std::ranges::none_of(wardrobe->avatarItems(),
                              [&](const auto& item) { return item->ident() == ident; });
}

// The parts of a badge's key between its dots, without empty ones.
std::vector<std::string> SegmentsOf(const GameNotification& notification) {
  // Dropping empty parts moves the later ones forward: "a..b." gives "a" and "b", so "b" has index
  // 1. Callers must compare the size with the highest index they use.
  std::vector<std::string> segments;
  for (auto segment : std::views::split(notification.pattern, '.'))
    if (!segment.empty()) segments.emplace_back(segment.begin(), segment.end());
  return segments;
}

// ---- dungeons and heroes

bool HasOpenRoom(std::string_view dungeonId, const std::string& (dungeons::DungeonRoom::*what)() const,
                 std::string_view wanted) {
  // `what` is the getter that `wanted` is compared with, so the same search works for a room's
  // group and for its ident. The dungeon only has to be other than closed, but the room itself
  // must be exactly open.
  dungeons::DungeonPtr dungeon = LazyInjection<dungeons::IDungeonManager>()->GetDungeon(dungeonId);
  return dungeon && dungeon->status() != LockStatus::closed &&
         std::ranges::any_of(dungeon->rooms(), [&](const auto& room) {
           // `*room.value` is evaluated before `.*what`, so the getter is called on the room and
           // not on the pointer to it.
           return room.value->status() == LockStatus::open && (*room.value.*what)() == wanted;
         });
}

// All three conditions must hold together: the city isn't locked, a run slot is free, and at least
// one character is in the state Ready. A ready character without a free slot isn't enough.
bool CanStartRun() {
  return !LazyInjection<player::IFeatureManager>()->IsFeatureLocked(FeatureType::city) &&
         LazyInjection<dungeons::IDungeonManager>()->GetFreeRunSlotCount() > 0 &&
         std::ranges::any_of(LazyInjection<heroes::ICharacterManager>()->GetAllCharacters(),
                             [](const auto& character) {
                               return character->status().state == heroes::CharacterState::Ready;
                             });
}

// The second feature query is made only if the first one reports a lock, and its yes then
// overrules that lock.
bool CanAnyCharacterRun() {
  LazyInjection<player::IFeatureManager> features;
  return (!features->IsFeatureLocked(FeatureType::heroes) ||
          features->IsFeatureUnlockedForceImmediateCheck(FeatureType::heroes)) &&
         LazyInjection<heroes::ICharacterManager>()->CountCharactersReadyForDungeon() > 0;
}

// Reads the hero's uid from the third part of the key, so "characters.Character.17.perk" is about
// hero 17. Keys with fewer than four parts are refused silently; the other failures are logged
// with their reason.
bool HasEmptyPerkSlot(const GameNotification& notification) {
  std::vector<std::string> segments = SegmentsOf(notification);
  if (segments.size() < 4) return false;
  // Holds the reason for the first possible failure, a uid that isn't a number. It is replaced
  // once the number has been read.
  const char* reason = "invalid id";
  if (std::optional<uint32_t> uid = ParseNumber<uint32_t>(segments[2])) {
    const auto& all = LazyInjection<heroes::ICharacterManager>()->heroes();
    auto hero = std::ranges::find(all, *uid, &heroes::Hero::uid);
    if (hero != all.end() && std::ranges::any_of((*hero)->perks(), &heroes::PerkSlot::isEmpty)) return true;
    reason = hero == all.end() ? "hero not found" : "no free perl slot";
  }
  CustomLog::LogWarning(Format("Notification {0} is invalid, reason : {1}", notification.pattern, reason));
  return false;
}

// The hero or champion to whom the badge belongs. Keys begin with "characters.Character." and a hero's id, or
// with "characters.Champion." and a champion's name.
heroes::CharacterPtr CharacterOf(const GameNotification& notification) {
  // `group` is taken by value because the star is cut off it. It must not be empty, since pop_back
  // needs a character to remove.
  auto isAbout = [&](std::string group) {
    group.pop_back();  // removes the "*" at the end
    return notification.pattern.starts_with(group);
  };
  LazyInjection<heroes::ICharacterManager> roster;
  // Heroes are tried before champions, and the first match is returned. The result is null if the
  // key belongs to nobody, so callers must test it.
  for (const heroes::HeroPtr& hero : roster->heroes())
    if (isAbout(NotificationHelper::GetNameForHero(hero->uid()))) return hero;
  for (const heroes::ChampionPtr& champion : roster->champions())
    if (isAbout(NotificationHelper::GetNameForChampion(champion->template_().name))) return champion;
  return nullptr;
}

// Whether a hero or worker can't reach the next level until the building `name` is upgraded.
bool HoldsSomebodyBack(std::string_view name) {
  // The boot camp is recognised by its name anywhere inside `name`, and is then looked up by the
  // bare constant. Other buildings are looked up by the whole `name`.
  bool isBootCamp = name.find(town::ITownBuilding::BOOT_CAMP_NAME) != name.npos;
  Ref<town::ITownBuilding> building = LazyInjection<town::ITownBuildingsService>()->TryGetBuilding(
      isBootCamp ? town::ITownBuilding::BOOT_CAMP_NAME : std::string(name));
  // A building at its highest level can't be upgraded, so it gets no badge even if somebody is at
  // the cap.
  if (!building || building->IsMaxLevel()) return false;
  if (isBootCamp) {
    LazyInjection<heroes::ICharacterManager> roster;
    return std::ranges::any_of(roster->GetAllCharacters(), [&](const heroes::CharacterPtr& character) {
      // Characters in the state Lock are passed over before their cap is examined.
      return character->status().state != heroes::CharacterState::Lock &&
             roster->IsCharacterAtCap(*character);
    });
  }
  LazyInjection<player::IWorkerService> workers;
  // Only the building's first worker counts. The test for an empty list must stay in front,
  // because front() on an empty list is undefined.
  return !building->workers().empty() && workers->GetWorker(building->workers().front()) &&
         workers->WorkerAtBuildingLevelCap(building->workers().front());
}

}  // namespace

// Each case returns by itself. Since the switch has no default, a compiler can warn when a new
// GameNotificationCheckFunc has no case here.
bool NotificationChecks::IsActual(const GameNotification& notification) const {
  using enum GameNotificationCheckFunc;
  // A view into notification.pattern, so it must not outlive the badge. A key without a dot gives
  // the whole key, because npos + 1 is 0, and a key that ends with a dot gives an empty name.
  std::string_view name = notification.name();
  switch (notification.checkFunc) {
    // Such a badge passes each check, so it stays until something removes it by its key.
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
      // The badge's key also serves as the name of the preference. A missing entry reads as 0 and
      // keeps the badge; another stored value ends it.
      return ThePreferences().GetInt(NotificationHelper::MENU_AD_PREMIUM, 0) == 0;
    case CraftSlot:
      // The name must not be empty, so a key that ends with a dot fails without a question to the
      // manager.
      return !name.empty() && LazyInjection<craft::ICraftManager>()->HasFreeCraftSlots();
    case Quest: {
      goals::QuestPtr quest = LazyInjection<goals::IQuestService>()->GetQuest(name);
      return quest && quest->showToPlayer();
    }
    case Chat:
      return HasUnreadChat(name);
    // The key plays no part here: one request in the list is enough.
    case GuildHelp:
      return !LazyInjection<guild::IGuildHelpManager>()->RequestsOfMates().empty();
    case GuildFreeHelp:
      return !LazyInjection<guild::IGuildHelpManager>()->GetAllFreeHelps().empty();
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
      // A completed quest alone isn't enough. It must be the one that the key names, so a badge
      // for an earlier quest goes away.
      return quest && quest->ident() == name;
    }
    case Achievement: {
      // Find gives a pointer to the stored pointer, hence the two dereferences below.
      const auto* achievement = LazyInjection<goals::IAchievementManager>()->achievements().Find(name);
      return achievement && (*achievement)->status == AchievementStatus::Ready;
    }
    case Run: {
      std::optional<uint32_t> id = ParseNumber<uint32_t>(name);
      return id && LazyInjection<dungeons::IDungeonManager>()->GetStartedRun(*id);
    }
    case Dungeon: {
      // The third part is the room's group and the fourth the dungeon's id: "a.b.G.D" asks for an
      // open room of group G in dungeon D.
      std::vector<std::string> segments = SegmentsOf(notification);
      return !name.empty() && segments.size() >= 4 &&
             HasOpenRoom(segments[3], &dungeons::DungeonRoom::group, segments[2]);
    }
    case DungeonRoom: {
      // Here the dungeon's id is the third part and the room's ident the fifth, unlike in the case
      // above: "a.b.D.c.R" asks for room R in dungeon D.
      std::vector<std::string> segments = SegmentsOf(notification);
      return !name.empty() && segments.size() >= 5 &&
             HasOpenRoom(segments[2], &dungeons::DungeonRoom::ident, segments[4]);
    }
    case CanMakeRunNow:
      return CanStartRun();
    case CanAnyCharacterMakeRunNow:
      return CanAnyCharacterRun();
    case HasFreePerkSlot:
      return HasEmptyPerkSlot(notification);
    case Building:
      return HoldsSomebodyBack(name);
    case EnoughArcadeTokensToPlay: {
      LazyInjection<shell::IShellGameManager> shells;
      // An arcade on the map is required in each case. With it, a game already started counts as
      // much as having the tokens for a new one.
      return LazyInjection<customers::IArcadeManager>()->HasArcadesOnMap() &&
             (shells->HasStartedGame() || shells->HasTokensToPlay());
    }
    case AdOfferForHard:
      return !name.empty() && LazyInjection<ads::IAdManager>()->CanShowAdOffer();
    case Characters: {
      heroes::CharacterPtr character = CharacterOf(notification);
      return character && character->cantTakeExp();
    }
    case ChampionsReadyToRankUp: {
      // The cast gives null for a hero as well as for a key without an owner, so only champions
      // get further.
      auto champion = std::dynamic_pointer_cast<heroes::Champion>(CharacterOf(notification));
      return champion && champion->CanRankUp() &&
             champion->status().state != heroes::CharacterState::InDungeon;
    }

    // These badges only appear if `forceAddingToActive` is true, and disappear after the next sync.
    case Test1:
    case WorkerBuildingCap:
    case DontLocalSave:
      return false;
  }
  // Reached only if checkFunc holds a value that no case lists.
  return false;
}

}  // namespace gui
