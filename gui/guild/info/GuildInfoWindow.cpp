/*
 * Shows a guild's details in tabs and passes button clicks on as events. OnCreated empties the
 * authored fields, since the window can be on screen before its guild has arrived. Init then fills
 * them, and may be called again whenever the guild changes. SelectTab decides which content is
 * visible, from the tab and from whether the guild is the player's own.
 */
#include "gui/guild/info/GuildInfoWindow.h"

#include "engine/ui/Text.h"
#include "game/guild/GuildHelper.h"
#include "gui/controls/SetShown.h"
#include "gui/guild/cells/GuildCells.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace guild_gui {

void GuildInfoWindow::OnCreated() {
  _joinButton->AddClickListener(this, onJoinClick);
  _changeSettingsButton->AddClickListener(this, onChangeSettingsClick);
  _buildingsInfoButton->AddClickListener(
      this, [this] { onBuildingsInfoClick.Raise(&_buildingsInfoButton->object()); });
  _guildName->Clear();
  for (const Ref<Text>& text : {_membersTitle, _membersCount, _minLevel}) text->SetText("");
  for (const Ref<ButtonProxy>& button : {_joinButton, _changeSettingsButton}) SetShown(button, false);
  for (const Ref<SceneObject>& badge : {_publicBadge, _privateBadge}) SetShown(badge, false);
  _tabs.Init(_tabButtons, "gui/window/guild_info/tab/", {this, &GuildInfoWindow::SelectTab});
  // SelectTab has no content to show for this tab.
  _tabs.button(GuildInfoTab::Buffs).SetLocked(true, ButtonLockReasons::feature_lock);
}

void GuildInfoWindow::Init(const GuildDataWrapper& guild, bool isMyClan, Locks locks) {
  _isMyClan = isMyClan;
  _guildName->Show(guild);
  for (const Ref<Text>& text : {_membersTitle, _membersCount}) text->SetText(MemberCountText(guild));
  _minLevel->SetText(std::to_string(guild.data().min_level));
  SetShown(_publicBadge, guild.guildType() == GuildType::public_);
  SetShown(_privateBadge, guild.guildType() == GuildType::private_);

  using enum ButtonLockReasons;
  SetShown(_joinButton, !isMyClan);
  // Each reason is set or cleared separately, so a repeated Init also removes a lock that no
  // longer applies.
  _joinButton->SetLock(guild_join_level_lock, locks.level);
  _joinButton->SetLock(guild_join_member_lock, locks.members);
  _joinButton->SetLock(guild_join_type_lock, locks.type);
  SetShown(_changeSettingsButton, isMyClan);
  _changeSettingsButton->SetLock(cannot_edit, isMyClan && !GuildHelper::canChangeSettings());
  // Applies the tab that is already selected once more, because `_isMyClan` may have changed and
  // the footer depends on it. The player stays on his tab.
  SelectTab(_tabs.selected());
}

void GuildInfoWindow::SelectTab(GuildInfoTab tab) {
  SetShown(_infoContent, tab == GuildInfoTab::Info);
  SetShown(membersCarousel, tab == GuildInfoTab::Members);
  SetShown(buildingsCarousel, tab == GuildInfoTab::Buildings);
  // The footer and the bottom buttons replace each other. On the buildings tab of another guild
  // the buttons stay, so the player can still join from there.
  bool hasFooter = _isMyClan && tab == GuildInfoTab::Buildings;
  SetShown(_buildingsFooter, hasFooter);
  SetShown(_bottomButtons, !hasFooter);
}

void GuildInfoWindow::SetBuildingsFooter(const std::string& description, const std::string& time) {
  _footerDescription->SetText(description);
  _footerTimer->SetText(time);
  SetShown(_footerTimer, !time.empty());
}

}  // namespace guild_gui
