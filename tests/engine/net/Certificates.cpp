#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <openssl/ssl.h>
#include <openssl/x509.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "engine/net/WebRequest.h"
#include "engine/net/WebSocket.h"
#include "tests/engine/net/Waiting.h"

using namespace engine;

namespace {

// A certificate for this machine that nobody vouches for.
void GiveCertificate(SSL_CTX* context) {
  EVP_PKEY* key = EVP_EC_gen("P-256");
  X509* certificate = X509_new();
  X509_gmtime_adj(X509_getm_notBefore(certificate), 0);
  X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
  X509_set_pubkey(certificate, key);
  X509_NAME* name = X509_get_subject_name(certificate);
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"),
                             -1, -1, 0);
  X509_set_issuer_name(certificate, name);
  X509_sign(certificate, key, EVP_sha256());
  SSL_CTX_use_certificate(context, certificate);
  SSL_CTX_use_PrivateKey(context, key);
  X509_free(certificate);
  EVP_PKEY_free(key);
}

// Encrypts with that certificate, and greets whoever accepts it.
class TlsServer {
 public:
  TlsServer() {
    GiveCertificate(_context);
    sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof place;
    auto* address = reinterpret_cast<sockaddr*>(&place);
    REQUIRE(bind(_socket, address, size) == 0);
    REQUIRE(listen(_socket, 8) == 0);
    getsockname(_socket, address, &size);
    port = ntohs(place.sin_port);
    _thread = std::thread([this] { Serve(); });
  }
  ~TlsServer() {
    shutdown(_socket, SHUT_RDWR);
    _thread.join();
    close(_socket);
    SSL_CTX_free(_context);
  }
  int port = 0;
  std::atomic<int> accepted = 0, refused = 0;

 private:
  void Serve() {
    for (int peer; (peer = accept(_socket, nullptr, nullptr)) >= 0; close(peer)) {
      SSL* tls = SSL_new(_context);
      SSL_set_fd(tls, peer);
      char bytes[1024];
      bool trusted = SSL_accept(tls) == 1 && SSL_read(tls, bytes, sizeof bytes) > 0;
      ++(trusted ? accepted : refused);
      SSL_free(tls);
    }
  }

  SSL_CTX* _context = SSL_CTX_new(TLS_server_method());
  int _socket = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  std::thread _thread;
};

}  // namespace

TEST_CASE("nothing is sent to a server whose certificate nobody vouches for") {
  TlsServer server;
  std::string place = "localhost:" + std::to_string(server.port);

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

  RunUntil([&] { return server.refused == 2; });
  CHECK(server.accepted == 0);
}
