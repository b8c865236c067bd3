#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/commands/payloads/social/MailEnums.h"
#include "game/data/Reward.h"
#include "libs/base/Event.h"

namespace mail {

// A mail that the player has received.
struct MailDataWrapper {
  uint32_t id = 0;
  bool is_l10n = false;  // whether `subject` and `text` are keys of localised texts
  std::string subject, text;
  std::vector<std::string> l10n_injections;
  MailStatus status = MailStatus::Unread;
  std::vector<Reward> rewards;
  double createdDate = 0;
  Event<MailStatus> onStatusChanged;

  bool HasReward() const { return !rewards.empty(); }
};
using MailPtr = std::shared_ptr<MailDataWrapper>;

// The player's mailbox. Each unread mail has a badge.
class IMailService {
 public:
  virtual ~IMailService() = default;
  virtual std::vector<MailPtr> GetMails() const = 0;  // the newest first
  virtual MailPtr GetMail(uint32_t id) const = 0;     // or null
  // Marks the mail as read, and claims its rewards. Does nothing if the mail is already read.
  virtual void ReadMail(uint32_t id) = 0;
};

}  // namespace mail
