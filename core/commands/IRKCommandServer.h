#pragma once

#include <string>

#include "core/commands/BackName.h"
#include "core/commands/RKTransaction.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace commands {

// Sends commands to the game's servers, the back ends. The commands wait in a queue until the next frame, and
// are then sent in the order in which they were added. Only the request for the server's time goes first.
// Before SetSessionId and after EndSession, commands are dropped.
class IRKCommandServer {
 public:
  virtual ~IRKCommandServer() = default;

  // Sends a request whose outcome the sender doesn't need to know.
  //
  //   _server.SendCommandToServer(RKPingCommand{.key = 7});
  template <CommandClass T>
  void SendCommandToServer(T command, BackName backId = BackName::Game) {
    Send(Pack(std::move(command)), backId);
  }
  // Sends a request that the server may refuse, or never answer. The sender says what happens in these cases:
  // - Purchases and claims go through economy::PendingPurchases, which gives the price back.
  // - If the client has already made the change, `onRollback` undoes it. If undoing is too complicated, use
  //   `.ifRefused = IfRefused::connectAnew`: the client reconnects and gets the player's whole state.
  // - If a refusal doesn't matter, use `.ifRefused = IfRefused::playOn`.
  // - If the client sends the request by itself after each connect, use
  //   `.ifRefused = IfRefused::connectAnewOnce`. With connectAnew, a server that always refuses the request
  //   would make the client reconnect again and again.
  //
  //   _server.SendTransactionToServer(RKRenameHeroCommand{.uid = uid, .name = name},
  //                                   {.onRollback = {this, &CharacterManager::TakeNameBack}});
  //
  // `.result` is the wire name of the message in which the server sends what was asked for, if there is one.
  // This message counts as an answer.
  //
  // If a request with an `onCommit` or a `.result` isn't answered within a minute, `onRollback` is called, as
  // if the server had refused. All other requests wait for their answer without a limit.
  template <CommandClass T>
  void SendTransactionToServer(T command, TransactionHandlers<T> handlers, BackName backId = BackName::Game) {
    std::shared_ptr<IRKCommand> packed = Pack(std::move(command));
    Send(packed, backId, std::make_unique<RKTransaction<T>>(packed, std::move(handlers)));
  }
  // For how many seconds the oldest unanswered request has been waiting; 0 if there is none. Requests that
  // weren't answered within a minute don't count.
  virtual double waitingTime() const = 0;
  // Raised after each message that was sent, with the message's wire name.
  Event<const std::string&> onSendingMessage;

  // Raised when a back end is available again. Features must then repeat the requests that they send to this
  // back end at the start of the game.
  Event<BackName> onBackOpened;
  // Whether this back end is available now. If it isn't, send only requests that the player has asked for,
  // because each request to a missing back end may show him a warning.
  virtual bool IsOpen(BackName back) const = 0;
  // Warns the player if this back end isn't available, unless he was warned in the last `pause` seconds.
  // Sending a command to this back end does the same. A window that waits for an answer should call
  // TellIfClosed repeatedly, for example in each frame.
  virtual void TellIfClosed(BackName back, double pause = 3) = 0;

  // GameConnection calls EndSession before each login, and SetSessionId when the login has succeeded.
  virtual void SetSessionId(uint32_t sessionId) = 0;
  virtual void EndSession() = 0;
  // Drops all requests that weren't sent or answered yet. Call it after each connect, because these requests
  // belong to the previous connection.
  virtual void ForgetWaiting() = 0;
  // Sets the ids of the back ends, which a login returns. The keys are the names in BackName.
  virtual void FillBackNames(const OrderedMap<std::string, std::string>& backIds) = 0;

  // Holds back all messages to and from the servers until Activate is called.
  virtual void Pause() = 0;
  virtual void Activate() = 0;

 protected:
  virtual void Send(std::shared_ptr<IRKCommand> command, BackName backId,
                    std::unique_ptr<RKBaseTransaction> transaction = nullptr) = 0;
};

}  // namespace commands
