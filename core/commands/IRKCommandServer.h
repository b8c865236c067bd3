#pragma once

#include <string>

#include "core/commands/BackName.h"
#include "core/commands/RKTransaction.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace commands {

// Sends commands to the game server. They wait in a queue until the next frame, and are sent in the order
// they were added; only the request for the server's time goes first. Without a session they are dropped.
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
  // Sends a request that the server may refuse, or never answer. The sender says what happens then:
  // - Purchases and claims go through economy::PendingPurchases, which gives the price back.
  // - If the client has already made the change, `onRollback` undoes it. Where that is too complicated, use
  //   `.ifRefused = IfRefused::connectAnew`: the client reconnects and gets the whole state.
  // - If a refusal doesn't matter, use `.ifRefused = IfRefused::playOn`.
  // - If the client sends the request by itself at each start, use `.ifRefused = IfRefused::connectAnewOnce`.
  //   Otherwise a server that always refuses would keep the player out of the game.
  //
  //   _server.SendTransactionToServer(RKRenameHeroCommand{.uid = uid, .name = name},
  //                                   {.onRollback = {this, &CharacterManager::TakeNameBack}});
  //
  // `.result` names the message that brings what was asked for, if there is one. It counts as an answer, too.
  //
  // The game goes on while a request is open. With an `onCommit` or a `.result`, the sender is waiting for
  // the answer. If there is none within a minute, `onRollback` is called, as if the server had refused. All
  // other requests stay open, and the server can still refuse them.
  template <CommandClass T>
  void SendTransactionToServer(T command, TransactionHandlers<T> handlers, BackName backId = BackName::Game) {
    std::shared_ptr<IRKCommand> packed = Pack(std::move(command));
    Send(packed, backId, std::make_unique<RKTransaction<T>>(packed, std::move(handlers)));
  }
  // How many seconds the oldest open transaction of the last minute has waited for its answer; 0: none.
  virtual double waitingTime() const = 0;
  // Raised with the wire name of each message after it was sent.
  Event<const std::string&> onSendingMessage;

  // Raised when a back end is available again. Requests that the game sends to it at the start must be
  // repeated.
  Event<BackName> onBackOpened;
  // Whether the back end is available now. The game can be played without most of them. While one is missing,
  // send it only what the player asks for.
  virtual bool IsOpen(BackName back) const = 0;
  // Shows the player a warning if the back end is missing, but not again within `pause` seconds. Sending does
  // this by itself; a window that waits for an answer should call it now and then.
  virtual void TellIfClosed(BackName back, double pause = 3) = 0;

  // Called by the start-up flow. A session begins with a login and ends when the next one begins. 0 means no
  // session.
  virtual void SetSessionId(uint32_t sessionId) = 0;
  virtual void EndSession() = 0;
  // Drops all waiting requests. Call it after a new connect: they were meant for the previous connection.
  virtual void ForgetWaiting() = 0;
  // The ids of the back ends by name, from the login.
  virtual void FillBackNames(const OrderedMap<std::string, std::string>& backIds) = 0;

  // Holds back all messages, in both directions, until Activate.
  virtual void Pause() = 0;
  virtual void Activate() = 0;

 protected:
  virtual void Send(std::shared_ptr<IRKCommand> command, BackName backId,
                    std::unique_ptr<RKBaseTransaction> transaction = nullptr) = 0;
};

}  // namespace commands
