/*
 * Opens the channels to the back ends through the facade and tells from two bits of _state whether
 * messages may be sent. Connect clears the old session, waits for the main channel, then polls
 * until both bits are set. SubscribeToBack, called when a channel opens, sets the first bit and
 * attaches the handlers; HandleMessage sets the second when an acknowledgement arrives. Initialize
 * must come before Connect, which reads the front of _backIds.
 */
#include "core/network/RKMultiServer.h"

#include <algorithm>

#include "core/network/RKMessage.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace network {
namespace {

// The seconds that Connect waits at most: until the main back end accepts the player, and for the others.
constexpr double readyLimit = 10, othersLimit = 3;

}  // namespace

void RKMultiServer::Initialize(std::vector<std::string> backIds) {
  _backIds = std::move(backIds);
  _state |= RKServerStatus::Initiazlied;
}

// Both bits are needed: state 5 (initialized and subscribed) gives 5 & 6 = 4, so false; with the
// acknowledgement it is 7, and 7 & 6 = 6 gives true.
bool RKMultiServer::ready() const {
  constexpr RKServerStatus both = RKServerStatus::SubscribedToBack | RKServerStatus::AckRecieved;
  return (_state & both) == both;
}

IBrambleTask<> RKMultiServer::Connect() {
  Reset();
  CustomLog::Log("[Connect] Start InteranlConnect");
  std::vector<IBrambleTask<std::string>> channels;
  try {
    channels = OpenChannels();
    co_await channels.front();
  } catch (const Error&) {
    CustomLog::Log("[Connect] Connect Fail");
    Reset();
    throw;
  }

  CustomLog::Log("[Connect] Connected!");
  CustomLog::Log("[Connect] End InteranlConnect");
  CustomLog::Log("[Connect] WaitForReadyState");
  // Waits as long as the lambda returns true. Both limits count from the same begin: if the player
  // is accepted after 1 second, slower back ends get until second 3; if after 5 seconds, the wait
  // ends at once.
  IBrambleTask<> wait = BrambleTasksUtilities::WaitWhile(
      this, [this, channels = std::move(channels), begin = TheClock().realTime()] {
        double waited = TheClock().realTime() - begin;
        if (!_facade.IsConnected(_backIds.front())) return false;
        if (!ready()) return waited <= readyLimit;
        return waited <= othersLimit && std::ranges::any_of(channels, &IBrambleTask<std::string>::isPending);
      });
  co_await wait;
  // The wait also ends on a timeout or when the main channel is lost, so success must be checked
  // again here.
  if (!ready() || !_facade.IsConnected(_backIds.front())) {
    CustomLog::Log("[Connect] Not ready - reset");
    Reset();
    throw Error("Wait for ready state timeout");
  }
  CustomLog::Log("[Connect] ConnectionReady");
}

std::vector<IBrambleTask<std::string>> RKMultiServer::OpenChannels() {
  std::vector<IBrambleTask<std::string>> channels = _facade.Connect();
  // OpenMissing drops the returned tasks, so failures have to be handled here.
  for (const IBrambleTask<std::string>& channel : channels)
    channel.Fail([](const Error& error) {
      CustomLog::LogWarning("[Connect] A back end didn't connect: " + error.message());
    });
  return channels;
}

IBrambleTask<> RKMultiServer::Reconnect() {
  // This isn't a coroutine, so the error is thrown by the call itself and not through the task.
  if (!ready()) throw InvalidOperationError("Not in ready state for reconnect");
  return _facade.Reconnect();
}

void RKMultiServer::Disconnect() {
  _state &= ~RKServerStatus::AckRecieved;
  _facade.DisconnectAll();
}

void RKMultiServer::Reset() {
  _state &= ~(RKServerStatus::AckRecieved | RKServerStatus::SubscribedToBack);
  _subscriptions.Clear();
  _unsent.clear();
}

void RKMultiServer::Send(const RKMessage& message) {
  if (!ready())
    CustomLog::LogWarning("Server is not ready to send data, trying to send cmd " + message.cmd_id);
  else
    _facade.SendMessage(message.destBackId, message);
}

void RKMultiServer::SubscribeToBack(const std::string& backId) {
  WMessageConnection& channel = _facade.BackConnection(backId);
  _subscriptions[backId] = {
      channel.OnDataReceived.Add(
          [this, backId](const WMessagePtr& message) { HandleMessage(backId, message); }),
      channel.OnError.Add([this, backId](const ErrorPtr& error) { HandleError(backId, error); })};
  _state |= RKServerStatus::SubscribedToBack;
  // Moves the messages for this back end to the end and keeps their order: A1, B1, A2 becomes B1,
  // A1, A2 when A opens, and `due` is A1, A2.
  const auto due = std::ranges::stable_partition(
      _unsent, [&](const auto& message) { return message->destBackId != backId; });
  // Copied and erased before sending, so that a change to _unsent during a send can't disturb the
  // loop.
  const std::vector sendNow(due.begin(), due.end());
  _unsent.erase(due.begin(), due.end());
  // Bypasses Send, which would drop the messages while ready() is false.
  for (const auto& message : sendNow) _facade.SendMessage(backId, *message);
  onOpened.Raise(backId);
}

void RKMultiServer::HandleMessage(const std::string& backId, const WMessagePtr& message) {
  if (dynamic_cast<AckMessage*>(message.get())) {
    _state |= RKServerStatus::AckRecieved;  // the acknowledgement may come from any back end
    CustomLog::Log("Connection complete " + backId);
  } else if (auto* sequance = dynamic_cast<RKMessageSequance*>(message.get())) {
    // Listeners get the parts one at a time, in the order of the sequence. Messages of other types
    // are ignored.
    for (const std::shared_ptr<RKMessage>& part : sequance->messages) Pass(onRecieve, backId, part);
  } else if (auto single = std::dynamic_pointer_cast<RKMessage>(message)) {
    Pass(onRecieve, backId, single);
  }
}

void RKMultiServer::HandleError(const std::string& backId, const ErrorPtr& error) {
  CustomLog::LogError(
      Format("Error on state {0}, error: {1} from back {2}", _state, error->message(), backId));
  onError.Raise(backId, RKErrorBase(error));
}

}  // namespace network
