#include "libs/base/Base64.h"

#include <cstdint>

namespace base {
namespace {

constexpr std::string_view digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr std::string_view urlDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";

// Writes three bytes as four digits of six bits each. Adds no padding to the end.
std::string Encode(std::string_view bytes, std::string_view alphabet) {
  std::string text;
  text.reserve((bytes.size() + 2) / 3 * 4);
  uint32_t bits = 0;
  int count = 0;
  for (char byte : bytes) {
    bits = bits << 8 | uint8_t(byte);
    for (count += 8; count >= 6; count -= 6) text += alphabet[bits >> (count - 6) & 63];
  }
  if (count > 0) text += alphabet[bits << (6 - count) & 63];
  return text;
}

int ValueOf(char digit) {
  size_t value = digits.find(digit);
  if (value == std::string_view::npos) value = urlDigits.find(digit);
  return value == std::string_view::npos ? -1 : int(value);
}

}  // namespace

std::string ToBase64(std::string_view bytes) {
  std::string text = Encode(bytes, digits);
  text.resize((text.size() + 3) / 4 * 4, '=');
  return text;
}

std::string ToBase64Url(std::string_view bytes) { return Encode(bytes, urlDigits); }

std::optional<std::string> FromBase64(std::string_view text) {
  if (size_t padding = text.find('='); padding != std::string_view::npos) {
    if (text.size() % 4 != 0 || text.size() - padding > 2 || text.back() != '=') return std::nullopt;
    text = text.substr(0, padding);
  }
  if (text.size() % 4 == 1) return std::nullopt;

  std::string bytes;
  bytes.reserve(text.size() * 3 / 4);
  uint32_t bits = 0;
  int count = 0;
  for (char digit : text) {
    int value = ValueOf(digit);
    if (value < 0) return std::nullopt;
    bits = bits << 6 | uint32_t(value);
    if ((count += 6) >= 8) bytes += char(bits >> (count -= 8));
  }
  return bytes;
}

}  // namespace base
