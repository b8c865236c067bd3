/*
 * Fetches the news, shows it as sorted cards and opens a window for the card that is clicked.
 */
#include "gui/news/NewsFeedListWindowPresenter.h"

#include "game/news/INewsFeedManager.h"

namespace news_gui {

void NewsFeedListWindowPresenter::Show() {
  std::vector<NewsPtr> all = _news.GetAllNews();
  // Higher positions come first. The sort is stable, so items with equal positions keep the order
  // in which the manager returned them.
  std::ranges::stable_sort(all, std::greater(),
                           [](const NewsPtr& item) { return item->template_().position; });
  Ref<NewsFeedListWindow> window = LoadWindow<NewsFeedListWindow>();
  // Reads `all` before it is moved into the carousel below.
  window->Init(all.empty());
  _cards.Init(window->carouselView);
  _cards.On(&NewsListItemView::onClick, {this, &NewsFeedListWindowPresenter::OnClick});
  _cards.Show(std::move(all));
  window->Show();
}

void NewsFeedListWindowPresenter::OnClick(const NewsPtr& item) {
  auto window = LoadWindow<NewsFeedItemWindow>(item->hasRewards() ? "NewsFeedItemWindowWithRewards" : "");
  window->onTakeRewards.Add(this, [this, window, id = item->id()] {
    _news.ClaimRewardsFromNews(id, {window.get(), &NewsFeedItemWindow::Close});
  });
  window->Init(*item);
  _news.RequestReadNews(item->id());
  window->Show();
}

}  // namespace news_gui
