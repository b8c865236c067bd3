/*
 * Checks the client's WebSocket against servers that range from well-behaved to broken.
 * WebSocketPeer speaks the protocol for the ordinary cases, while its raw stream or a RawServer
 * writes chosen bytes for the odd ones. The client reports everything as a queue of results:
 * opened, sent, a message, closed or failed. The tests take them one by one with Next(), which
 * also runs the main thread's work, so their order is part of what is checked.
 */
#include "engine/net/WebSocket.h"

#include <doctest/doctest.h>

#include <future>

#include "demo/WebSocketPeer.h"
#include "engine/net/HostMap.h"
#include "libs/base/Text.h"
#include "tests/engine/net/RawServer.h"
#include "tests/engine/net/Waiting.h"

using namespace engine;
using demo::WebSocketPeer;
using Kind = WebSocketResultKind;

namespace {

// A server that calls `talk` for every WebSocket connection.
struct Server {
  // Comes before `http`, so that it is set before the first connection and outlives the server
  // that calls it. The handler holds `this`, so a Server must stay where it was made.
  std::function<void(WebSocketPeer&)> talk;
  HttpServer http{[this](const HttpCall& call) { return demo::AcceptWebSocket(call, talk); }};
  std::string uri() const { return "ws://" + http.address() + "/game?x=1"; }
};

// Waits for the next result of whatever kind, confirmations of sent messages included.
WebSocketResult Next(WebSocket& socket) {
  std::optional<WebSocketResult> result;
  RunUntil([&] { return (result = socket.TakeResult()).has_value(); });
  return *result;
}

void Open(WebSocket& socket) {
  socket.Connect();
  REQUIRE(Next(socket).kind == Kind::opened);
}

}  // namespace

TEST_CASE("messages arrive complete and in order, both ways") {
  Server server{[](WebSocketPeer& peer) {
    while (auto message = peer.Receive()) peer.Send("re:" + *message);
  }};
  WebSocket socket({.uri = server.uri()});
  // If this were kept, its confirmation would come first and fail the comparison with `sent[0]`.
  socket.Send("dropped before the start");
  CHECK_FALSE(socket.isOpen());
  Open(socket);
  CHECK(socket.isOpen());
  // Sizes and bytes at the edges: empty, a zero byte with one that is invalid in UTF-8, and 3
  // million bytes. The length 2 is given because a C string would end at the zero.
  std::vector<std::string> sent{"", "one", std::string("\0\xff", 2), std::string(3'000'000, 'x')}, answered;
  for (const std::string& message : sent) socket.Send(message);
  size_t confirmed = 0;
  // Confirmations and answers may come interleaved, so each kind is checked against its own
  // position in `sent`.
  while (answered.size() < sent.size()) {
    WebSocketResult result = Next(socket);
    if (result.kind == Kind::sent)
      CHECK(result.data == sent[confirmed++]);
    else
      answered.push_back(result.data.substr(3));
  }
  CHECK(answered == sent);
}

TEST_CASE("the server's answer that opens a WebSocket may be long, in pieces, or incomplete") {
  struct Row {
    const char* what;
    // `cookie` is the length of a header that pads the answer, and `firstPiece` is how many bytes
    // are written at first. 9999 covers the whole answer, while 20 cuts it within its first line.
    size_t cookie, firstPiece;
    bool breaksOff = false;
  };
  for (const Row& row : {Row{"long", 3000, 9999}, {"in two pieces", 1, 20}, {"broken off", 1, 20, true}}) {
    CAPTURE(row.what);
    RawServer server([&](int socket) {
      HttpPeer peer(socket);
      std::string answer =
          RawServer::Upgrade(peer.Read(), "Set-Cookie: " + std::string(row.cookie, 'c') + "\r\n");
      // A message of two bytes directly behind the headers. The client may read it along with them
      // and must not lose it.
      answer += "\x82\x02hi";
      peer.Write(answer.substr(0, row.firstPiece));
      std::this_thread::sleep_for(std::chrono::milliseconds(20));  // so that the pieces arrive separately
      // Returning makes RawServer close the connection in the middle of the headers.
      if (row.breaksOff) return;
      // substr() throws if it starts beyond the end, so the "long" row needs the minimum: it
      // writes an empty rest.
      peer.Write(answer.substr(std::min(row.firstPiece, answer.size())));
      peer.Read();
    });
    WebSocket socket({.uri = "ws://" + server.place()});
    socket.Connect();
    CHECK(Next(socket).kind == (row.breaksOff ? Kind::failed : Kind::opened));
    if (!row.breaksOff) CHECK(Next(socket).data == "hi");
  }
}

