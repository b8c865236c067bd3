#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/social/MailEnums.h"
#include "game/data/Reward.h"

// The player's mail. One that can't be read is logged and left out.
namespace payloads {

void RegisterMailPayloads(CommandList& list);

struct MailData {
  uint32_t id = 0;
  Json message;
  double created_at = 0;
  MailStatus status = MailStatus::Unread;
  std::vector<Reward> rewards;
  std::vector<std::string> l10n_injections;  // for the gaps of a translated text
  FIELDS(id, message, created_at, status, rewards, l10n_injections)

  // What `message` holds.
  std::string subject, text;
  bool is_l10n = false;  // the two are keys of texts
};
// The whole mailbox by id. It isn't held back with the first sync, so it may arrive before the player's own
// data.
struct RKSyncMailCommand : Command<"xclient.sync.mail"> {
  OrderedMap<uint32_t, MailData> data;
  FIELDS(data)
};
struct RKNewMailCommand : Command<"xclient.mail.new"> {
  std::optional<MailData> data;
  FIELDS(data)
};
// Reading a mail takes its rewards.
struct RKReadMailCommand : Command<"xserver.read_mail"> {
  uint32_t message_id = 0;
  FIELDS(message_id)
};

}  // namespace payloads
