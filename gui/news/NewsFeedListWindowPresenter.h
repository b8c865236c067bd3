#pragma once

#include "gui/core/Presenter.h"
#include "gui/news/NewsWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace news {
class INewsFeedManager;
}

namespace news_gui {

// Lists the news, the most important first. A piece without rewards counts as read when it is opened, any
// other when its rewards are claimed.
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
