/*
 * Connects the mail interface to the rest of the program. One function adds its components to a
 * list; the other registers MailOpener, which shows the mail window when an OpenMailCommand
 * arrives.
 */
#include "gui/mail/MailGuiServices.h"

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/Handlers.h"
#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "gui/mail/MailWindowPresenter.h"
#include "gui/mail/MailWindows.h"
#include "gui/mail/OpenMailCommand.h"

namespace mail_gui {

class MailOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on) { on(&MailOpener::Open, CreateInstance); }

 private:
  // MailOpener keeps no presenter of its own; it asks for a new one at each command.
  void Open(const OpenMailCommand&) { NewPresenter<MailWindowPresenter>()->Show(); }
};

void RegisterMailGuiSubscribers(SubscriberList& list) { list.OnDemand<MailOpener>(); }

void RegisterMailGuiComponents(ComponentList& list) {
  list.Add<MailRewardContainer, MailRewardListView, MailRewardCounterView, ScrollingText>();
  list.Add<MailListWindow, MailListItemView, MailContentWindow>();
}

}  // namespace mail_gui
