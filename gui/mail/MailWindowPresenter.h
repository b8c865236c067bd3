#pragma once

#include "gui/core/Presenter.h"
#include "gui/mail/MailWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace mail_gui {

// Shows the mails as they were when the box was opened. A mail counts as read when it is opened, or when its
// rewards are taken.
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
