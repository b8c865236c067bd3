#pragma once

#include "gui/guild/cells/GuildCells.h"

namespace guild_gui {

// A rank that the guild's leader can choose for a member.
class GuildMemberInfoWidget final : public Component {
 public:
  Event<> onChangeRank;
  SETTING(Rank, currentRank, Rank::member);
  void Init(bool isSelect, bool isLocked);

 private:
  void Created() override { _chooseButton->AddClickListener(this, onChangeRank); }

  AUTHORED(Image, _background);
  SETTING(Ref<Sprite>, _selectedSprite);
  SETTING(Ref<Sprite>, _otherSprite);
  SETTING(Ref<Sprite>, _lockedSprite);
  AUTHORED(ButtonProxy, _chooseButton);
  AUTHORED(SceneObject, _tick);
};

// The guild's leader gives a member another rank, or removes him.
class GuildMemberManagementWindow final : public GuildDialog {
 public:
  Event<> onInfo, onKick;
  Event<Rank> onChangeRank;
  void Init(Rank selectRank, int32_t officerCount, int32_t maxOfficerCount);

 private:
  void OnCreated() override;
  Rank neededRank() const override { return Rank::leader; }
  void OnSelectRank(Rank rank);
  void ShowSelection();

  AUTHORED_LIST(GuildMemberInfoWidget, _ranks, 3);
  AUTHORED(Text, _officerCounter);
  AUTHORED(ButtonProxy, _infoButton);
  AUTHORED(ButtonProxy, _kickButton);
  AUTHORED(ButtonProxy, _assignButton);

  Rank _currentRank = Rank::member, _selectedRank = Rank::member;
  bool _isOfficerLimit = false;
};

// Explains what each rank may do. All texts are in the template.
class GuildMemberInfoWindow final : public GuildDialog {};

class GuildChangeRankWindow final : public GuildDialog {
 public:
  Event<> onAccept;
  void Init(const std::string& name, Rank from, Rank to);

 private:
  void OnCreated() override;
  Rank neededRank() const override { return Rank::leader; }

  AUTHORED(Text, _memberName);
  AUTHORED(Image, _oldRankIcon);
  AUTHORED(Text, _oldRankName);
  AUTHORED(Image, _newRankIcon);
  AUTHORED(Text, _newRankName);
  AUTHORED(Text, _description);
  AUTHORED(ButtonProxy, _acceptButton);
  AUTHORED(ButtonProxy, _cancelButton);
};

class GuildKickMemberWindow final : public GuildDialog {
 public:
  Event<> onKick;
  void Init(const GuildUserDataWrapper& member) {
    _neededRank = member.rank == Rank::member ? Rank::officer : Rank::leader;
    _memberCard->SetModel(member);
  }

 private:
  void OnCreated() override { ConfirmWith(_kickButton, onKick); }
  Rank neededRank() const override { return _neededRank; }

  AUTHORED(GuildMemberViewItem, _memberCard);
  AUTHORED(ButtonProxy, _kickButton);
  Rank _neededRank = Rank::leader;
};

// Shows the guild of another player, with a button that invites him into the player's own guild.
class UserShotGuildInfoWindow final : public GuildDialog {
 public:
  Event<> onGetClanInfo, onInviteUserOnClan;
  void Init(const std::string& user_name);
  // `data` is the other player's guild, or null. `existInvite`: the player's own guild has already invited
  // him. `isVacant`: the player's own guild isn't full.
  void SetClanData(const GuildPtr& data, bool existInvite, bool isVacant);

 private:
  void OnCreated() override;
  Rank neededRank() const override { return Rank::officer; }

  AUTHORED(Text, _userName);
  AUTHORED(Text, _description);
  AUTHORED(GuildNameView, _guildName);
  AUTHORED(ButtonProxy, _clanInfoButton);
  AUTHORED(ButtonProxy, _inviteButton);
};

}  // namespace guild_gui
