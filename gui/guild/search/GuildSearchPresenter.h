#pragma once

#include "game/guild/IGuildManager.h"
#include "gui/core/Presenter.h"
#include "gui/guild/cells/GuildCells.h"
#include "gui/guild/search/GuildSearchWindow.h"
#include "gui/widgets/lists/Carousel.h"

namespace player {
class IUserInfoService;
}

namespace guild_gui {

// Lets the player search for guilds and players. The results come in pages.
class GuildSearchPresenter final : public Presenter {
 public:
  static constexpr int32_t PageSize = 20;  // a page with fewer results is the last one
  GuildSearchPresenter(IGuildManager& guild, player::IUserInfoService& users)
      : _guild(guild), _users(users) {}

  Event<> OnCreateClan, OnInviteListClan, OnCloseGuildSearch;
  Event<int64_t> OnShowGuildInfo;
  void ShowGuildSearch();
  void CloseGuildSearch();

 private:
  struct Query {
    std::string text;
    bool isGeo = false;
    int32_t page = 0;
  };
  template <class Item>
  struct Search {
    Query query;
    std::vector<Item> found;
    bool hasAnswer = false, hasMore = false;

    void Collect(const std::vector<Item>& page);
    // If there are more results, the last row is empty, and shown as a button that loads them.
    std::vector<Item> rows() const;
  };

  Query& query();
  bool& hasMore();
  void SearchByName(const std::string& text, bool isGeo);
  void SearchNextPage();
  void Ask();
  void GetGuildRecommendation(const IGuildManager::Guilds& guilds);
  void SearchGuildEnd(const IGuildManager::Guilds& guilds);
  void SearchUsersEnd(const OrderedMap<std::string, RKUserInfo>& users);
  void ReinitSearchOnJoinFail(int64_t guildId);
  void ShowTab();
  void ShowNewPage(SearchTab tab, AnyCarousel& list);

  IGuildManager& _guild;
  player::IUserInfoService& _users;

  Ref<GuildSearchWindow> _window;
  Carousel<GuildPtr, GuildViewItem> _guildRows;
  Carousel<FoundUser, UserInfoViewItem> _userRows;
  std::optional<IGuildManager::Guilds> _recommendations;
  Search<GuildPtr> _guildSearch;
  Search<FoundUser> _userSearch;
};

}  // namespace guild_gui
