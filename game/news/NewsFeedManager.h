/*
 * Declares the news feed's manager, which joins commands, feature changes and reward events. Its
 * public methods work on the feed as last received, and its private handlers keep that feed and
 * the badges up to date.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/news/INewsFeedManager.h"

namespace commands {
class IRKCommandServer;
}
namespace economy {
class IRewardTaskService;
}
namespace player {
struct Feature;
class IFeatureManager;
}  // namespace player

namespace news {

class NewsFeedManager final : public INewsFeedManager, public BaseRKCommandSubscriber {
 public:
  NewsFeedManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                  economy::IRewardTaskService& rewards, player::IFeatureManager& features);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  NewsPtr GetNews(int64_t id) const override;
  std::vector<NewsPtr> GetAllNews() const override;
  void RequestReadNews(int64_t id) override;
  void ClaimRewardsFromNews(int64_t id, Delegate<> onComplete) override;

 private:
  struct Badge {
    int64_t id = 0;
    // Passed on as forceAddingToActive: true for unread news found after a sync, false for an item
    // that has just been activated.
    bool force = false;
  };

  void OnSyncNews(const RKSyncNewsFeedCommand& command);
  void OnActivateNews(const RKActivateNewsCommand& command);
  void OnSyncReady();
  void OnFeatureStatusChanged(const player::Feature& feature);
  void OnAllRewardsHandled();
  void FireNotification(Badge badge);
  NewsPtr Require(int64_t id) const;
  void MarkRead(NewsItem& item);

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  economy::IRewardTaskService& _rewards;
  player::IFeatureManager& _features;

  // Keyed by the id of the news. Items are replaced by new objects on a sync, so a NewsPtr held
  // elsewhere can be out of date.
  OrderedMap<int64_t, NewsPtr> _newsFeed;
  std::vector<Badge> _pendingBadges;  // shown once the news feed is unlocked
  // Empty unless a claim is waiting for its rewards to be shown.
  Delegate<> _onClaimComplete;
};

}  // namespace news
