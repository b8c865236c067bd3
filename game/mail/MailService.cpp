/*
 * Keeps the player's mailbox and takes a mail from its arrival until it is read. Commands fill
 * `_mails` through Store, which also sends the badge of an unread mail. ReadMail changes the
 * shared mail object, disposes of the badge, tells the server and hands over the rewards.
 */
#include "game/mail/MailService.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace mail {
namespace {

// Store and ReadMail share this name, as the pattern that disposes of a badge has to match the one
// that created it.
std::string BadgeOf(uint32_t id) { return NotificationHelper::GetNameForMailItem(std::to_string(id)); }

}  // namespace

void MailService::BindHandlers(Handlers& on) {
  on(&MailService::OnSyncMails);
  on(&MailService::OnNewMail);
}

// Makes new objects even for mails that were already known. A MailPtr taken earlier stays valid
// but has left the mailbox, and its listeners aren't carried over.
void MailService::OnSyncMails(const RKSyncMailCommand& command) {
  _mails.Clear();
  for (const auto& [id, data] : command.data) Store(id, data);
}

void MailService::OnNewMail(const RKNewMailCommand& command) {
  if (!command.data) return CustomLog::LogError("RKNewMailCommand parse error");
  uint32_t id = command.data->id;
  // Storing the mail again could turn a read mail back into an unread one, whose rewards could
  // then be claimed twice.
  if (_mails.Contains(id)) return CustomLog::LogError(Format("Mail {0} was received twice", id));
  Store(id, *command.data);
}

void MailService::Store(uint32_t id, const MailData& data) {
  _mails.Set(id, MailPtr(new MailDataWrapper{.id = id,
                                             .is_l10n = data.is_l10n,
                                             .subject = data.subject,
                                             .text = data.text,
                                             .l10n_injections = data.l10n_injections,
                                             .status = data.status,
                                             .rewards = data.rewards,
                                             .createdDate = data.created_at,
                                             .onStatusChanged = Event<MailStatus>()}));
  if (data.status == MailStatus::Unread)
    _dispatcher.DispatchCommand(NewNotificationCommand{
        .pattern = BadgeOf(id), .checkFunc = GameNotificationCheckFunc::Mails, .forceAddingToActive = true});
}

std::vector<MailPtr> MailService::GetMails() const {
  std::vector<MailPtr> mails;
  for (const auto& [id, mail] : _mails) mails.push_back(mail);
  // Stable, so mails with equal dates keep their order from `_mails`: 100, 300, 300 becomes 300,
  // 300, 100.
  std::ranges::stable_sort(mails, std::greater(), &MailDataWrapper::createdDate);
  return mails;
}

MailPtr MailService::GetMail(uint32_t id) const {
  const MailPtr* mail = _mails.Find(id);
  return mail ? *mail : nullptr;
}

void MailService::ReadMail(uint32_t id) {
  MailPtr mail = GetMail(id);
  if (!mail) return CustomLog::LogError(Format("ReadMail: unknown mail {0}", id));
  // Sets the new status and tests the old one before any listener runs. A listener that calls
  // ReadMail again returns here, so the rewards are handled once.
  if (std::exchange(mail->status, MailStatus::Read) == MailStatus::Read) return;
  mail->onStatusChanged.Raise(MailStatus::Read);
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = BadgeOf(id)});
  _server.SendCommandToServer(RKReadMailCommand{.message_id = id});
  _rewards.HandleReward(mail->rewards, {.handleContext = economy::RewardHandleContext::OverLimitByDefault});
}

}  // namespace mail
