#pragma once

#include <memory>

#include "core/commands/payloads/social/NewsPayloads.h"

namespace news {

// A news item. If it has rewards, it counts as read when the player has claimed them.
class NewsItem {
 public:
  // Shown if the news item's own banner can't be loaded.
  static constexpr char DefaultBanner[] = "Content/NewsBanners/news_banner";
  explicit NewsItem(RKNewsItem record) : _template(std::move(record)) {}

  const RKNewsItem& template_() const { return _template; }
  int64_t id() const { return _template.id; }
  double date() const { return _template.date; }  // 0: no date is shown
  bool hasRewards() const { return !_template.rewards.empty(); }
  bool isRead() const { return _template.status == NewsStatus::readed; }
  bool rewardsClaimed() const { return isRead(); }
  std::string localizedType() const;
  std::string banner() const;  // the address of the banner's picture

  void MarkRead() { _template.status = NewsStatus::readed; }

 private:
  RKNewsItem _template;
};

using NewsPtr = std::shared_ptr<NewsItem>;

}  // namespace news
