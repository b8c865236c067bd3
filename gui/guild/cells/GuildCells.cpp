/*
 * Fills the cards and labels used in lists of guilds, players, members and invitations. Each
 * SetModel copies one model into the card's widgets, while OnCreated ties the buttons to events
 * that the owner of the list can subscribe to. Search cards first pass through ShowContent, which
 * decides between a result and the button for more results. An invitation wraps a whole guild card
 * and passes its tap on.
 */
#include "gui/guild/cells/GuildCells.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/guild/IGuildManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/avatars/UserPortrait.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Text.h"

namespace guild_gui {
namespace {

// Highlights `searchPart` in a name that the server has found. Nothing is highlighted if the name doesn't
// contain `searchPart`.
std::string Highlighted(const std::string& name, const std::string& searchPart) {
  // An empty search part skips the highlighting, and an empty result means there was no match. In
  // both cases the name is shown through EscapeTags, so that markup in it isn't applied.
  std::string lit = searchPart.empty() ? "" : GUIUtils::HighlightText(name, searchPart, "#98938C", "#FFF9EE");
  return lit.empty() ? EscapeTags(name) : lit;
}

}  // namespace

std::string MemberCountText(const GuildDataWrapper& guild) {
  return Format("{0} / {1}", guild.memberCount(), guild.data().members_max_count);
}

void GuildInfoLabel::Init(const std::string& geo) {
  // Clear disables the image, so it has to be enabled again here.
  object().Get<Image>()->SetEnabled(true);
  GUIConstants::LoadFlagIcon(object().Get<Image>(), geo);
}

void GuildInfoLabel::Clear() { object().Get<Image>()->SetEnabled(false); }

void GuildNameView::Show(const GuildDataWrapper& guild) {
  _flag->Init(guild.geo_code);
  _caption->SetText(Highlighted(guild.data().name, guild.searchPart));
}

void GuildNameView::Clear() {
  _flag->Clear();
  _caption->SetText("");
}

void LeftGuildNote::Created() {
  // The guild is read once, when the note is created, so a later change of guild doesn't alter the
  // text.
  const GuildPtr own = LazyInjection<IGuildManager>()->userGuild();
  object().SetActive(own != nullptr);
  if (own) object().Get<Text>()->SetText(Localized("gui/window/guild_join/leaves", own->data().name));
}

// ---- results of a search

void SearchResultItem::OnCreated() {
  _cardButton->AddClickListener(this, onInfoClick);
  // The button is optional, and templates without it leave the pointer null.
  if (_showMoreButton) _showMoreButton->AddClickListener(this, onShowMoreClick);
}

// Returns its argument, so that a SetModel can stop before it reads a model that isn't there.
bool SearchResultItem::ShowContent(bool hasContent) {
  SetShown(_content, hasContent);
  SetShown(_showMoreButton, !hasContent);
  return hasContent;
}

void GuildViewItem::SetModel(const GuildPtr& guild) {
  if (!ShowContent(guild != nullptr)) return;
  _guildName->Show(*guild);
  _members->SetText(MemberCountText(*guild));
  _minLevel->SetText(std::to_string(guild->data().min_level));
  // Neither mark appears unless the guild's flag asks for it, so the caller must set the flag
  // before SetModel.
  SetShown(_publicMark, guild->isShowPrivateLabel && guild->guildType() == GuildType::public_);
  SetShown(_privateMark, guild->isShowPrivateLabel && guild->guildType() == GuildType::private_);
}

void UserInfoViewItem::SetModel(const FoundUser& user) {
  if (!ShowContent(user.info.has_value())) return;
  _portrait->Show(user.id, user.info->avatar_ref);
  _nickname->SetText(Highlighted(user.info->nickname, user.searchPart));
  _level->SetText(std::to_string(user.info->level));
  _guild->SetText(user.info->guild_name);
  SetShown(_guild, !user.info->guild_name.empty());
}

// ---- members and invitations

void GuildMemberViewItem::OnCreated() { _cardButton->AddClickListener(this, onShowMore); }

// The user info may be missing while id and rank are known. The texts are then blanked, so that a
// reused card doesn't show the previous member's.
void GuildMemberViewItem::SetModel(const GuildUserDataWrapper& member) {
  const std::optional<RKUserInfo>& info = member.userInfo;
  _background->SetSprite(member.isMyProfile ? _selfSprite : _otherSprite);
  ShowRank(_rankIcon, _rankName, member.rank);
  _portrait->Show(member.id, info ? info->avatar_ref : "");
  _nickname->SetText(info ? info->nickname : "");
  _level->SetText(info ? std::to_string(info->level) : "");
}

void GuildInviteViewItem::OnCreated() {
  _acceptButton->AddClickListener(this, onGuildInviteAccept);
  _deleteButton->AddClickListener(this, onGuildInviteDelete);
  _card->onInfoClick.Add(this, [this] { onGuildGetInfo.Raise(); });
}

void GuildInviteViewItem::SetModel(const GuildPtr& guild) {
  // The flag is set on the guild object itself, so it stays set for other cards that show the same
  // object.
  guild->isShowPrivateLabel = true;
  _card->SetModel(guild);
}

}  // namespace guild_gui
