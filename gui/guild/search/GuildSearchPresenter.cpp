/*
 * Keeps one search for guilds, one for users and a list of recommendations, and shows whichever
 * belongs to the window's tab. A new text starts at page 0, the last row asks for the next page,
 * and Collect adds each answer to the rows found so far. Answers are stored even when another tab
 * is open, and appear once ShowTab runs for theirs. query() and hasMore() read the tab from the
 * window, so they may be called only after it has been loaded.
 */
#include "gui/guild/search/GuildSearchPresenter.h"

#include "game/player/IUserInfoService.h"

namespace guild_gui {

template <class Item>
void GuildSearchPresenter::Search<Item>::Collect(const std::vector<Item>& page) {
  if (query.text.empty()) return;  // the player has cleared the search field meanwhile
  // Page 0 belongs to a new text, so its answer replaces the old rows; later pages are appended.
  if (query.page == 0) found.clear();
  found.insert(found.end(), page.begin(), page.end());
  hasAnswer = true;
  // A full page of 20 suggests that more follow, while 7 results end the list. If the last page
  // has exactly 20, the next answer is simply empty.
  hasMore = std::ssize(page) >= PageSize;
}

template <class Item>
std::vector<Item> GuildSearchPresenter::Search<Item>::rows() const {
  // The extra row goes into a copy. In `found` it would end up between this page and the next.
  std::vector<Item> all = found;
  if (hasMore) all.emplace_back();
  return all;
}

void GuildSearchPresenter::ShowGuildSearch() {
  _window = LoadWindow<GuildSearchWindow>();
  _guildRows.Init(_window->guildsCarousel);
  _guildRows.On(&SearchResultItem::onInfoClick,
                {this, [this](const GuildPtr& guild) { OnShowGuildInfo.Raise(guild->data().id); }});
  _guildRows.On(&SearchResultItem::onShowMoreClick, {this, [this](const GuildPtr&) { SearchNextPage(); }});
  _userRows.Init(_window->usersCarousel);
  _userRows.On(&SearchResultItem::onInfoClick, [](const FoundUser& user) { ShowProfile(user.id); });
  _userRows.On(&SearchResultItem::onShowMoreClick, {this, [this](const FoundUser&) { SearchNextPage(); }});

  _window->onSelectTab.Add(this, &GuildSearchPresenter::ShowTab);
  _window->onSearch.Add(this, &GuildSearchPresenter::SearchByName);
  _window->onCreateClanClick.Add(this, [this] { OnCreateClan.Raise(); });
  _window->onInviteListClick.Add(this, [this] { OnInviteListClan.Raise(); });
  _window->onClosing.Add(this, [this] { OnCloseGuildSearch.Raise(); });
  _guild.onGetRecommendation.Add(this, &GuildSearchPresenter::GetGuildRecommendation);
  _guild.onGetSearchGuilds.Add(this, &GuildSearchPresenter::SearchGuildEnd);
  _guild.onJoinGuildFailed.Add(this, &GuildSearchPresenter::ReinitSearchOnJoinFail);
  _users.onGetUsersByName.AddListener(this, &GuildSearchPresenter::SearchUsersEnd);
  // Draws the tab before any answer has come, so the window opens in its waiting state.
  ShowTab();
  _window->Show();
  // Asked last, when the handler for the answer is already subscribed.
  _guild.GetRecommendation();
}

void GuildSearchPresenter::CloseGuildSearch() { CloseAtOnce(_window); }

// ---- requests to the server

GuildSearchPresenter::Query& GuildSearchPresenter::query() {
  return _window->tab() == SearchTab::UserSearch ? _userSearch.query : _guildSearch.query;
}

bool& GuildSearchPresenter::hasMore() {
  return _window->tab() == SearchTab::UserSearch ? _userSearch.hasMore : _guildSearch.hasMore;
}

void GuildSearchPresenter::SearchByName(const std::string& text, bool isGeo) {
  // The page isn't named here, so it falls back to 0.
  query() = {text, isGeo};
  // The old results stay until the server answers, but their button for more must do nothing.
  hasMore() = false;
  if (!text.empty()) return Ask();
  if (_window->tab() == SearchTab::UserSearch)
    _userSearch = {};
  else
    _guildSearch = {};
  ShowTab();
}

// Sends only one request for each page, even if the player taps again before the answer.
void GuildSearchPresenter::SearchNextPage() {
  if (!std::exchange(hasMore(), false)) return;
  // The page is raised before asking, so that Collect sees a number above 0 and keeps the earlier
  // rows.
  ++query().page;
  Ask();
}

void GuildSearchPresenter::Ask() {
  const auto& [text, isGeo, page] = query();
  if (_window->tab() == SearchTab::UserSearch) return _users.GetUserByName(text, isGeo, page);
  _guild.GetGuildByName(text, isGeo, page);
}

// ---- the server's answers

void GuildSearchPresenter::GetGuildRecommendation(const IGuildManager::Guilds& guilds) {
  _recommendations = guilds;
  if (_window && _window->tab() == SearchTab::Recommendation) ShowTab();
}

void GuildSearchPresenter::SearchGuildEnd(const IGuildManager::Guilds& guilds) {
  for (const GuildPtr& guild : guilds) guild->searchPart = _guildSearch.query.text;
  _guildSearch.Collect(guilds);
  ShowNewPage(SearchTab::GuildSearch, _guildRows);
}

void GuildSearchPresenter::SearchUsersEnd(const OrderedMap<std::string, RKUserInfo>& users) {
  std::vector<FoundUser> page;
  // An id that isn't a number becomes 0 and its row stays. Dropping it would leave a full page
  // with 19 rows, which Collect would take for the last one.
  for (const auto& [id, info] : users)
    page.push_back({ParseNumber<int64_t>(id).value_or(0), info, _userSearch.query.text});
  _userSearch.Collect(page);
  ShowNewPage(SearchTab::UserSearch, _userRows);
}

void GuildSearchPresenter::ReinitSearchOnJoinFail(int64_t guildId) {
  // Takes the guild that couldn't be joined out of the search results; the recommendations stay as
  // they are.
  std::erase_if(_guildSearch.found, [&](const GuildPtr& guild) { return guild->data().id == guildId; });
  if (_window && _window->tab() == SearchTab::GuildSearch) ShowTab();
}

// Scrolls to the new page. The last few rows of the previous page stay visible.
void GuildSearchPresenter::ShowNewPage(SearchTab tab, AnyCarousel& list) {
  if (!_window || _window->tab() != tab) return;
  ShowTab();
  // Page 1 scrolls to row 1 * 20 - 4 = 16, so rows 16 to 19 of the old page stand before the first
  // new one, row 20. Page 0 starts a new list and needs no scrolling.
  if (query().page > 0) list.ScrollTo(query().page * PageSize - 4);
}

void GuildSearchPresenter::ShowTab() {
  auto show = [&](auto& list, bool hasAnswer, auto rows) {
    // Both facts are passed, because an empty list before the answer means something else than an
    // empty result.
    _window->ShowResults(hasAnswer, rows.empty());
    list.Show(std::move(rows), _window->tab(), query().text, query().isGeo);
  };
  switch (_window->tab()) {
    case SearchTab::Recommendation:
      // The optional tells an answer without guilds from no answer yet; until one comes, an empty
      // list is shown.
      return show(_guildRows, _recommendations.has_value(),
                  _recommendations.value_or(IGuildManager::Guilds()));
    case SearchTab::GuildSearch:
      return show(_guildRows, _guildSearch.hasAnswer, _guildSearch.rows());
    case SearchTab::UserSearch:
      return show(_userRows, _userSearch.hasAnswer, _userSearch.rows());
  }
}

}  // namespace guild_gui
