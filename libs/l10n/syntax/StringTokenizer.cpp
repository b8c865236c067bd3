/*
 * Turns a template into steps in postfix order: operands first, then the call or concatenation
 * that takes them. One reader consumes the source from the front; its methods share the unread
 * text, the token list and the call depth. A level of text and tags can contain calls, and their
 * operands are read as levels again. A broken template ends the whole read with a ParseException.
 */
#include "libs/l10n/syntax/StringTokenizer.h"

#include "libs/base/Text.h"
#include "libs/l10n/L10nErrors.h"

namespace l10n {
namespace {

constexpr int DeepestCall = 100;  // nested calls; more could overflow the stack

class Reader {
 public:
  explicit Reader(std::string_view source) : _source(source), _rest(source) {}

  std::vector<ParsedToken> Read() && {
    ReadLevel();
    if (!_rest.empty()) throw ParseException(UnexpectedSymbol());
    return std::move(_tokens);
  }

 private:
  // Reads the whole template, or one operand of a function call.
  void ReadLevel() {
    // Counts the results that this level leaves for Concat; a tag is counted by the loop's own
    // increment. "Hello [name]!" gives text, argument, text and a Concat of 3.
    size_t parts = 0;
    for (;; ++parts) {
      std::string text = ReadText(_depth > 0 ? "[,]" : "[]", _depth > 0);
      if (!text.empty()) {
        _tokens.push_back({TokenType::PlainText, std::move(text)});
        ++parts;
      }
      if (!Skip("[")) break;
      ReadTag();
    }
    // An empty level still yields one empty text, because a call counts on one result per operand.
    if (parts == 0) _tokens.push_back({TokenType::PlainText});
    if (parts > 1) _tokens.push_back({TokenType::Concat, "", parts});
  }

  void ReadTag() {
    if (_rest.empty()) throw EndOfLine("");
    if (!ReadReference()) {
      std::string name = ReadText(",]", true);
      if (_rest.starts_with(','))
        ReadCall(std::move(name));
      else
        AddBareReference(std::move(name));
    }
    if (!Skip("]")) throw ParseException(UnexpectedSymbol() + ". Should be one of ']'");
  }

  bool ReadReference() {
    if (!Skip("_") && !Skip("$$")) return false;
    _tokens.push_back({TokenType::NamedArgument, ReadText(",]", true)});
    return true;
  }

  void AddBareReference(std::string name) {
    if (name.empty()) throw ParseException("Argument name expected");
    auto fault = [&](std::string_view what) {
      return ParseException(Format("Argument name '{0}' cannot {1}", name, what));
    };
    if (name.starts_with('.')) throw fault("start with '.'");
    if (name.ends_with('.')) throw fault("end with '.'");
    if (name.find(' ') != name.npos) throw fault("contain spaces");
    _tokens.push_back({TokenType::NamedArgument, std::move(name)});
  }

  void ReadCall(std::string name) {
    if (++_depth > DeepestCall) throw ParseException("Tags are nested too deeply");
    size_t count = 0;
    for (; Skip(","); ++count) {
      if (_rest.empty()) throw EndOfLine("");
      while (Skip(" ")) continue;
      // A reference takes the whole operand: "_n kg" names the argument "n kg".
      if (!ReadReference()) ReadLevel();
    }
    --_depth;
    _tokens.push_back({TokenType::FunctionCall, std::move(name), count});
  }

  // Copies text up to a stop sign, which stays unread. A backslash is dropped only before a sign
  // that can be escaped here: "\," gives "," in a tag, but keeps both characters outside. In a tag
  // the source must not end, so callers there can rely on a next character.
  std::string ReadText(std::string_view stops, bool inTag) {
    std::string_view escaped = inTag ? "[\\]," : "[\\]";
    std::string text;
    for (; !_rest.empty() && stops.find(_rest[0]) == stops.npos; _rest.remove_prefix(1)) {
      if (_rest[0] == '\\' && _rest.size() > 1 && escaped.find(_rest[1]) != escaped.npos)
        _rest.remove_prefix(1);
      text += _rest[0];
    }
    if (inTag && _rest.empty()) throw EndOfLine(stops);
    return text;
  }

  bool Skip(std::string_view signs) {
    if (!_rest.starts_with(signs)) return false;
    _rest.remove_prefix(signs.size());
    return true;
  }

  // Needs unread text, because it quotes the next character. Positions start at 0: for "a]" it is
  // 1.
  std::string UnexpectedSymbol() const {
    return Format("Unexpected symbol '{0}' at position {1}", _rest[0],
                  Utf16Length(_source.substr(0, _source.size() - _rest.size())));
  }
  static ParseException EndOfLine(std::string_view expected) {
    return ParseException(Format("Unexpected end of line. Should be one of '{0}'", expected));
  }

  std::string_view _source, _rest;
  std::vector<ParsedToken> _tokens;
  int _depth = 0;
};

}  // namespace

bool ParsedToken::operator==(const ParsedToken& other) const {
  return Type == other.Type && Value == other.Value &&
         (Type != TokenType::FunctionCall || ArgsCount == other.ArgsCount);
}

std::string ParsedToken::ToString() const {
  // In the order of TokenType, whose value is the index.
  constexpr std::string_view labels[] = {"[Text]", "[Arg] ", "[Func]", "[Concat]"};
  return Format("{0} '{1}' {2}", labels[size_t(Type)], Value, ArgsCount ? std::to_string(ArgsCount) : "");
}

std::vector<ParsedToken> StringTokenizer::TokenizeString(std::string_view str) { return Reader(str).Read(); }

}  // namespace l10n
