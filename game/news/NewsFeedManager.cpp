/*
 * Holds the news feed, sends badges for news and pays out the rewards of an item. A sync fills the
 * feed silently, and the badges follow when the dispatcher raises onSyncReady. While the feature
 * is locked, badges wait in `_pendingBadges`. Reading and claiming both end in MarkRead, but a
 * claim also keeps a delegate until the reward service has finished.
 */
#include "game/news/NewsFeedManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/player/IFeatureManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace news {
namespace {

std::string BadgeOf(int64_t id) { return NotificationHelper::GetNameForNewsFeedItem(std::to_string(id)); }

}  // namespace

NewsFeedManager::NewsFeedManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                                 economy::IRewardTaskService& rewards, player::IFeatureManager& features)
    : _dispatcher(dispatcher), _server(server), _rewards(rewards), _features(features) {
  dispatcher.onSyncReady.Add(this, &NewsFeedManager::OnSyncReady);
  rewards.onAllRewardsHandled.Add(this, &NewsFeedManager::OnAllRewardsHandled);
  features.onFeatureStatusChanged.AddListener(this, &NewsFeedManager::OnFeatureStatusChanged,
                                              TavrekEventListenerStrategy::Persistent);
}

void NewsFeedManager::BindHandlers(Handlers& on) {
  on(&NewsFeedManager::OnSyncNews);
  on(&NewsFeedManager::OnActivateNews);
}

// Drops everything that belongs to the old connection. The delegate of a claim that is still
// waiting is discarded without being called.
void NewsFeedManager::OnReConnect() {
  _onClaimComplete = {};
  _pendingBadges.clear();
  _newsFeed.Clear();
}

// ---- the feed

void NewsFeedManager::OnSyncNews(const RKSyncNewsFeedCommand& command) {
  // Without data the old feed stays, whereas data with no entries empties it.
  if (!command.data) return;
  _newsFeed.Clear();
  for (const auto& [id, record] : *command.data) _newsFeed.Set(id, std::make_shared<NewsItem>(record));
}

void NewsFeedManager::OnActivateNews(const RKActivateNewsCommand& command) {
  _newsFeed.Set(command.data.id, std::make_shared<NewsItem>(command.data));
  // The item is already in the feed here, so listeners of onNewsActivated can fetch it by its id.
  FireNotification({command.data.id});
  onNewsActivated.Shoot(command.data.id);
}

NewsPtr NewsFeedManager::GetNews(int64_t id) const {
  const NewsPtr* item = _newsFeed.Find(id);
  return item ? *item : nullptr;
}

// Like GetNews, but logs a missing item. The result can still be null, so callers must check it.
NewsPtr NewsFeedManager::Require(int64_t id) const {
  NewsPtr item = GetNews(id);
  if (!item) CustomLog::LogError(Format("news with ident {0} not found", id));
  return item;
}

std::vector<NewsPtr> NewsFeedManager::GetAllNews() const {
  std::vector<NewsPtr> all;
  for (const auto& [id, item] : _newsFeed) all.push_back(item);
  return all;
}

// ---- badges

void NewsFeedManager::OnSyncReady() {
  for (const NewsPtr& item : GetAllNews())
    if (!item->isRead()) FireNotification({item->id(), true});
}

void NewsFeedManager::OnFeatureStatusChanged(const player::Feature& feature) {
  if (feature.type != FeatureType::news || !feature.status) return;
  // The list is emptied before the loop because FireNotification may append to it again, if the
  // feature manager still reports the feature as locked. Looping over the member itself would then
  // invalidate the iterators.
  for (Badge badge : std::exchange(_pendingBadges, {})) FireNotification(badge);
}

void NewsFeedManager::FireNotification(Badge badge) {
  if (!_features.IsFeatureUnlocked(FeatureType::news)) return _pendingBadges.push_back(badge);
  _dispatcher.DispatchCommand(NewNotificationCommand{.pattern = BadgeOf(badge.id),
                                                     .checkFunc = GameNotificationCheckFunc::NewsFeed,
                                                     .forceAddingToActive = badge.force,
                                                     .checkActuality = true});
  CustomLog::Log("FireNotification for news:: " + BadgeOf(badge.id));
}

// ---- reading news and claiming rewards

void NewsFeedManager::RequestReadNews(int64_t id) {
  NewsPtr item = Require(id);
  if (!item) return;
  if (item->hasRewards()) return CustomLog::Log("news has rewards, will be read after claim rewards");
  MarkRead(*item);
}

void NewsFeedManager::ClaimRewardsFromNews(int64_t id, Delegate<> onComplete) {
  NewsPtr item = Require(id);
  if (!item) return;
  if (!item->hasRewards())
    return CustomLog::LogError(Format("news with ident {0} error: no rewards for claim", id));
  if (item->rewardsClaimed()) return;
  // Must come before the rewards are handed over: rewardsClaimed() is the same as isRead(), so
  // this is what makes a second claim return early.
  MarkRead(*item);
  _rewards.HandleReward(item->template_().rewards,
                        {.handleContext = economy::RewardHandleContext::OverLimitByDefault});
  // If HandleReward finishes everything at once, its event comes before this line and can't reach
  // the new delegate. The check below then makes the call. With rewards still pending, the call
  // waits for the event.
  _onClaimComplete = std::move(onComplete);
  // onAllRewardsHandled isn't raised if the player doesn't meet the requirements of any reward.
  if (!_rewards.hasPendingRewards()) OnAllRewardsHandled();
}

// Also runs when the finished rewards came from elsewhere, such as a mail, so an empty delegate
// must be callable. The member is cleared before the call, so `onComplete` may start another claim
// without losing its delegate.
void NewsFeedManager::OnAllRewardsHandled() { std::exchange(_onClaimComplete, {})(); }

// Changes the object that all holders of this NewsPtr share. A repeated call sends nothing.
void NewsFeedManager::MarkRead(NewsItem& item) {
  if (item.isRead()) return;
  item.MarkRead();
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = BadgeOf(item.id())});
  _server.SendCommandToServer(RKNewsReadCommand{.id = item.id()});
}

}  // namespace news
