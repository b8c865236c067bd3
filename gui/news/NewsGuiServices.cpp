/*
 * Connects the news windows to the rest of the program: it lists their components and registers
 * the subscriber that opens the news list when an `OpenNewsCommand` arrives.
 */
#include "gui/news/NewsGuiServices.h"

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/Handlers.h"
#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "gui/news/NewsFeedListWindowPresenter.h"
#include "gui/news/NewsWindows.h"
#include "gui/news/OpenNewsCommand.h"

namespace news_gui {

class NewsOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on) { on(&NewsOpener::Open, CreateInstance); }

 private:
  // Each command gets a new presenter, so the news is fetched again whenever the list is opened.
  void Open(const OpenNewsCommand&) { NewPresenter<NewsFeedListWindowPresenter>()->Show(); }
};

void RegisterNewsGuiSubscribers(SubscriberList& list) { list.OnDemand<NewsOpener>(); }

void RegisterNewsGuiComponents(ComponentList& list) {
  list.Add<NewsHeadline, NewsFeedListWindow, NewsListItemView, NewsFeedItemWindow>();
}

}  // namespace news_gui
