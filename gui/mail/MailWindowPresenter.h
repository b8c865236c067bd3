#pragma once

#include "gui/core/Presenter.h"
#include "gui/mail/MailWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace mail_gui {

// Lists the mails that the player had when the mailbox was opened. A mail with rewards counts as read once
// the player has taken them. A mail without rewards counts as read once it has been opened.
class MailWindowPresenter final : public Presenter {
 public:
  explicit MailWindowPresenter(IMailService& mail) : _mail(mail) {}
  void Show();

 private:
  void OnItemClick(const MailPtr& mail);

  IMailService& _mail;
  Carousel<MailPtr, MailListItemView> _rows;
};

}  // namespace mail_gui
