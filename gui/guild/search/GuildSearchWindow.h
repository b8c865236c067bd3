#pragma once

#include <array>
#include <optional>

#include "gui/controls/input/InputFieldValidator.h"
#include "gui/guild/GuildDialog.h"
#include "gui/guild/GuildTabs.h"

namespace gui {
class ScrollRectCarouselView;
}

namespace guild_gui {

ENUM(SearchTab, int32_t, Recommendation = 0, GuildSearch, UserSearch)

// Recommends guilds, and searches for guilds or players by name. A switch limits a search to the player's
// region. Each tab keeps its own search text and switch.
class GuildSearchWindow final : public GuildDialog {
 public:
  Event<> onSelectTab, onCreateClanClick, onInviteListClick;
  Event<const std::string&, bool /*isGeo*/> onSearch;  // searches guilds or players, depending on the tab

  SearchTab tab() const { return _tabs.selected(); }
  // Shows the tab's list, with a text if the list is empty. `hasAnswer`: the server has answered.
  void ShowResults(bool hasAnswer, bool isEmpty);

  AUTHORED(ScrollRectCarouselView, guildsCarousel);
  AUTHORED(ScrollRectCarouselView, usersCarousel);

 private:
  struct Query {
    std::string text;
    bool isGeo = false;
  };

  void OnCreated() override;
  void OnSelectTab(SearchTab tab);
  void SendSearch();
  void ChangeGeo();
  void ShowGeo();
  Query& query() { return _queries[size_t(tab())]; }

  AUTHORED_LIST(SortButtonView, _tabButtons, 3);
  AUTHORED(SceneObject, _searchGroup);
  AUTHORED(InputField, _searchField);
  AUTHORED(Text, _placeholder);
  AUTHORED(Text, _geoText);
  AUTHORED_LIST(ButtonProxy, _geoButtons, 2);
  AUTHORED(SceneObject, _emptyResult);
  AUTHORED(SceneObject, _searchInfo);
  AUTHORED(SceneObject, _bottomGroup);
  AUTHORED(ButtonProxy, _createButton);
  AUTHORED(ButtonProxy, _inviteListButton);

  GuildTabs<SearchTab> _tabs;
  std::optional<InputFieldValidator> _validator;
  std::array<Query, 3> _queries;
};

}  // namespace guild_gui
