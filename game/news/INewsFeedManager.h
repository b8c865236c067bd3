#pragma once

#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/news/NewsItem.h"

namespace news {

// The news feed. Once the feature is unlocked, each unread news item has a badge.
class INewsFeedManager {
 public:
  virtual ~INewsFeedManager() = default;
  TavrekEventWrapper<int64_t> onNewsActivated;

  virtual NewsPtr GetNews(int64_t id) const = 0;  // or null
  virtual std::vector<NewsPtr> GetAllNews() const = 0;
  // Marks the news as read. News with rewards stay unread.
  virtual void RequestReadNews(int64_t id) = 0;
  // `onComplete` is called after all rewards have been shown; never if there is nothing to claim.
  virtual void ClaimRewardsFromNews(int64_t id, Delegate<> onComplete) = 0;
};

}  // namespace news
