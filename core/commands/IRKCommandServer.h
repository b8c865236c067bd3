#pragma once

#include <string>

#include "core/commands/BackName.h"
#include "core/commands/RKTransaction.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace commands {

// Sends commands to the game's servers, the back ends. The commands are sent in the next frame, in the order
// in which they were added; only the request for the server's time goes first. Without a session they are
// dropped.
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
  // `.result` is the wire name of the message that brings what was asked for, if any. It counts as an answer.
  //
  // If a request with an `onCommit` or a `.result` isn't answered within a minute, `onRollback` is called, as
  // if the server had refused. All other requests wait for their answer without a limit.
  template <CommandClass T>
  void SendTransactionToServer(T command, TransactionHandlers<T> handlers, BackName backId = BackName::Game) {
    std::shared_ptr<IRKCommand> packed = Pack(std::move(command));
    Send(packed, backId, std::make_unique<RKTransaction<T>>(packed, std::move(handlers)));
  }
  // For how many seconds the oldest unanswered request of the last minute has been waiting; 0: none.
  virtual double waitingTime() const = 0;
  // Raised after each message that was sent, with the message's wire name.
  Event<const std::string&> onSendingMessage;

  // Raised when a back end is available again. Features must then repeat the requests that they send to it at
  // the start of the game.
  Event<BackName> onBackOpened;
  // Whether this back end is available now. If it isn't, send only what the player asks for, because each
  // request may show him a warning.
  virtual bool IsOpen(BackName back) const = 0;
  // Warns the player if this back end isn't available, but only once in `pause` seconds. Sending a command
  // does the same. A window that waits for an answer should call this repeatedly.
  virtual void TellIfClosed(BackName back, double pause = 3) = 0;

  // GameConnection calls EndSession before each login, and SetSessionId when the login has succeeded.
  virtual void SetSessionId(uint32_t sessionId) = 0;
  virtual void EndSession() = 0;
  // Drops all requests that weren't sent or answered yet. Call it after each connect: they belong to the
  // previous one.
  virtual void ForgetWaiting() = 0;
  // Sets the back ends' ids from the login, by their names in BackName.
  virtual void FillBackNames(const OrderedMap<std::string, std::string>& backIds) = 0;

  // Holds back all messages to and from the servers until Activate.
  virtual void Pause() = 0;
  virtual void Activate() = 0;

 protected:
  virtual void Send(std::shared_ptr<IRKCommand> command, BackName backId,
                    std::unique_ptr<RKBaseTransaction> transaction = nullptr) = 0;
};

}  // namespace commands
