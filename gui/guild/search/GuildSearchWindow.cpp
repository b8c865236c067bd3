/*
 * Keeps the search controls in step with the selected tab and turns finished edits into onSearch
 * events. query() picks the stored search by tab(), so SendSearch and ChangeGeo write to the
 * current tab's entry, and OnSelectTab puts that entry back into the controls.
 */
#include "gui/guild/search/GuildSearchWindow.h"

#include "engine/ui/Text.h"
#include "engine/ui/controls/InputField.h"
#include "gui/controls/SetShown.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace guild_gui {

void GuildSearchWindow::OnCreated() {
  _validator.emplace(_searchField, SearchValidator);
  _validator->SetEndEditListener({this, [this](const std::string&) { SendSearch(); }});
  _createButton->AddClickListener(this, onCreateClanClick);
  _inviteListButton->AddClickListener(this, onInviteListClick);
  for (const Ref<ButtonProxy>& button : _geoButtons)
    button->AddClickListener(this, &GuildSearchWindow::ChangeGeo);
  // Comes last because OnSelectTab dereferences _validator, which has to exist before a tab can be
  // selected.
  _tabs.Init(_tabButtons, "gui/window/guild_search/tab/", {this, &GuildSearchWindow::OnSelectTab});
}

void GuildSearchWindow::OnSelectTab(SearchTab tab) {
  SetShown(_searchGroup, tab != SearchTab::Recommendation);
  SetShown(_bottomGroup, tab == SearchTab::Recommendation);
  _placeholder->SetText(Localized(tab == SearchTab::GuildSearch ? "gui/window/guild_search/enter_guild_name"
                                                                : "gui/window/guild_search/enter_user_name"));
  // Relies on tab() already returning the new tab. The text restored is the one SendSearch last
  // stored for it.
  _validator->SetText(query().text);
  ShowGeo();
  onSelectTab.Raise();
}

void GuildSearchWindow::SendSearch() {
  if (tab() == SearchTab::Recommendation) return;
  query().text = _validator->GetText();
  // Passes a copy, so a listener that changes the stored query doesn't alter the string that later
  // listeners get.
  onSearch.Raise(std::string(query().text), query().isGeo);
}

// Both geo buttons lead here, so either one flips the switch.
void GuildSearchWindow::ChangeGeo() {
  query().isGeo = !query().isGeo;
  ShowGeo();
  SendSearch();
}

void GuildSearchWindow::ShowGeo() {
  _geoText->SetText(Localized(query().isGeo ? "gui/window/guild_search/search_near"
                                            : "gui/window/guild_search/search_all"));
}

void GuildSearchWindow::ShowResults(bool hasAnswer, bool isEmpty) {
  SetShown(guildsCarousel, tab() != SearchTab::UserSearch);
  SetShown(usersCarousel, tab() == SearchTab::UserSearch);
  // Before the answer comes, isEmpty has no effect: a search tab shows _searchInfo instead.
  SetShown(_emptyResult, hasAnswer && isEmpty);
  SetShown(_searchInfo, !hasAnswer && tab() != SearchTab::Recommendation);
}

}  // namespace guild_gui
