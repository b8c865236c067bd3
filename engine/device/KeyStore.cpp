/*
 * Encrypts short texts with AES-256-GCM under a key that is kept in a file in the persistent
 * folder. Protect draws a fresh nonce, encrypts the text and joins nonce, ciphertext and tag into
 * Base64; Unprotect cuts the same parts out again. Both go through Crypt, which fetches the key
 * with DeviceKey on every call, so the first use creates the key file.
 */
#include "engine/device/KeyStore.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <memory>

#include "engine/device/Device.h"
#include "engine/device/Digests.h"
#include "engine/device/FileRoot.h"
#include "libs/base/Base64.h"
#include "libs/base/Errors.h"

namespace engine {
namespace {

// An encrypted text consists of a nonce, the AES-256-GCM ciphertext and the tag, in this order.
constexpr size_t keySize = 32, nonceSize = 12, tagSize = 16;
constexpr std::string_view keyFile = "device.key";

unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

std::string RandomBytes(size_t count) {
  std::string bytes(count, 0);
  if (RAND_bytes(Bytes(bytes), int(count)) != 1) throw IoError("The system gives no random bytes");
  return bytes;
}

std::string DeviceKey() {
  FileRoot folder(TheDevice().persistentFolder);
  std::string key = folder.Read(keyFile).value_or("");
  // A missing key file and one of the wrong length are treated alike: a new random key takes its
  // place, and texts encrypted with the old key can't be decrypted any more.
  if (key.size() != keySize) folder.Write(keyFile, key = RandomBytes(keySize));
  return key;
}

// If `seal` is set, encrypts `text` in place and sets `tag`. Otherwise decrypts it, and returns false if
// `tag` doesn't match.
bool Crypt(bool seal, std::string nonce, std::string& text, std::string& tag) {
  std::string key = DeviceKey();
  std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(),
                                                                    EVP_CIPHER_CTX_free);
  int length = 0;
  // The order of the steps matters. When decrypting, the tag must be set before
  // EVP_CipherFinal_ex, which compares it; when encrypting, the tag can be fetched only after that
  // call.
  return cipher &&
         EVP_CipherInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, Bytes(key), Bytes(nonce), seal) == 1 &&
         EVP_CipherUpdate(cipher.get(), Bytes(text), &length, Bytes(text), int(text.size())) == 1 &&
         (seal || EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, tagSize, tag.data()) == 1) &&
         EVP_CipherFinal_ex(cipher.get(), Bytes(text) + length, &length) == 1 &&
         (!seal || EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, tagSize, tag.data()) == 1);
}

}  // namespace

std::string KeyStore::NewSecret() { return Sha256(RandomBytes(keySize)).substr(0, 32); }

std::string KeyStore::Protect(std::string_view text) {
  std::string nonce = RandomBytes(nonceSize), bytes(text), tag(tagSize, 0);
  if (!Crypt(true, nonce, bytes, tag)) throw IoError("The text can't be encrypted");
  return ToBase64(nonce + bytes + tag);
}

std::optional<std::string> KeyStore::Unprotect(std::string_view sealed) {
  std::string all = FromBase64(sealed).value_or("");
  // An empty text is sealed as 12 + 0 + 16 = 28 bytes, so fewer can't be valid, and the
  // subtraction below would wrap around. Input that FromBase64 rejects becomes an empty string and
  // ends here too.
  if (all.size() < nonceSize + tagSize) return std::nullopt;
  std::string text = all.substr(nonceSize, all.size() - nonceSize - tagSize),
              tag = all.substr(all.size() - tagSize);
  return Crypt(false, all.substr(0, nonceSize), text, tag) ? std::optional(text) : std::nullopt;
}

}  // namespace engine
