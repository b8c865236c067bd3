/*
 * Shows the mailbox as a list of rows, opens the mail behind a clicked row, and reports mails as
 * read to the mail service.
 */
#include "gui/mail/MailWindowPresenter.h"

namespace mail_gui {

void MailWindowPresenter::Show() {
  Ref<MailListWindow> window = LoadWindow<MailListWindow>();
  _rows.Init(window->carouselView);
  _rows.On(&MailListItemView::onClick, {this, &MailWindowPresenter::OnItemClick});
  _rows.Show(_mail.GetMails());
  window->Init(_rows.items().empty());
  window->Show();
}

void MailWindowPresenter::OnItemClick(const MailPtr& mail) {
  Ref<MailContentWindow> window = LoadWindow<MailContentWindow>();
  window->Init(mail);
  window->onDropReward.Add(this, [this, id = mail->id] { _mail.ReadMail(id); });
  window->Show();
  // The status check keeps a mail that is already read from being reported again.
  if (mail->status == MailStatus::Unread && !mail->HasReward()) _mail.ReadMail(mail->id);
}

}  // namespace mail_gui
