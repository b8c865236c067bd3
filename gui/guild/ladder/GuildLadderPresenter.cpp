/*
 * Opens the window with the leaders, and from it the list of one ranking. ShowTopWindow first
 * shows tiles without names, then requests the data, which OnRefreshFinished fills in. Until then
 * ShowRating ignores taps.
 */
#include "gui/guild/ladder/GuildLadderPresenter.h"

namespace guild_gui {

void GuildLadderPresenter::ShowTopWindow() {
  _topWindow = LoadWindow<GuildLadderTopWindow>();
  _topWindow->SetData({});
  _topWindow->onRatingClick.Add(this, &GuildLadderPresenter::ShowRating);
  _topWindow->Show();
  _ladder.onRefreshFinished.Add(this, &GuildLadderPresenter::OnRefreshFinished);
  _ladder.RefreshLadder();
}

void GuildLadderPresenter::OnRefreshFinished() {
  _awaitRefresh = false;
  if (_topWindow) _topWindow->SetData(_ladder.GetTop());
}

void GuildLadderPresenter::ShowRating(GuildRatingType type) {
  if (_awaitRefresh) return;
  std::vector<GuildLadderListItem::Model> places;
  // The place is the number of rows added so far plus 1, so the first item gets place 1.
  for (LadderItemData& item : _ladder.GetRating(type))
    places.push_back({std::move(item), int32_t(places.size()) + 1});
  auto window = LoadWindow<GuildLadderListWindow>();
  window->Init(type);
  _rows.emplace().Init(window->carouselView);
  _rows->Show(std::move(places));
  window->Show();
}

}  // namespace guild_gui
