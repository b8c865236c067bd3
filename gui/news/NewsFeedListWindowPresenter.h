#pragma once

#include "gui/core/Presenter.h"
#include "gui/news/NewsWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace news {
class INewsFeedManager;
}

namespace news_gui {

// Lists the news items, the most important first. An item with rewards counts as read once the player has
// claimed them. An item without rewards counts as read once it has been opened.
class NewsFeedListWindowPresenter final : public Presenter {
 public:
  explicit NewsFeedListWindowPresenter(INewsFeedManager& news) : _news(news) {}
  void Show();

 private:
  void OnClick(const NewsPtr& item);

  INewsFeedManager& _news;
  Carousel<NewsPtr, NewsListItemView> _cards;
};

}  // namespace news_gui
