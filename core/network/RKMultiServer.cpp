#include "core/network/RKMultiServer.h"

#include <algorithm>

#include "core/network/RKMessage.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace network {
namespace {

constexpr double readyLimit = 10;  // seconds

}  // namespace

void RKMultiServer::Initialize(std::vector<std::string> backIds, std::string mainBackId) {
  _backIds = std::move(backIds);
  _mainBackId = std::move(mainBackId);
  _state |= RKServerStatus::Initiazlied;
}

bool RKMultiServer::ready() const {
  constexpr RKServerStatus both = RKServerStatus::SubscribedToBack | RKServerStatus::AckRecieved;
  return (_state & both) == both;
}

IBrambleTask<> RKMultiServer::Connect() {
  Reset();
  CustomLog::Log("[Connect] Start InteranlConnect");
  std::vector<IBrambleTask<>> channels;
  for (const IBrambleTask<std::string>& channel : _facade.Connect()) {
    channel.Done(this, &RKMultiServer::SubscribeToBack);  // at once: the acknowledgement comes right behind
    channels.push_back(channel);
  }
  try {
    IBrambleTask<> all = BrambleTasksUtilities::WaitAll(channels);
    co_await all;
  } catch (const Error&) {
    if (!_facade.IsConnected(_mainBackId)) {
      CustomLog::Log("[Connect] Connect Fail");
      Reset();
      throw;
    }
    CustomLog::LogWarning("[Connect] Without some back ends" + RKErrorBase(ErrorPtr::Current()).errorMessage);
  }

  CustomLog::Log("[Connect] Connected!");
  CustomLog::Log("[Connect] End InteranlConnect");
  CustomLog::Log("[Connect] WaitForReadyState");
  IBrambleTask<> wait =
      BrambleTasksUtilities::WaitWhile([self = Ref(this), end = TheClock().realTime() + readyLimit] {
        return self && !self->ready() && self->_facade.IsConnected(self->_mainBackId) &&
               TheClock().realTime() <= end;
      });
  co_await wait;
  if (!ready()) {
    CustomLog::Log("[Connect] Not ready - reset");
    Reset();
    throw Error("Wait for ready state timeout");
  }
  CustomLog::Log("[Connect] ConnectionReady");
}

IBrambleTask<> RKMultiServer::Reconnect() {
  if (!ready()) throw InvalidOperationError("Not in ready state for reconnect");
  return _facade.Reconnect();
}

void RKMultiServer::Disconnect() {
  _state &= ~RKServerStatus::AckRecieved;
  _facade.DisconnectAll();
}

void RKMultiServer::Reset() {
  _state &= ~(RKServerStatus::AckRecieved | RKServerStatus::SubscribedToBack);
  _subscriptions.clear();
}

void RKMultiServer::Send(const RKMessage& message) {
  if (!ready())
    CustomLog::LogWarning("Server is not ready to send data, trying to send cmd " + message.cmd_id);
  else
    SendWMessage(message.destBackId, message);
}

void RKMultiServer::SendWMessage(const std::string& backId, const IWMessage& message) {
  if (std::ranges::find(_backIds, backId) == _backIds.end())
    CustomLog::LogError("Try send message to not connected back " + backId);
  else
    _facade.SendMessage(backId, message);
}

void RKMultiServer::SubscribeToBack(const std::string& backId) {
  WMessageConnection& channel = _facade.BackConnection(backId);
  _subscriptions.push_back(channel.OnDataReceived.Add(
      [this, backId](const WMessagePtr& message) { HandleMessage(backId, message); }));
  _subscriptions.push_back(
      channel.OnError.Add([this, backId](const ErrorPtr& error) { HandleError(backId, error); }));
  _state |= RKServerStatus::SubscribedToBack;
}

void RKMultiServer::HandleMessage(const std::string& backId, const WMessagePtr& message) {
  if (dynamic_cast<AckMessage*>(message.get())) {
    _state |= RKServerStatus::AckRecieved;
    CustomLog::Log("Connection complete " + backId);
  } else if (auto* sequance = dynamic_cast<RKMessageSequance*>(message.get())) {
    for (const std::shared_ptr<RKMessage>& part : sequance->messages) onRecieve.Raise(backId, part);
  } else if (auto single = std::dynamic_pointer_cast<RKMessage>(message)) {
    onRecieve.Raise(backId, single);
  }
}

void RKMultiServer::HandleError(const std::string& backId, const ErrorPtr& error) {
  CustomLog::LogError(
      Format("Error on state {0}, error: {1} from back {2}", _state, error->message(), backId));
  onError.Raise(backId, RKErrorBase(error));
}

}  // namespace network
