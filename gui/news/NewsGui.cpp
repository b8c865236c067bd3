/*
 * Adds the components of the news windows to the list that the caller passes in.
 */
#include "gui/news/NewsGui.h"

#include "engine/scene/ComponentList.h"
#include "gui/news/NewsWindows.h"

namespace news_gui {

void ListNewsGuiComponents(ComponentList& list) {
  list.Add<NewsHeadline, NewsFeedListWindow, NewsListItemView, NewsFeedItemWindow>();
}

}  // namespace news_gui
