#pragma once

#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/news/NewsItem.h"

namespace news {

// The news feed. Once the player has unlocked it, each unread news item has a badge.
class INewsFeedManager {
 public:
  virtual ~INewsFeedManager() = default;
  TavrekEventWrapper<int64_t> onNewsActivated;

  virtual NewsPtr GetNews(int64_t id) const = 0;  // or null
  virtual std::vector<NewsPtr> GetAllNews() const = 0;
  // An item with rewards stays unread until the player claims them.
  virtual void RequestReadNews(int64_t id) = 0;
  // `onComplete` is called after all rewards have been shown. It isn't called if there is nothing to claim.
  virtual void ClaimRewardsFromNews(int64_t id, Delegate<> onComplete) = 0;
};

}  // namespace news
