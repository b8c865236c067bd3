/*
 * Runs web requests and WebSockets against a TLS server on this machine, to check when the client
 * accepts a certificate and what it sends. Each server signs its own certificate, and Vouch()
 * publishes it in `vouchedFor`, where the replaced X509_verify_cert picks it up. Vouch() therefore
 * has to come before the client connects. The server answers on RawServer's thread and counts its
 * clients in atomics, which the tests read from the main thread.
 */
#include <dlfcn.h>
#include <doctest/doctest.h>
#include <openssl/ssl.h>
#include <openssl/x509.h>

#include "engine/net/HttpServer.h"
#include "engine/net/WebRequest.h"
#include "engine/net/WebSocket.h"
#include "tests/engine/net/RawServer.h"
#include "tests/engine/net/Waiting.h"

using namespace engine;

namespace {

// Null means that no certificate is added to the check. The pointer is borrowed from the server's
// context, which must outlive its use here.
std::atomic<X509*> vouchedFor;

// Gives the TLS context a self-signed certificate for `host`.
void GiveCertificate(SSL_CTX* context, const char* host) {
  EVP_PKEY* key = EVP_EC_gen("P-256");
  X509* certificate = X509_new();
  // Valid from now on for 3600 s, one hour.
  X509_gmtime_adj(X509_getm_notBefore(certificate), 0);
  X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
  X509_set_pubkey(certificate, key);
  // This name belongs to the certificate: changing it changes the subject, and it must not be
  // freed here.
  X509_NAME* name = X509_get_subject_name(certificate);
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>(host), -1, -1,
                             0);
  // The issuer equals the subject and the key signs itself, so no other certificate is needed to
  // complete the chain.
  X509_set_issuer_name(certificate, name);
  // Has to follow all the setters, because the signature covers what they set.
  X509_sign(certificate, key, EVP_sha256());
  SSL_CTX_use_certificate(context, certificate);
  SSL_CTX_use_PrivateKey(context, key);
  // The context holds its own references to both, so these can go.
  X509_free(certificate);
  EVP_PKEY_free(key);
}

// A TLS server. Clients trust its self-signed certificate only after Vouch().
class TlsServer {
 public:
  explicit TlsServer(const char* host = "localhost") { GiveCertificate(_context.get(), host); }
  // Runs before the members are destroyed, so the global is cleared while the context still owns
  // the certificate.
  ~TlsServer() { vouchedFor = nullptr; }
  void Vouch() { vouchedFor = SSL_CTX_get0_certificate(_context.get()); }
  std::string place() const { return _server.place(); }
  std::atomic<int> accepted = 0, refused = 0;
  std::atomic<int> resumed = 0;  // how many accepted clients resumed an earlier TLS session
  std::string redirect;          // where clients are redirected; if empty, they get a WebSocket message

 private:
  // Handles one connection on RawServer's thread. RawServer closes the socket afterwards, so only
  // the TLS object is freed here.
  void Serve(int peer) {
    SSL* tls = SSL_new(_context.get());
    SSL_set_fd(tls, peer);
    char bytes[1024] = {};
    // A client counts as accepted only if its request arrives after the handshake. Reading one
    // byte less than the buffer holds leaves a final zero, which Upgrade() needs to take `bytes`
    // as a string.
    bool trusted = SSL_accept(tls) == 1 && SSL_read(tls, bytes, sizeof bytes - 1) > 0;
    if (trusted) resumed += SSL_session_reused(tls);
    ++(trusted ? accepted : refused);
    if (trusted) {
      std::string answer = "HTTP/1.1 307 Moved\r\nLocation: " + redirect +
                           "\r\nConnection: close\r\nContent-Length: 0\r\n\r\n";
      // The frame's header announces one binary message whose length stands in the next two bytes:
      // 0xC350 is 50,000, the number of x's.
      if (redirect.empty())
        answer = RawServer::Upgrade(bytes) + "\x82\x7E\xC3\x50" + std::string(50'000, 'x');
      SSL_write(tls, answer.data(), int(answer.size()));
      // Waits until the client sends more or hangs up, so that the connection isn't closed right
      // behind the answer.
      SSL_read(tls, bytes, sizeof bytes);
    }
    SSL_free(tls);
  }

  std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)> _context{SSL_CTX_new(TLS_server_method()), SSL_CTX_free};
  // Declared last, so that it is destroyed first: its destructor joins the thread that uses the
  // context, the counters and `redirect`.
  RawServer _server{[this](int peer) { Serve(peer); }};
};

}  // namespace

