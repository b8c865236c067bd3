#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/social/MailEnums.h"
#include "game/data/Reward.h"

// The player's mail. Mails with invalid data are logged and left out.
namespace payloads {

void RegisterMailPayloads(CommandList& list);

struct MailData {
  uint32_t id = 0;
  Json message;
  double created_at = 0;
  MailStatus status = MailStatus::Unread;
  std::vector<Reward> rewards;
  std::vector<std::string> l10n_injections;  // values for the placeholders in a translated text
  FIELDS(id, message, created_at, status, rewards, l10n_injections)

  // Copied from `message` after reading.
  std::string subject, text;
  bool is_l10n = false;  // whether `subject` and `text` are keys of translated texts
};
// The whole mailbox, by mail id. Unlike a SyncCommand, this command may arrive before the player's other
// data.
struct RKSyncMailCommand : Command<"xclient.sync.mail"> {
  OrderedMap<uint32_t, MailData> data;
  FIELDS(data)
};
struct RKNewMailCommand : Command<"xclient.mail.new"> {
  std::optional<MailData> data;
  FIELDS(data)
};
// Reading a mail also collects its rewards.
struct RKReadMailCommand : Command<"xserver.read_mail"> {
  uint32_t message_id = 0;
  FIELDS(message_id)
};

}  // namespace payloads
