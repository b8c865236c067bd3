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

// The game's one connection to the game server. It restores a lost connection by itself; when that fails, or
// when the main back end drops the player, it raises `onDisconnected`. Without the other back ends the game
// goes on, and tries to reach them until they are back.
class IRKServerFacade : public Tracked {
 public:
  virtual ~IRKServerFacade() = default;

  core::TavrekEventWrapper<> onDisconnected;  // also after a connect that failed
  // A message came from the back end that its `destBackId` names. Keep it if you like.
  Event<const std::shared_ptr<RKMessage>&> onRecieve;
  Event<> onPartReceived;  // of a long message, which may take a slow line a minute
  Event<const RKErrorBase&> onError;
  Event<const std::string&> onBackOpened;  // a back end that was missing, by its id
  Event<const std::string&> onBackClosed;  // a back end that the game can do without
  Event<double> onFrontTimeReceived;       // the answer to RequestFrontTime: whole seconds since 1970, UTC

  // Where and as whom to connect next. Ends the connection that there is.
  virtual void RegisterServerSettings(RKConnectionSettings settings) = 0;
  // Returns none before any registration.
  virtual std::string mainBackId() const = 0;

  // Never rejected: the result tells a failure. A second call joins the first while that is under way.
  virtual tasks::IBrambleTask<core::InstructionResult> Connect() = 0;
  virtual void Disconnect() = 0;
  virtual bool IsOpen(std::string_view backId) const = 0;

  // Sends a message to the back end that `destBackId` names. When the message can't go out, it raises its
  // `onSendFailed`; while the connection is not ready yet it is dropped with a warning.
  virtual void Send(std::shared_ptr<RKMessage> message) = 0;
  virtual void RequestFrontTime() = 0;
};

}  // namespace network
