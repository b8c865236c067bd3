/*
 * Holds the conversation with one client, over one connection after another. Bytes enter through
 * Hear and come out as messages: a handshake leads to Begin, a request for a back end to
 * OpenChannel, and a command to the back ends, whose answers wait in `_answers` until a tick sends
 * them. Everything sent leaves through `_wire`, so TakeLine must come before Hear. LoseLine starts
 * the timer that ends the session, and TakeLine resets it.
 */
#include "demo/FrontSession.h"

#include <algorithm>

#include "demo/ClientLine.h"
#include "demo/FakeServerClock.h"
#include "engine/device/Digests.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/ITickProvider.h"
#include "libs/wprotocol/messages/BackMessages.h"
#include "libs/wprotocol/messages/SystemMessages.h"
#include "libs/wprotocol/session/SystemConnectionSettings.h"

namespace demo {
namespace {

// Begin sends these same values to the client, so that both sides ping and time out alike.
constexpr SystemConnectionSettings timing;

}  // namespace

FrontSession::FrontSession(FakeBackEnds& backEnds, const Trouble& trouble,
                           const MessageToPackageMapper& mapper, utils::ITickProvider& ticks)
    : _backEnds(backEnds),
      _trouble(trouble),
      _key(engine::NewGuid()),
      _wire(trouble),
      _connection(_wire, mapper),
      _resender(_connection),
      _messages(0, _connection),
      _pings(_messages, _connection.packageConnection, ticks),
      _lifetime(ticks) {
  _pings.SetPingInterval(timing.pingInterval);
  _pings.SetMaxUnconfirmed(timing.maxUnconfirm);
  _lifetime.Timeout = timing.tavrekLifeTime;
  _lifetime.OnTimeout.Add(this, &FrontSession::End);
  _messages.OnDataReceived.Add(this, &FrontSession::HandleSystemMessage);
  _messages.OnRequest.Add(this, &FrontSession::HandleRequest);
  _messages.OnError.Add(this, &FrontSession::HandleError);
  // Unreadable packages and messages are only logged. A gap in the message count is different: it
  // ends the session.
  _connection.packageConnection.OnError.Add(this, &FrontSession::HandleError);
  _connection.incomingMessageCounter.OnError.Add(this, &FrontSession::HandleWrongOrder);
  ticks.OnTick.Add(this, &FrontSession::CloseChannels);
  ticks.OnTick.Add(this, &FrontSession::SendAnswers);
}

void FrontSession::ClientConnection::Send(const std::string& bytes) {
  // Without a line, or during a silence, the bytes are lost here. The channels don't notice, and
  // Begin asks `_resender` to make up for it.
  if (line && !trouble.silent) line->Send(bytes);
}

void FrontSession::TakeLine(std::shared_ptr<ClientLine> line) {
  if (_wire.line) {
    _wire.line->Drop();
    // Code 0 stands for a broken connection, so the session itself goes on. LoseLine also starts
    // the timer, which Reset stops again below.
    LoseLine(*_wire.line, 0);
  }
  _wire.line = std::move(line);
  _lifetime.Reset();
}

void FrontSession::Hear(const std::string& bytes) {
  if (!_trouble.silent) _wire.OnDataReceived.Raise(bytes);
}

void FrontSession::LoseLine(const ClientLine& line, uint16_t closeCode) {
  // When a replaced connection finally ends, its report arrives here late and must not harm the
  // new one.
  if (&line != _wire.line.get()) return;
  _wire.line = nullptr;
  // PassOnlySystemMessages is false only after Begin has activated the pings, so they aren't
  // deactivated without having been active.
  if (!_connection.packageConnection.PassOnlySystemMessages) _pings.Deactivate();
  _connection.packageConnection.PassOnlySystemMessages = true;
  _lifetime.Start();
  // A client that closes normally or with a fatal error won't come back, so the session ends at
  // once. After any other code, such as 0, it can be resumed until the timer runs out.
  if (closeCode == CloseCodes::NormalCloseCode || closeCode >= FatalErrorsCodes::UnknownError) End();
}

void FrontSession::HandleSystemMessage(const WMessagePtr& message) {
  // Both messages get the same handshake, because FakeServers has already chosen the session by
  // them.
  if (dynamic_cast<SynchronizeMessage*>(message.get()) || dynamic_cast<ReconnectMessage*>(message.get()))
    Begin();
}

void FrontSession::Begin() {
  // Nothing else follows the wrong message: the pings stay off and the back ends' messages stay
  // blocked.
  if (_trouble.wrongHandshake) return _messages.Send(TavrekMessage());
  _messages.Send(AcknowledgeMessage(_key));
  ConfigMessage config;
  config.pingInterval = config.serverPingInterval = timing.pingInterval;
  config.tavrekLifetime = timing.tavrekLifeTime;
  config.maxUnconfirm = timing.maxUnconfirm;
  _messages.Send(config);

  // The channels open only after the client has the key and the settings. Resend must come last,
  // since the back ends' messages can't pass before this line.
  _connection.packageConnection.PassOnlySystemMessages = false;
  _pings.Activate();
  _resender.Resend();
}

void FrontSession::HandleError(const ErrorPtr& error) {
  CustomLog::LogWarning("The front server can't read a message: " + error->message());
}

// The client's missing messages will never come, so the session can't go on.
void FrontSession::HandleWrongOrder(const ErrorPtr& error) {
  CustomLog::LogWarning("The front server ends a session: " + error->message());
  if (_wire.line) _wire.line->Close(FatalErrorsCodes::UnknownError);
}

// `id` ties the response to the request. Requests of other kinds get no response.
void FrontSession::HandleRequest(uint16_t id, const WMessagePtr& message) {
  auto* connect = dynamic_cast<FrontConnectMessage*>(message.get());
  if (!connect) return;
  std::string refusal = WhyRefused(*connect);
  if (refusal.empty())
    OpenChannel(id, connect->backId);
  else
    _messages.SendResponse(ErrorMessage(refusal), id);
}

bool FrontSession::IsOutOfOrder(const std::string& backId) const {
  return std::ranges::count(_trouble.refusedBacks, backId) > 0;
}

// Returns an empty string if the client may connect.
std::string FrontSession::WhyRefused(const FrontConnectMessage& connect) const {
  auto* player = dynamic_cast<AuthMessage*>(connect.internalMessage.get());
  if (!player || !_backEnds.LetsIn(player->AuthString)) return "not authorised";
  auto hasId = [&](const auto& back) { return back.value["id"].AsText() == connect.backId; };
  // Read after LetsIn, which may just have begun a shop for another account.
  const Json login = _backEnds.login();
  if (std::ranges::none_of(login["project"]["backends"].members(), hasId)) return "no such back end";
  return IsOutOfOrder(connect.backId) ? "out of order" : "";
}

void FrontSession::OpenChannel(uint16_t requestId, const std::string& backId) {
  // The first channel gets 1, because 0 is the channel for system messages.
  uint16_t id = ++_lastChannelId;
  auto messages = _connection.CreateConnection(id);
  messages->OnError.Add(this, &FrontSession::HandleError);
  Subscription hearing = messages->OnDataReceived.Add(
      [this, id](const WMessagePtr& message) { HandleBackMessage(id, message); });
  // The client learns the channel's number before the first message arrives on it.
  _messages.SendResponse(FrontBackIDMessage(id), requestId);
  messages->Send(AckMessage("ok"));
  // The channel keeps the subscription, so its handler lasts exactly as long as the channel.
  _channels.Set(id, {backId, std::move(messages), std::move(hearing)});
}

// Runs in every tick, because `refusedBacks` can change while channels are open. The client is
// told before its channel is removed.
void FrontSession::CloseChannels() {
  _channels.RemoveIf([this](const auto& channel) {
    const bool closes = IsOutOfOrder(channel.value.backId);
    if (closes) channel.value.messages->Send(FrontDisconnectedMessage());
    return closes;
  });
}

void FrontSession::HandleBackMessage(uint16_t channelId, const WMessagePtr& message) {
  if (dynamic_cast<FrontDisconnectMessage*>(message.get())) {
    _channels.Remove(channelId);
  } else if (dynamic_cast<FrontRequestTime*>(message.get())) {
    // The client gets whole milliseconds: 12.5 seconds become 12500. The reply goes over the
    // system channel, not over the one that asked.
    _messages.Send(FrontTimeMessage(int64_t(TheFakeServerClock().now() * 1000)));
  } else if (auto* command = dynamic_cast<RKMessage*>(message.get())) {
    std::vector<Answer> answers = _backEnds.AnswersTo(*command);
    // Reports often need no answer, so a missing one is logged only for other commands.
    if (answers.empty() && command->cmd_id != FakeBackEnds::Report)
      CustomLog::Log("The fake servers have no answer to " + command->cmd_id);
    // With `after` 0.5 and a delay of 2, the answer is due 2.5 seconds from now. Even one without
    // any delay waits for SendAnswers.
    for (Answer& answer : answers)
      _answers.push_back(
          {TheClock().realTime() + answer.after + _trouble.delay, channelId, std::move(answer.messages)});
  }
}

void FrontSession::Say(const std::string& message, const Json& args) {
  auto said = std::make_shared<RKMessage>();
  said->cmd_id = message;
  said->args.text = args.ToText();
  said->session_id = -1;  // matches any session
  RKMessageSequance messages;
  messages.messages = {said};
  // Goes out at once, without the simulated delay. If the client has no channel yet, the message
  // is dropped.
  if (!_channels.empty()) _channels.begin()->value.messages->Send(messages);
}

void FrontSession::SendAnswers() {
  // Takes the whole list out first, so that answers which aren't due can be put back during the
  // loop. They keep their order.
  for (WaitingAnswer& answer : std::exchange(_answers, {})) {
    // An answer due at 10.5 stays in the list at 10.2. Once due, it is sent if its channel is
    // still open, even if the line is down. Otherwise the back ends are told not to wait for its
    // confirmation.
    if (answer.time > TheClock().realTime())
      _answers.push_back(std::move(answer));
    else if (Channel* channel = _channels.Find(answer.channelId))
      channel->messages->Send(answer.messages);
    else
      _backEnds.Drop(answer.messages);
  }
}

}  // namespace demo
