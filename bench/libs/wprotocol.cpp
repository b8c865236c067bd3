// Measures how many messages of 200 bytes a local server returns in a second. They go through all layers of
// the protocol, and for comparison over a bare WebSocket.
#include <cstdio>

#include "bench/Timing.h"
#include "demo/WebSocketPeer.h"
#include "engine/net/WebSocket.h"
#include "libs/utils/ITickProvider.h"
#include "libs/wprotocol/WMessageConnection.h"
#include "libs/wprotocol/WSConnectionAdapter.h"
#include "libs/wprotocol/messages/RawDataMessage.h"
#include "libs/wprotocol/session/SystemConnectionSettings.h"

using namespace wprotocol;

namespace {

// At most `onTheWay` messages are sent but not yet returned. This keeps the connection busy
// without queueing all 200,000 at once.
constexpr int count = 200'000, onTheWay = 100;
const std::string text(200, 'x');

// The lowest layer of the protocol on the server's side.
struct ServerEnd final : IDataConnection<std::string> {
  explicit ServerEnd(demo::WebSocketPeer& peer) : peer(peer) {}
  void Send(const std::string& bytes) override { peer.Send(bytes); }
  // Keeps its caller until the peer has no more messages to give, and passes the bytes up through
  // the event. Handlers must therefore be added before it is called.
  void Run() {
    while (std::optional<std::string> bytes = peer.Receive()) OnDataReceived.Raise(*bytes);
  }
  demo::WebSocketPeer& peer;
};

void EchoBytes(demo::WebSocketPeer& peer) {
  while (std::optional<std::string> message = peer.Receive()) peer.Send(*message);
}

// Builds the same layers as the client does in `MeasureProtocol`: the same message name, the same
// setting and the same connection number 1. A change on one side needs the same change on the
// other.
void EchoMessages(demo::WebSocketPeer& peer) {
  ServerEnd end(peer);
  MessageToPackageMapper mapper;
  mapper.Register("note", RawDataMessage::Make);
  MessageConnectionFactory connections(end, mapper);
  connections.packageConnection.PassOnlySystemMessages = false;
  std::unique_ptr<WMessageConnection> channel = connections.CreateConnection(1);
  // The subscription is kept in a variable, so that it lasts while `Run` delivers the messages.
  Subscription echo =
      channel->OnDataReceived.Add([&](const WMessagePtr& message) { channel->Send(*message); });
  end.Run();
}

// `send` sends one message. `receive` returns how many have come back since its previous call.
template <class Send, class Receive>
double Measure(const char* what, Send send, Receive receive) {
  Stopwatch watch;
  // Fills up the messages on the way, then collects what has come back. If 30 of the 100 have
  // returned, the next pass sends 30 more. Once all are sent it only receives, and it ends when
  // the last one is back, so a lost message would keep it waiting.
  for (int sent = 0, received = 0; received < count; received += receive())
    for (; sent < count && sent - received < onTheWay; ++sent) send();
  double seconds = watch.seconds();
  std::printf("%-24s %8.0f a second\n", what, count / seconds);
  return seconds;
}

double MeasureBare() {
  // Declared before the socket, so the server is still there when the socket is destroyed.
  engine::HttpServer server(
      [](const engine::HttpCall& call) { return demo::AcceptWebSocket(call, EchoBytes); });
  engine::WebSocket socket({.uri = "ws://" + server.address() + "/"});
  // The connection isn't open at once. The loop below takes results until it is, and drops them,
  // since nothing has been sent yet.
  socket.Connect();
  while (!socket.isOpen()) socket.TakeResult();
  return Measure(
      "bare WebSocket", [&] { socket.Send(text); },
      [&] {
        int received = 0;
        // Empties the queue without waiting. Only results that carry a received message add 1, and
        // other kinds add 0.
        while (std::optional<engine::WebSocketResult> result = socket.TakeResult())
          received += result->kind == engine::WebSocketResultKind::received;
        return received;
      });
}

double MeasureProtocol() {
  engine::HttpServer server(
      [](const engine::HttpCall& call) { return demo::AcceptWebSocket(call, EchoMessages); });
  utils::SimpleTickProvider ticks;
  WSConnectionAdapter socket(ticks, SystemConnectionSettings());
  MessageToPackageMapper mapper;
  mapper.Register("note", RawDataMessage::Make);
  MessageConnectionFactory connections(socket, mapper);
  connections.packageConnection.PassOnlySystemMessages = false;
  std::unique_ptr<WMessageConnection> channel = connections.CreateConnection(1);
  int received = 0;
  bool open = false;
  // Added before the connection is opened, so that the event can't be missed. The loop below would
  // otherwise not end.
  Subscription opened = socket.OnOpened.Add([&] { open = true; });
  Subscription echoed = channel->OnDataReceived.Add([&](const WMessagePtr&) { ++received; });
  socket.URI = "ws://" + server.address() + "/";
  socket.OpenConnection();
  while (!open) ticks.Update();
  return Measure(
      "protocol, both sides", [&] { channel->Send(RawDataMessage("note", text)); },
      [&] {
        // The handler above counts while `ticks.Update()` runs. Resetting the count first makes
        // the returned number cover this call alone, as `Measure` expects.
        received = 0;
        ticks.Update();
        return received;
      });
}

}  // namespace

int main() {
  double bare = MeasureBare();
  double protocol = MeasureProtocol();
  // Both values are times for the same number of messages, so the bare one goes on top: 2 seconds
  // bare and 4 with the protocol give 0.5, half the speed.
  std::printf("%-24s %8.2f of the bare speed (aim: above 0.5)\n", "", bare / protocol);
}
