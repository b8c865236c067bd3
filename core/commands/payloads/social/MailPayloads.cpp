/*
 * Registers the mail commands and reads two of them with hand-written parsers, so that an
 * unreadable mail costs only that mail. Both parsers take the data node out of the arguments with
 * DataOf and hand mail nodes to TryParseMail. That function reads the listed fields first and then
 * fills subject, text and is_l10n from the mail's message.
 */
#include "core/commands/payloads/social/MailPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace payloads {
namespace {

std::string TextOf(const Json& value) { return value.isText() ? value.AsText() : value.ToText(); }

std::string RequiredText(const MailData& mail, std::string_view key) {
  const Json* value = mail.message.members().Find(key);
  if (!value) throw KeyNotFoundError(Format("The mail {0} has no \"{1}\"", mail.id, key));
  // A key with a null value counts as empty text, whereas a missing key throws above and so drops
  // the mail.
  return value->isNull() ? "" : TextOf(*value);
}

std::optional<MailData> TryParseMail(const Json& node) {
  try {
    auto mail = FromJson<MailData>(node);
    mail.subject = RequiredText(mail, "title");
    mail.text = RequiredText(mail, "message");
    mail.is_l10n = mail.message["is_l10n"] == Json(true);
    return mail;
  } catch (const Error& error) {
    CustomLog::LogException(error);
    return std::nullopt;
  }
}

Json DataOf(std::string_view commandName, std::string_view args) {
  // The copy is needed because the parsed document is a temporary that is gone after this
  // statement.
  if (!args.empty()) return Json(Json::Parse(args)["data"]);
  CustomLog::LogError(Format("{0} args == null", commandName));
  return {};
}

void ParseMailbox(RKSyncMailCommand& command, std::string_view args) {
  Json mails = DataOf(command.COMMAND_NAME, args);
  for (const auto& [key, node] : mails.members()) {
    // The key, not MailData::id, decides where the mail is stored. A key that isn't a number, such
    // as "abc", skips the mail before it is parsed.
    std::optional<uint32_t> id = ParseNumber<uint32_t>(key);
    std::optional<MailData> mail = id ? TryParseMail(node) : std::nullopt;
    if (!mail) continue;
    // The mail's `message` may contain another list `l10n_injections`. It replaces the mail's list.
    if (const Json::Array& injections = mail->message["l10n_injections"].items(); !injections.empty()) {
      mail->l10n_injections.clear();
      for (const Json& injection : injections) mail->l10n_injections.push_back(TextOf(injection));
    }
    command.data.Set(*id, std::move(*mail));
  }
}

void ParseNewMail(RKNewMailCommand& command, std::string_view args) {
  // The command's data stays none if the node is null or the mail can't be read.
  if (Json node = DataOf(command.COMMAND_NAME, args); !node.isNull()) command.data = TryParseMail(node);
}

}  // namespace

void RegisterMailPayloads(CommandList& list) {
  list.AddWithParser<RKSyncMailCommand>(ParseMailbox);
  list.AddWithParser<RKNewMailCommand>(ParseNewMail);
  list.Add<RKReadMailCommand>();
}

}  // namespace payloads
