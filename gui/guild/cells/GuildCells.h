#pragma once

#include <optional>

#include "game/guild/GuildDataWrapper.h"
#include "game/guild/GuildUserDataWrapper.h"
#include "gui/guild/GuildDialog.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {
class UserPortrait;
}

namespace guild_gui {

// Shows the flag of a guild's region in the Image on the same object.
class GuildInfoLabel final : public Component {
 public:
  void Init(const std::string& geo);
  void Clear();
};

// A guild's flag and name. In templates it is `guildName`.
class GuildNameView final : public Component {
 public:
  void Show(const GuildDataWrapper& guild);
  void Clear();

 private:
  AUTHORED(GuildInfoLabel, _flag);
  AUTHORED(Text, _caption);
};

// Tells a player who joins or founds a guild which guild he would leave. Hidden if he has no guild.
class LeftGuildNote final : public Component {
  void Created() override;
};

// A card in the results of a search. The last card may instead be a button for more results.
class SearchResultItem : public BaseScrollElement {
 public:
  Event<> onInfoClick, onShowMoreClick;

 protected:
  void OnCreated() override;
  bool ShowContent(bool hasContent);

 private:
  AUTHORED(SceneObject, _content);
  AUTHORED(ButtonProxy, _cardButton);
  OPTIONAL(ButtonProxy, _showMoreButton);
};

// A guild's card in lists, in invitations, and on the screen of the player's own guild.
class GuildViewItem final : public SearchResultItem {
 public:
  void SetModel(const GuildPtr& guild);

 private:
  AUTHORED(GuildNameView, _guildName);
  AUTHORED(Text, _members);
  AUTHORED(Text, _minLevel);
  AUTHORED(SceneObject, _publicMark);
  AUTHORED(SceneObject, _privateMark);
};

struct FoundUser {
  int64_t id = 0;
  std::optional<RKUserInfo> info;
  std::string searchPart;
};

class UserInfoViewItem final : public SearchResultItem {
 public:
  void SetModel(const FoundUser& user);

 private:
  AUTHORED(UserPortrait, _portrait);
  AUTHORED(Text, _nickname);
  AUTHORED(Text, _guild);
  AUTHORED(Text, _level);
};

class GuildMemberViewItem final : public BaseScrollElement {
 public:
  Event<> onShowMore;
  void SetModel(const GuildUserDataWrapper& member);

 private:
  void OnCreated() override;

  AUTHORED(Image, _background);
  SETTING(Ref<Sprite>, _otherSprite);
  SETTING(Ref<Sprite>, _selfSprite);
  AUTHORED(UserPortrait, _portrait);
  AUTHORED(Text, _nickname);
  AUTHORED(Text, _level);
  AUTHORED(Image, _rankIcon);
  AUTHORED(Text, _rankName);
  AUTHORED(ButtonProxy, _cardButton);
};

class GuildInviteViewItem final : public BaseScrollElement {
 public:
  Event<> onGuildInviteAccept, onGuildInviteDelete, onGuildGetInfo;
  void SetModel(const GuildPtr& guild);

 private:
  void OnCreated() override;

  AUTHORED(GuildViewItem, _card);
  AUTHORED(ButtonProxy, _acceptButton);
  AUTHORED(ButtonProxy, _deleteButton);
};

// Such as "5 / 8".
std::string MemberCountText(const GuildDataWrapper& guild);

}  // namespace guild_gui
