/*
 * Declares the mailbox that is fed by commands and read through IMailService. The command handlers
 * are private and are reached through BindHandlers, while the window's side uses the three
 * overrides.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/social/MailPayloads.h"
#include "game/mail/IMailService.h"

namespace commands {
class IRKCommandServer;
}
namespace economy {
class IRewardTaskService;
}

namespace mail {

class MailService final : public IMailService, public BaseRKCommandSubscriber {
 public:
  // The three services are kept as references, so they must outlive this object.
  MailService(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
              economy::IRewardTaskService& rewards)
      : _dispatcher(dispatcher), _server(server), _rewards(rewards) {}
  static void BindHandlers(Handlers& on);

  std::vector<MailPtr> GetMails() const override;
  MailPtr GetMail(uint32_t id) const override;
  void ReadMail(uint32_t id) override;

 private:
  void OnSyncMails(const RKSyncMailCommand& command);
  void OnNewMail(const RKNewMailCommand& command);
  void Store(uint32_t id, const MailData& data);

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  economy::IRewardTaskService& _rewards;
  // Keyed by the mail's id. Store is the only writer of entries, so none of them is null.
  OrderedMap<uint32_t, MailPtr> _mails;
};

}  // namespace mail
