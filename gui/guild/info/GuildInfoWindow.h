#pragma once

#include "gui/guild/GuildDialog.h"
#include "gui/guild/GuildTabs.h"

namespace guild {
class GuildDataWrapper;
}
namespace gui {
class ScrollRectCarouselView;
}

namespace guild_gui {

class GuildNameView;

ENUM(GuildInfoTab, int32_t, Info = 0, Members, Buildings, Buffs)

// The details of one guild, which may be the player's own.
class GuildInfoWindow final : public GuildDialog {
 public:
  // Why the player can't join the guild: it is private and hasn't invited him (`type`), his level is too low
  // (`level`), or the guild is full (`members`).
  struct Locks {
    bool type = false, level = false, members = false;
  };

  Event<> onJoinClick, onChangeSettingsClick;
  Event<const Ref<SceneObject>&> onBuildingsInfoClick;

  void Init(const GuildDataWrapper& guild, bool isMyClan, Locks locks);
  // If `time` is empty, the timer is hidden.
  void SetBuildingsFooter(const std::string& description, const std::string& time);

  AUTHORED(ScrollRectCarouselView, membersCarousel);
  AUTHORED(ScrollRectCarouselView, buildingsCarousel);

 private:
  void OnCreated() override;
  void SelectTab(GuildInfoTab tab);

  AUTHORED(GuildNameView, _guildName);
  AUTHORED(Text, _membersTitle);
  AUTHORED_LIST(SortButtonView, _tabButtons, 4);
  AUTHORED(SceneObject, _infoContent);
  AUTHORED(SceneObject, _publicBadge);
  AUTHORED(SceneObject, _privateBadge);
  AUTHORED(Text, _minLevel);
  AUTHORED(Text, _membersCount);
  AUTHORED(SceneObject, _buildingsFooter);
  AUTHORED(Text, _footerDescription);
  AUTHORED(Text, _footerTimer);
  AUTHORED(ButtonProxy, _buildingsInfoButton);
  AUTHORED(SceneObject, _bottomButtons);
  AUTHORED(ButtonProxy, _joinButton);
  AUTHORED(ButtonProxy, _changeSettingsButton);

  GuildTabs<GuildInfoTab> _tabs;
  bool _isMyClan = false;
};

}  // namespace guild_gui
