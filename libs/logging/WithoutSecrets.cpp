#include "libs/logging/WithoutSecrets.h"

#include "libs/base/Text.h"

namespace logging {

namespace {

bool IsSecret(std::string_view name) {
  std::string small = ToLower(name);
  auto has = [&](std::string_view part) { return small.find(part) != std::string::npos; };
  // An "author" isn't secret, but an "authorization" is. "tokens" are secret only with "access" or "refresh":
  // players also pay with tokens.
  if (has("auth") && (!has("author") || has("authoriz"))) return true;
  if (has("token") && (!has("tokens") || has("access") || has("refresh"))) return true;
  for (std::string_view part :
       {"passw", "secret", "signature", "credential", "receipt", "session_id", "sessionid", "device_id"})
    if (has(part)) return true;
  return small == "sid" || small == "sig";
}

int HexDigit(char c) {
  if (c >= '0' && c <= '9') return c - '0';
  c |= 0x20;
  return c >= 'a' && c <= 'f' ? c - 'a' + 10 : -1;
}

// Reads a text by characters, and decodes percent signs: "%22" is one quote.
class Reader {
 public:
  Reader(std::string_view text, size_t at) : _text(text), _at(at) { Read(); }
  size_t at() const { return _at; }
  bool atEnd() const { return _at >= _text.size(); }
  char character() const { return _character; }  // 0 at the end
  bool isEncoded() const { return _length == 3; }
  bool isOneOf(std::string_view characters) const {
    return !atEnd() && characters.find(_character) != std::string_view::npos;
  }
  bool isName() const {
    char small = _character | 0x20;
    return (small >= 'a' && small <= 'z') || (_character >= '0' && _character <= '9') || isOneOf("_-");
  }
  void Next() {
    _at += _length;
    Read();
  }
  // Returns how many characters it has skipped.
  int Skip(std::string_view characters) {
    int count = 0;
    for (; isOneOf(characters); Next()) ++count;
    return count;
  }

  // Skips the quoted text that begins here. Its quotes may be escaped, as in JSON inside JSON.
  void SkipQuoted() {
    const int backslashes = Skip("\\");
    const char quote = _character;
    for (Next(); !atEnd();) {
      bool closes = Skip("\\") <= backslashes && _character == quote;
      Next();
      if (closes) return;
    }
  }
  bool isQuoted() const {
    Reader ahead = *this;
    ahead.Skip("\\");
    return ahead.isOneOf("\"'");
  }
  // Skips the value after a ":" or "=". If that separator was percent-encoded, characters such as "%26" can
  // end the value, too.
  void SkipValue(char separator, bool encoded) {
    if (isQuoted()) {
      SkipQuoted();
    } else if (isOneOf("{[")) {
      int depth = 0;
      do {
        if (isQuoted()) {
          SkipQuoted();
          continue;
        }
        depth += isOneOf("{[") - isOneOf("}]");
        Next();
      } while (depth > 0 && !atEnd());
    } else {
      std::string_view ends = separator == '=' ? "&;# \r\n\"" : ",}]\r\n\"";
      while (!atEnd() && !(isOneOf(ends) && (encoded || !isEncoded()))) Next();
    }
  }

 private:
  void Read() {
    _length = 1;
    _character = atEnd() ? 0 : _text[_at];
    if (_character != '%' || _at + 2 >= _text.size()) return;
    int high = HexDigit(_text[_at + 1]), low = HexDigit(_text[_at + 2]);
    if (high < 0 || low < 0) return;
    _character = char(high << 4 | low);
    _length = 3;
  }

  std::string_view _text;
  size_t _at;
  size_t _length = 1;
  char _character = 0;
};

}  // namespace

std::string WithoutSecrets(std::string_view text) {
  std::string shown;
  size_t copied = 0;
  for (Reader reader(text, 0); !reader.atEnd();) {
    std::string name;
    for (; reader.isName(); reader.Next()) name += reader.character();
    if (name.empty()) {
      reader.Next();
      continue;
    }
    Reader value = reader;
    value.Skip("\\\"' ");
    if (!value.isOneOf(":=") || !IsSecret(name)) continue;
    char separator = value.character();
    bool encoded = value.isEncoded();
    value.Next();
    value.Skip(" ");
    shown.append(text.substr(copied, value.at() - copied)).append("***");
    value.SkipValue(separator, encoded);
    copied = value.at();
    reader = value;
  }
  return shown.append(text.substr(copied));
}

}  // namespace logging
