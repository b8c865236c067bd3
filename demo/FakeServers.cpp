/*
 * Runs the account service, the file host and the front server behind one HTTP server. That
 * server's threads answer plain requests themselves, but they leave everything that concerns
 * guests, sessions and back ends to tasks in `_work`, which Tick runs. A web socket's packages go
 * from Talk through such tasks to Hear, which finds the session by the first package and passes
 * the bytes on. Publish copies what the threads need from the back ends, under `_lock`.
 */
#include "demo/FakeServers.h"

#include "demo/ClientLine.h"
#include "demo/FakeServerClock.h"
#include "demo/WebSocketPeer.h"
#include "demo/rules/Offers.h"
#include "libs/base/Clock.h"
#include "libs/utils/ITickProvider.h"
#include "libs/wprotocol/messages/DefaultCommands.h"
#include "libs/wprotocol/messages/SystemMessages.h"
#include "libs/wprotocol/session/SystemConnectionSettings.h"

namespace demo {

FakeServers::FakeServers(utils::ITickProvider& ticks, Settings settings)
    : _ticks(ticks),
      _backEnds(settings),
      _files(settings.files, settings.texts),
      _portraits(settings.data + "/player/portraits", ""),
      _server([this](const engine::HttpCall& call) { return Answer(call); }, settings.port) {
  AddCommandsForServer(_mapper);
  AddGameCommandsForServer(_mapper);
  // Returns false, and posts nothing, if the disk has no room to save the shop. Otherwise the back
  // ends hear of the payment in a tick, because they aren't used on the server's threads.
  _accounts.onPaid = [this, save = settings.save](Json payment) {
    if (!HasRoomFor(save)) return false;
    _work.Post([this, payment] { _backEnds.Hear(PaidCommand, payment); });
    return true;
  };
  ticks.OnTick.Add(this, &FakeServers::Tick);
  _backEnds.onGiven.Add(this, &FakeServers::Publish);
  Publish();
}

// Call it after each change of the data files, or the server's threads go on answering with the
// old copies.
void FakeServers::Publish() {
  std::lock_guard guard(_lock);
  _web = _backEnds.data().web;
  _accounts.SetLogin(_backEnds.login());
  // A shop without a player message, such as a new one, takes the level from the data files. If
  // they have none either, the level is null.
  const Json* player = _backEnds.shop().sync.Find("xclient.sync.player");
  if (!player) player = _backEnds.data().sync.Find("xclient.sync.player");
  const Json* others = _backEnds.data().data.Find("otherAccounts");
  _accounts.SetAccounts(Json::Object{{"nickname", _backEnds.data().login["social"]["auth"]["user"]["name"]},
                                     {"level", player ? (*player)["level"] : Json()},
                                     {"last_visit", TheFakeServerClock().now()}},
                        others ? *others : Json());
  if (const Json* offers = _backEnds.data().data.Find("offers")) _accounts.SetOffers(*offers);
}

engine::HttpReply FakeServers::Answer(const engine::HttpCall& call) {
  if (call.headers.Contains("upgrade"))
    return AcceptWebSocket(call, [this](WebSocketPeer& peer) { Talk(peer); });
  // "/a?b=1" becomes "/a". Without a "?", find returns npos and substr takes the whole target.
  std::string path = call.target.substr(0, call.target.find('?'));
  {
    std::lock_guard guard(_lock);
    // Replies from the data files come before the account service, so a file can override one of
    // its paths. A null reply counts as none.
    if (const Json* reply = _web.Find(path); reply && !reply->isNull())
      return {.body = reply->isText() ? reply->AsText() : reply->ToText()};
    if (std::optional<Json> reply = _accounts.Answer(call)) return {.body = reply->ToText()};
  }
  if (path == "/drop") {
    _work.Post([this] { DropLines(); });
    return {};
  }
  // The body is parsed on this thread, but `trouble` is set in a tick, where the sessions read it.
  if (path == "/trouble") {
    _work.Post([this, wanted = FromJson<Trouble>(call.body)] { trouble = wanted; });
    return {};
  }
  // substr(4) keeps the second slash, as FileHost::Get needs it: "/get/7" becomes "/7.png".
  if (path.starts_with("/get/")) return _portraits.Get(path.substr(4) + ".png");
  return _files.Get(path);
}

// Stays in the loop until the connection ends. The tasks share ownership of the guest, so it
// outlives this call if some of them are still waiting.
void FakeServers::Talk(WebSocketPeer& peer) {
  auto guest = std::make_shared<Guest>(std::make_shared<ClientLine>(peer));
  _work.Post([this, guest] { _guests.push_back(guest); });
  {
    std::lock_guard guard(_lock);
    _talking.push_back(guest->line.get());
  }
  while (std::optional<std::string> bytes = peer.Receive()) {
    _work.Post([this, guest, bytes = std::move(*bytes)] { Hear(*guest, bytes); });
    guest->line->CountHeard();
  }
  guest->line->Forget();
  _work.Post([this, guest, code = peer.closeCode()] {
    if (guest->session) guest->session->LoseLine(*guest->line, code);
    std::erase(_guests, guest);
  });
  // `_talking` holds plain pointers. This one must go before `guest` is released, or traffic()
  // could use a dead line.
  std::lock_guard guard(_lock);
  std::erase(_talking, guest->line.get());
}

engine::SocketTraffic FakeServers::traffic() {
  engine::SocketTraffic traffic;
  std::lock_guard guard(_lock);
  for (ClientLine* line : _talking) line->AddTo(traffic);
  return traffic;
}

void FakeServers::Tick() {
  // True only in the first tick after a silence. Messages were lost meanwhile, so the clients have
  // to connect again.
  if (std::exchange(_wasSilent, trouble.silent) && !trouble.silent) DropLines();
  _work.Run("the fake servers");
  // A session that ends only sets a flag, possibly inside one of its own calls, so it is destroyed
  // here instead.
  std::erase_if(_sessions, [](const auto& session) { return session->isOver(); });
}

void FakeServers::Hear(Guest& guest, const std::string& bytes) {
  if (trouble.silent || guest.line->isDropped()) return;
  if (!guest.session) {
    guest.session = FindSession(_mapper.Deserialize(WPackage::DeserealizeFromBinary(bytes)));
    if (!guest.session) return guest.line->Close(FatalErrorsCodes::WrongReconnectKey);
    // The session gets the line first, so that it can reply to the package that is passed on
    // below. That package is the handshake, and the session needs it too.
    guest.session->TakeLine(guest.line);
  }
  guest.session->Hear(bytes);
}

// A new session reads the data files again, so edits take effect without a restart. A resumed one
// keeps the data as it is. Any other first message gives null, just as an unknown key does.
FrontSession* FakeServers::FindSession(const WMessagePtr& firstMessage) {
  if (dynamic_cast<SynchronizeMessage*>(firstMessage.get())) {
    _backEnds.ReadFiles();
    Publish();
    return _sessions.emplace_back(std::make_unique<FrontSession>(_backEnds, trouble, _mapper, _ticks)).get();
  }
  auto* again = dynamic_cast<ReconnectMessage*>(firstMessage.get());
  for (const auto& session : _sessions)
    if (again && again->reconnectKey == session->key()) return session.get();
  return nullptr;
}

void FakeServers::DropLines() {
  // The guests stay in the list until the tasks that Talk posts at its end remove them.
  for (const auto& guest : _guests) guest->line->Drop();
}

void FakeServers::Say(const std::string& message, const Json& args) {
  for (const auto& session : _sessions) session->Say(message, args);
}

// Bypasses the sessions, so these bytes go out even while `trouble.silent` is set.
void FakeServers::SendBytes(const std::string& bytes) {
  for (const auto& guest : _guests) guest->line->Send(bytes);
}

}  // namespace demo
