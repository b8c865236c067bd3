/*
 * Ties the interfaces for the guild, chat, mail and news to the classes that implement them, and
 * lists the same classes as subscribers to commands. Each of the seven classes appears in both
 * functions, so a new service that handles commands needs a line in each.
 */
#include "game/guild/GuildServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/chat/ChatManager.h"
#include "game/guild/GuildHelpManager.h"
#include "game/guild/GuildManager.h"
#include "game/guild/bounty/GuildBountyBoardManager.h"
#include "game/guild/ladder/GuildLadderManager.h"
#include "game/mail/MailService.h"
#include "game/news/NewsFeedManager.h"

namespace guild {

void GuildServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IGuildManager, GuildManager>();
  ioc.Register<IGuildHelpManager, GuildHelpManager>();
  ioc.Register<IGuildBountyBoardManager, GuildBountyBoardManager>();
  ioc.Register<IGuildLadderManager, GuildLadderManager>();
  ioc.Register<chat::IChatManager, chat::ChatManager>();
  ioc.Register<mail::IMailService, mail::MailService>();
  ioc.Register<news::INewsFeedManager, news::NewsFeedManager>();
}

void RegisterGuildSubscribers(commands::SubscriberList& list) {
  // OnDemand names only the class. AtStart names the interface too, and the pair must match the
  // one in RegisterServices.
  list.OnDemand<GuildManager>();
  list.AtStart<IGuildHelpManager, GuildHelpManager>();
  list.AtStart<IGuildBountyBoardManager, GuildBountyBoardManager>();
  list.OnDemand<GuildLadderManager>();
  list.OnDemand<chat::ChatManager>();
  list.AtStart<mail::IMailService, mail::MailService>();
  list.AtStart<news::INewsFeedManager, news::NewsFeedManager>();
}

}  // namespace guild