TEST_CASE("a server that never stops sending doesn't keep the client from sending or closing") {
  Server server{[](WebSocketPeer& peer) {
    std::string pongs;
    // An empty pong frame, which the client has to read but not report. The length is given
    // because its second byte is zero. Together they make a million bytes.
    for (int i = 0; i < 500'000; ++i) pongs.append("\x8A\x00", 2);
    peer.stream().Write(pongs + "\x82\x01!" + pongs);
    // Goes on until writing fails, which happens once the client has aborted.
    while (peer.stream().Write(pongs)) {
    }
  }};
  WebSocket socket({.uri = server.uri()});
  Open(socket);
  CHECK(Next(socket).data == "!");
  socket.Send("hello");
  CHECK(Next(socket).kind == Kind::sent);
  socket.Abort();
}

TEST_CASE("a server's closing code for a restart is reported and sent back") {
  for (int code : {1012, 1013, 1014}) {
    std::promise<int> echo;
    Server server{[&](WebSocketPeer& peer) {
      peer.Close(uint16_t(code), "soon");
      std::string frame;  // the client's answer: 2 bytes of header, 4 of mask, 2 of closing code
      // A read may return only part of the frame, so the pieces are gathered until there are 8
      // bytes or the connection ends.
      for (std::string piece; frame.size() < 8 && !(piece = peer.stream().Read()).empty();) frame += piece;
      // Fills up with zeros if the client sent less, so that the indices below exist.
      frame.resize(8);
      // Each byte of the code is XORed with its byte of the mask, the high byte first: 1012 is
      // 0x03F4, so 3 and 0xF4 come out.
      echo.set_value(uint8_t(frame[6] ^ frame[2]) << 8 | uint8_t(frame[7] ^ frame[3]));
    }};
    WebSocket socket({.uri = server.uri()});
    Open(socket);
    WebSocketResult closed = Next(socket);
    CHECK(closed.closeCode == code);
    CHECK(closed.closeText == "soon");
    CHECK(echo.get_future().get() == code);
  }
}

TEST_CASE("a message that is sent in several frames arrives as a whole") {
  Server server{[](WebSocketPeer& peer) {
    // Writes a message in two frames with a ping between them, and then a message in a single frame.
    peer.stream().Write(std::string_view("\x02\x03one\x89\x01?\x80\x03two\x82\x05three", 21));
    // Keeps the connection open until the client has taken both messages.
    peer.Receive();
  }};
  WebSocket socket({.uri = server.uri()});
  Open(socket);
  // The ping between the two frames neither splits the message nor shows up as a result.
  CHECK(Next(socket).data == "onetwo");
  CHECK(Next(socket).data == "three");
}

TEST_CASE("either side closes, and the code reaches the other unchanged") {
  std::promise<std::string> heard;
  uint16_t code = 0;
  Server server{[&](WebSocketPeer& peer) {
    // A code of 0 leaves the closing to the client.
    if (code) peer.Close(code, "maintenance");
    while (peer.Receive()) {
    }
    heard.set_value(std::to_string(peer.closeCode()) + " " + peer.closeText());
  }};
  for (uint16_t own : {1000, 4000, 4505}) {
    // A promise can be fulfilled only once, so each connection gets a new one, before the client
    // connects.
    heard = {};
    code = own;
    WebSocket socket({.uri = server.uri()});
    Open(socket);
    WebSocketResult closed = Next(socket);
    CHECK(closed.kind == Kind::closed);
    CHECK(closed.closeCode == own);
    CHECK(closed.closeText == "maintenance");
    CHECK_FALSE(socket.isOpen());
    // Only the code is compared, so the client is free in what text it sends back.
    CHECK(heard.get_future().get().starts_with(std::to_string(own)));
  }

  heard = {};
  code = 0;
  WebSocket socket({.uri = server.uri()});
  Open(socket);
  socket.Send("last word");
  socket.Close(4001, "bye");
  // The socket counts as closed at once, yet the message sent before must still go out, be
  // confirmed and come ahead of the `closed` result.
  CHECK_FALSE(socket.isOpen());
  CHECK(Next(socket).kind == Kind::sent);
  WebSocketResult closed = Next(socket);
  CHECK(closed.kind == Kind::closed);
  CHECK(closed.closeCode == 4001);
  CHECK(heard.get_future().get() == "4001 bye");
}

TEST_CASE("a message beyond the limit closes the socket instead of arriving") {
  std::promise<std::string> heard;
  Server server{[&](WebSocketPeer& peer) {
    peer.Send("12345678");
    peer.Send("123456789");
    while (peer.Receive()) {
    }
    heard.set_value(std::to_string(peer.closeCode()) + " " + peer.closeText());
  }};
  // The limit is inclusive: the message of 8 bytes arrives, and the one of 9 closes the socket
  // with 1009, "message too big".
  WebSocket socket({.uri = server.uri(), .maxMessageSize = 8});
  Open(socket);
  CHECK(Next(socket).data == "12345678");
  CHECK(Next(socket).closeCode == 1009);
  CHECK(heard.get_future().get() == "1009 Maximum supported by client message size is: 8");
}

TEST_CASE("each error is reported once") {
  // The first server leaves without a closing frame. The second writes text where a frame should
  // begin: "n" is 0x6E, which sets reserved bits that must be zero.
  Server vanishing{[](WebSocketPeer&) {}},
      chatty{[](WebSocketPeer& peer) { peer.stream().Write("no frame at all"); }};
  HttpServer noSocket([](const HttpCall&) { return HttpReply{.status = 403}; });
  HttpServer wrongKey([](const HttpCall& call) {
    HttpReply reply = demo::AcceptWebSocket(call, [](WebSocketPeer& peer) { peer.Receive(); });
    // The client must compare this header with the value it derives from its own random key, which
    // a fixed text can't match.
    reply.headers.Set("Sec-WebSocket-Accept", "c29tZXRoaW5nIGVsc2U=");
    return reply;
  });
  struct Case {
    const char* what;
    std::string uri;
    bool opens;
  };
  for (const Case& at : {Case{"connection lost", vanishing.uri(), true},
                         {"broken frames", chatty.uri(), true},
                         {"refused", "ws://" + noSocket.address(), false},
                         {"wrong key", "ws://" + wrongKey.address(), false},
                         {"nobody there", "ws://127.0.0.1:1", false},
                         {"plain to elsewhere", "ws://example.invalid", false}}) {
    CAPTURE(at.what);
    WebSocket socket({.uri = at.uri});
    socket.Connect();
    if (at.opens) CHECK(Next(socket).kind == Kind::opened);
    WebSocketResult failed = Next(socket);
    CHECK(failed.kind == Kind::failed);
    CHECK(failed.error->message() != "");
    CHECK_FALSE(socket.isOpen());
    // Nothing may follow the failure, not even a `closed` result.
    CHECK_FALSE(socket.TakeResult());
  }
}

TEST_CASE("an aborted socket reports nothing, and the host map also works for sockets") {
  Server server{[](WebSocketPeer& peer) {
    peer.Send("hello");
    peer.Receive();
  }};
  TheHostMap().Set("front.example", server.http.address());
  // The host map leads this wss address to a server without TLS.
  WebSocket socket({.uri = "wss://front.example/game"});
  Open(socket);
  socket.Abort();
  CHECK_FALSE(socket.isOpen());
  // The server's "hello" may have arrived already, but an aborted socket must not hand it out.
  CHECK_FALSE(socket.TakeResult());
  CHECK_THROWS_AS(socket.Connect(), InvalidOperationError);

  WebSocket connecting({.uri = "wss://10.255.255.1/"});
  connecting.Connect();  // the destructor doesn't wait until the connection is made
}
