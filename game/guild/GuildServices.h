#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace guild {

// Registers the services for the guild, the chat, mail and news.
class GuildServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterGuildSubscribers(commands::SubscriberList& list);

}  // namespace guild
