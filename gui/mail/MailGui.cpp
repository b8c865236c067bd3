/*
 * Adds the components of the mail interface to the given list: the widgets first, then the windows
 * and the list item.
 */
#include "gui/mail/MailGui.h"

#include "engine/scene/ComponentList.h"
#include "gui/mail/MailWindows.h"

namespace mail_gui {

void ListMailGuiComponents(ComponentList& list) {
  list.Add<MailRewardContainer, MailRewardListView, MailRewardCounterView, ScrollingText>();
  list.Add<MailListWindow, MailListItemView, MailContentWindow>();
}

}  // namespace mail_gui
