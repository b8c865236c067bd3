/*
 * Fills the rows of the mailbox and the window of an open mail from a mail's data. Both subscribe
 * to the mail's status, so a change of it updates what is on screen. Clicks on a row and on the
 * reward button leave through public events, for the presenter to handle.
 */
#include "gui/mail/MailWindows.h"

#include "engine/ui/Image.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace mail_gui {
namespace {

std::string SubjectOf(const MailDataWrapper& mail) {
  return mail.is_l10n ? Localized(mail.subject) : mail.subject;
}

// The placeholders in the text are filled with names of players and guilds. Tags in these names are escaped.
std::string BodyOf(const MailDataWrapper& mail) {
  if (!mail.is_l10n) return mail.text;
  std::vector<std::string> injections;
  for (const std::string& injection : mail.l10n_injections) injections.push_back(EscapeTags(injection));
  return TheLocalization()->LocalizedOrKeyWithSubKeys(mail.text, injections);
}

}  // namespace

void MailListItemView::OnCreated() { _button->AddClickListener(this, onClick); }

void MailListItemView::SetModel(const MailPtr& mail) {
  // A row holds one subscription, so assigning the new one drops the handle for the mail that it
  // showed before.
  _onStatus = mail->onStatusChanged.Add([this](MailStatus status) { ShowStatus(status); });
  _subject->SetText(SubjectOf(*mail));
  _rewardsRoot->Init(mail->rewards, mail->status != MailStatus::Unread);
  ShowStatus(mail->status);
}

void MailListItemView::ShowStatus(MailStatus status) {
  const bool isNew = status == MailStatus::Unread;
  SetShown(_notificationImage, isNew);
  _back->SetSprite(isNew ? _newBack : _clampedBack);
  _subject->SetColor(isNew ? _newTextColor : _clampedTextColor);
  _rewardsRoot->ChangeState(!isNew);
}

void MailContentWindow::OnCreated() {
  _backButton->AddClickListener(this, &MailContentWindow::Close);
  _rewardButton->AddClickListener(this, onDropReward);
}

void MailContentWindow::Init(const MailPtr& mail) {
  const bool isNew = mail->status == MailStatus::Unread;
  _subject->SetText(SubjectOf(*mail));
  _text->SetText(BodyOf(*mail));
  // With the reward group hidden, the text may take 836 units of height instead of 653.
  _text->object().Get<LayoutElement>()->SetPreferredHeight(mail->HasReward() ? RewardTextSize
                                                                             : NoRewardTextSize);
  SetShown(_rewardGroup, mail->HasReward());
  _rewardRoot->Init(mail->rewards, !isNew);
  // An unread mail with rewards shows the reward button in place of the back button.
  ShowButtons(isNew && mail->HasReward());
  // Any change of status is taken to mean that the mail has been read, so the new value isn't
  // looked at.
  mail->onStatusChanged.Add(this, [this](MailStatus) {
    _rewardRoot->ChangeState(true);
    ShowButtons(false);
  });
}

void MailContentWindow::ShowButtons(bool hasRewardToTake) {
  SetShown(_rewardButton, hasRewardToTake);
  SetShown(_backButton, !hasRewardToTake);
}

}  // namespace mail_gui
