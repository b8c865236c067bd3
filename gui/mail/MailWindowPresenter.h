#pragma once

#include "gui/core/Presenter.h"
#include "gui/mail/MailWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace mail_gui {

// Lists the mails that there were when the box was opened. A mail without rewards counts as read when it is
// opened, any other when its rewards are taken.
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