// Replaces the TLS library's check of certificates, so that the client trusts `vouchedFor`.
extern "C" int X509_verify_cert(X509_STORE_CTX* check) {
  // The store takes a reference of its own.
  if (X509* certificate = vouchedFor) X509_STORE_add_cert(X509_STORE_CTX_get0_store(check), certificate);
  // RTLD_NEXT finds the definition behind this one, the library's own, which then does the real
  // check. A plain call by name would end up here again.
  return reinterpret_cast<int (*)(X509_STORE_CTX*)>(dlsym(RTLD_NEXT, "X509_verify_cert"))(check);
}

TEST_CASE("messages are encrypted once the server's certificate is trusted") {
  TlsServer server;
  server.Vouch();
  WebSocket socket({.uri = "wss://" + server.place()});
  socket.Connect();
  std::optional<WebSocketResult> result;
  // Passes over the `opened` result, so that `result` ends up holding the message.
  RunUntil([&] { return (result = socket.TakeResult()) && result->kind != WebSocketResultKind::opened; });
  CHECK(result->data.size() == 50'000);
}

TEST_CASE("a message for an encrypted connection is never sent over an unencrypted one") {
  std::atomic<int> heard = 0;
  HttpServer open([&](const HttpCall&) {
    ++heard;
    return HttpReply{};
  });
  TlsServer server;
  server.Vouch();
  server.redirect = "http://" + open.address();
  WebRequest request("https://" + server.place(), "POST");
  request.SetBody("secret", "text/plain");
  request.Send();
  RunUntil([&] { return request.isDone(); });
  // The first server was reached and answered with the redirect, but the request ends as a failure
  // there.
  CHECK(request.status() == 0);
  CHECK(server.accepted == 1);
  CHECK(heard == 0);
}

TEST_CASE("a client that connects to a server again resumes its TLS session") {
  TlsServer server;
  server.Vouch();
  server.redirect = "http://" + server.place();  // not followed, because it is unencrypted
  // Each round makes a new WebRequest, so the session must outlive the request that began it. The
  // first round has nothing to resume, hence one resumption for two clients.
  for (int i = 0; i < 2; ++i) {
    WebRequest request("https://" + server.place());
    request.Send();
    RunUntil([&] { return request.isDone(); });
  }
  CHECK(server.accepted == 2);
  CHECK(server.resumed == 1);
}

TEST_CASE("nothing is sent to a server whose certificate is untrusted or belongs to another host") {
  bool isVouchedFor = false;
  // The test runs once for each SUBCASE, first with `isVouchedFor` false and then with true.
  SUBCASE("the certificate is untrusted") {}
  SUBCASE("the certificate belongs to another host") { isVouchedFor = true; }
  TlsServer server(isVouchedFor ? "elsewhere" : "localhost");
  if (isVouchedFor) server.Vouch();
  std::string place = server.place();

  WebRequest request("https://" + place);
  request.Send();
  RunUntil([&] { return request.isDone(); });
  CHECK(request.status() == 0);
  CHECK(request.error().find("certificate") != std::string::npos);

  WebSocket socket({.uri = "wss://" + place});
  socket.Connect();
  std::optional<WebSocketResult> result;
  RunUntil([&] { return (result = socket.TakeResult()).has_value(); });
  REQUIRE(result->kind == WebSocketResultKind::failed);
  CHECK(result->error->message().find("certificate") != std::string::npos);

  // The server counts on its own thread, perhaps after the client has reported its error. The two
  // are the web request and the WebSocket.
  RunUntil([&] { return server.refused == 2; });
  CHECK(server.accepted == 0);
}
