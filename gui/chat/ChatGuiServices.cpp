/*
 * Adds the component types of the chat, its sender windows and the guild log to the caller's list,
 * and keeps no state of its own.
 */
#include "gui/chat/ChatGuiServices.h"

#include "engine/scene/ComponentList.h"
#include "gui/chat/ChatWindow.h"
#include "gui/chat/GuildLogViewItem.h"
#include "gui/chat/SenderWindows.h"

namespace chat_gui {

void RegisterChatGuiComponents(ComponentList& list) {
  list.Add<ChatWindow, ChatShadowWidget, ChatViewItem, ChatPlayerWindow, ChatBanWindow>();
  list.Add<GuildLogViewItem, EasyPatternGuildLog, EasyMultiLinePatternGuildLog, IconPatternGuildLog>();
  list.Add<RankPatternGuildLog, KickPatternGuildLog>();
}

}  // namespace chat_gui
