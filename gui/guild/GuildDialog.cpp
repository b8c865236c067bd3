/*
 * Gives the guild's windows their shared rules for closing, and offers small helpers for hints,
 * ranks and profiles. ShowWith subscribes the window to the guild manager, whose events can then
 * close it. A class that overrides ShowWith must still call this one, or its window stays open
 * after such an event.
 */
#include "gui/guild/GuildDialog.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/guild/GuildHelper.h"
#include "game/guild/IGuildManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/profile/ProfilePresenter.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace guild_gui {

void GuildDialog::ShowWith(bool isModal) {
  // Without a guild manager the window still opens, but no guild event closes it.
  if (LazyInjection<guild::IGuildManager> guild; guild) {
    guild->onKickMember.Add(this, &GuildDialog::Close);
    guild->onChangeRank.Add(this, &GuildDialog::OnRankChanged);
  }
  GUIDialog::ShowWith(isModal);
}

void GuildDialog::OnRankChanged(int64_t, Rank) {
  // The event's arguments are ignored and the player's own rank is read afresh, so a change to
  // another member does no harm. A greater value is a lower rank: if 2 is needed, 3 closes the
  // window, while 2 and 1 keep it open.
  if (GuildHelper::GetMyRank() > neededRank()) Close();
}

void GuildDialog::ConfirmWith(const Ref<ButtonProxy>& button, const Event<>& event) {
  // The listener holds `event` by reference, so the event must live as long as the listener. It is
  // raised before the window closes, while the window's data is still there for the handlers.
  button->AddClickListener(this, [this, &event] {
    event.Raise();
    CloseAtOnce(this);
  });
}

void CloseAtOnce(const Ref<IGUIDialog>& window) {
  // The check for isClosing matters because a handler of the event may already have begun to close
  // the window.
  if (window && !window->isClosing()) window->CloseWith({.withAnimation = false});
}

void ShowHint(const Ref<SceneObject>& anchor, const std::string& text) {
  Tooltip::ShowTooltip(anchor, {TooltipTextData(text)});
}

void ShowRank(const Ref<Image>& icon, const Ref<Text>& name, Rank rank) {
  GUIConstants::LoadRankIcon(icon, rank);
  name->SetText(Localized(GuildHelper::GetLocalizationByRank(rank)));
}

void ShowProfile(int64_t userId, const std::vector<int64_t>& all) {
  NewPresenter<profile_gui::ProfilePresenter>()->ShowProfileScrollable(all, userId);
}

}  // namespace guild_gui
