#pragma once

#include <memory>
#include <string>

#include "core/events/TavrekEventWrapper.h"
#include "libs/base/Event.h"

namespace tasks {
template <class T>
class IBrambleTask;
}
namespace core {
struct InstructionResult;
}

namespace network {

struct RKConnectionSettings;
struct RKErrorBase;
struct RKMessage;

// The connection to the game's servers, which are called back ends. It restores a lost connection. If that
// fails, or if the main back end disconnects the player, `onDisconnected` is raised. If another back end
// is lost, the game goes on, while this class tries to reach it again.
class IRKServerFacade : public Tracked {
 public:
  virtual ~IRKServerFacade() = default;

  core::TavrekEventWrapper<> onDisconnected;  // also raised after a failed connect
  // A message has arrived. `destBackId` names the back end that has sent it. Listeners may keep the message.
  Event<const std::shared_ptr<RKMessage>&> onRecieve;
  Event<> onPartReceived;  // a part of a message has arrived; a long message can take a minute
  Event<const RKErrorBase&> onError;
  Event<const std::string&> onBackOpened;  // the back end with this id is available from now on
  Event<const std::string&> onBackClosed;  // the back end with this id is missing; the game goes on
  Event<double> onFrontTimeReceived;       // the answer to RequestFrontTime: Unix time in whole seconds

  // Sets the servers and the player for the next connect, and ends the current connection.
  virtual void RegisterServerSettings(RKConnectionSettings settings) = 0;
  // Empty before RegisterServerSettings was called.
  virtual std::string mainBackId() const = 0;

  // The task is never rejected; its result says whether it failed. A second call while connecting returns the
  // same task.
  virtual tasks::IBrambleTask<core::InstructionResult> Connect() = 0;
  virtual void Disconnect() = 0;
  virtual bool IsOpen(std::string_view backId) const = 0;

  // Sends a message to the back end in `destBackId`. If this fails, or if there is no connection, the message
  // raises `onSendFailed`. During Connect, it is dropped with a warning.
  virtual void Send(std::shared_ptr<RKMessage> message) = 0;
  virtual void RequestFrontTime() = 0;
};

}  // namespace network
