#pragma once

#include <string>

#include "core/commands/BackName.h"
#include "core/commands/RKTransaction.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace commands {

// The way to the game server. Requests wait in one queue, which leaves with the next frame, and go in the
// order they were sent. Outside a session they are dropped.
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
  // - Whatever is paid for or claimed goes through economy::PendingPurchases, which gives the price back.
  // - A change that the client has made by itself is undone by `onRollback`. Where too much hangs on it, the
  //   player connects anew, and the whole state comes: `.ifRefused = IfRefused::connectAnew`.
  // - After a mere note or question the player plays on: `.ifRefused = IfRefused::playOn`.
  // - A request that the client sends by itself at each start must not keep the player out for ever:
  //   `.ifRefused = IfRefused::connectAnewOnce`.
  //
  //   _server.SendTransactionToServer(RKRenameHeroCommand{.uid = uid, .name = name},
  //                                   {.onRollback = {this, &CharacterManager::TakeNameBack}});
  //
  // A missing answer never stops the player. After a minute a sender who waits for it gets his `onRollback`,
  // as if refused; a change that the client has made by itself stands, unless the server refuses it later. If
  // what was asked for comes in a message of its own, name that in `.result`: it counts as the answer, too.
  template <CommandClass T>
  void SendTransactionToServer(T command, TransactionHandlers<T> handlers, BackName backId = BackName::Game) {
    std::shared_ptr<IRKCommand> packed = Pack(std::move(command));
    Send(packed, backId, std::make_unique<RKTransaction<T>>(packed, std::move(handlers)));
  }
  // Seconds since the oldest transaction whose answer is still awaited; 0 without any.
  virtual double waitingTime() const = 0;
  // The wire name of each message that has just been handed to the connection.
  Event<const std::string&> onSendingMessage;

  // A back end that was missing has come back: whatever the game starts there at the beginning has to be
  // started again.
  Event<BackName> onBackOpened;
  // Whether the back end is there right now. The game can be played without most of them: only send what the
  // player asks for while one is missing.
  virtual bool IsOpen(BackName back) const = 0;
  // Tells the player when the back end is missing, unless he was told less than `pause` seconds ago. Sending
  // does so by itself; a window that waits for an answer should call this now and then.
  virtual void TellIfClosed(BackName back, double pause = 3) = 0;

  // For the start-up flow. A session begins with a login and ends when the next one begins; 0 is none.
  virtual void SetSessionId(uint32_t sessionId) = 0;
  virtual void EndSession() = 0;
  // There is a new connection. What still waits was meant for the one before, and may wait for a time that
  // never comes.
  virtual void ForgetWaiting() = 0;
  // The login's back ends: their ids by name.
  virtual void FillBackNames(const OrderedMap<std::string, std::string>& backIds) = 0;

  // Holds back all messages, in both directions, until Activate.
  virtual void Pause() = 0;
  virtual void Activate() = 0;

 protected:
  virtual void Send(std::shared_ptr<IRKCommand> command, BackName backId,
                    std::unique_ptr<RKBaseTransaction> transaction = nullptr) = 0;
};

}  // namespace commands
