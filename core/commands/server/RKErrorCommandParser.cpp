/*
 * Reads an error from a message's JSON, logs it with the user's id and dispatches a fatal or a
 * common error command. ParseFromMessage does all of this for an error that arrives by itself; for
 * a refused request, the transaction manager calls the steps separately.
 */
#include "core/commands/server/RKErrorCommandParser.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "core/network/RKMessage.h"
#include "core/statistics/IBrambleStatService.h"
#include "core/statistics/StatDefaultFields.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {
namespace {

// Without a statistics service the id is empty, and the error is still logged.
std::string UserId() {
  Ref<IBrambleStatService> statistics = TheGame::ioc().GetClass<IBrambleStatService>(true);
  return statistics ? statistics->defaultFields().uuid : "";
}

// Works for RKFatalErrorCommand and RKCommonErrorCommand, because both get these fields from
// IRKErrorCommand.
template <class ErrorCommand>
ErrorCommand TellingPlayer(const RKBaseErrorCommand& error) {
  ErrorCommand told;
  told.type = error.type.value_or("");
  told.message = error.error_msg;
  told.code = error.error_code;
  told.localizedMessageKey = error.local_key;
  return told;
}

}  // namespace

std::optional<RKBaseErrorCommand> RKErrorCommandParser::ParseErrorFromMessage(
    const network::RKMessage& source) {
  if (source.args.text.empty()) return std::nullopt;
  auto error = FromJson<RKBaseErrorCommand>(source.args.text);
  // The type decides: JSON without one isn't an error, even if it has a message.
  return error.type ? std::optional(std::move(error)) : std::nullopt;
}

void RKErrorCommandParser::DispatchError(const RKBaseErrorCommand& error) const {
  CustomLog::LogErrorWithRovlogs(
      Format("RECEIVING {0} ERROR:: {1} {2} uuid: {3}", error.type, error.error_msg, "\n", UserId()));
  if (error.fatal >= 1)
    _dispatcher.DispatchCommand(TellingPlayer<RKFatalErrorCommand>(error));
  else
    _dispatcher.DispatchCommand(TellingPlayer<RKCommonErrorCommand>(error));
}

std::shared_ptr<IRKCommand> RKErrorCommandParser::ParseFromMessage(const network::RKMessage& source) const {
  std::optional<RKBaseErrorCommand> error = ParseErrorFromMessage(source);
  if (!error) return nullptr;
  DispatchError(*error);
  // The arguments are read a second time, because RKBaseErrorCommand has no `payload`.
  if (error->type == RKGameTimerErrorCommand::ERROR_TYPE)
    return Pack(FromJson<RKGameTimerErrorCommand>(source.args.text));
  return Pack(std::move(*error));
}

}  // namespace commands
