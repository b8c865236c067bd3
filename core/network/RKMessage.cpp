/*
 * Translates between RKMessage objects and the JSON bodies of packages. The two functions at the
 * end tell a mapper which reader handles which message name, one set for the client and one for
 * the server. A reader gets the raw body and returns a message, or null if there is nothing usable
 * in it. The Write methods go the other way and put the JSON text into a package.
 */
#include "core/network/RKMessage.h"

#include "core/logging/NetworkLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"
#include "libs/wprotocol/packages/WPackageBuilder.h"

namespace network {
namespace {

// Reads one message from the reader's current position and doesn't check what follows, so it
// serves for a whole body as well as for an item of an array.
std::shared_ptr<RKMessage> ReadMessage(JsonReader& in) {
  auto message = std::make_shared<RKMessage>();
  TableOf<RKMessage>().Read(message.get(), in, GameJson);
  return message;
}

bool HasBody(const MessageData& data) {
  if (data.Body().empty())
    CustomLog::LogError("Got package w/cmd_id " + data.MessageName() + " without data");
  return !data.Body().empty();
}

WMessagePtr ReadSingle(const MessageData& data) {
  if (!HasBody(data)) return nullptr;
  JsonReader in(data.Body());
  // The body can be the JSON value null, which isn't empty and so passes HasBody.
  if (in.TakeNull()) {
    CustomLog::LogError(Format("Problems with serialization of RKMessage: {0}", data.Body()));
    return nullptr;
  }
  std::shared_ptr<RKMessage> message = ReadMessage(in);
  in.ExpectEnd();
  return message;
}

// The client's variant, which also logs the message with its raw body. The server's fallback uses
// ReadSingle without this log.
WMessagePtr ReadAndLogSingle(const MessageData& data) {
  WMessagePtr message = ReadSingle(data);
  if (message) NetworkLog::LogReceive(message->MessageName(), data.Body());
  return message;
}

// Accepts an array or a single message, which becomes a sequence of one. An empty body gives null,
// but a body of JSON null gives an empty sequence.
WMessagePtr ReadSequance(const MessageData& data) {
  if (!HasBody(data)) return nullptr;
  auto sequance = std::make_shared<RKMessageSequance>();
  JsonReader in(data.Body());
  if (in.Peek() == JsonKind::array) {
    for (in.BeginArray(); in.NextItem();) {
      if (in.TakeNull()) continue;
      // Remembers where the item begins, so that the log gets this item's own text and not the
      // whole array.
      size_t begin = in.position();
      const RKMessage& message = *sequance->messages.emplace_back(ReadMessage(in));
      NetworkLog::LogReceive(message.cmd_id, data.Body().substr(begin, in.position() - begin));
    }
    in.ExpectEnd();
  } else if (WMessagePtr single = ReadAndLogSingle(data)) {
    // The cast is valid because ReadSingle creates nothing but RKMessage objects.
    sequance->messages.push_back(std::static_pointer_cast<RKMessage>(single));
  }
  return sequance;
}

// The same account has connected on another device. This becomes an ordinary error message of a back end.
WMessagePtr ReadDuplicateFound(const MessageData&) {
  auto message = std::make_shared<RKMessage>();
  message->cmd_id = "xclient.error";
  // `args` holds its JSON as text, so the object is built first and then converted.
  message->args.text = Json(Json::Object{{"fatal", 1},
                                         {"error_msg", "duplicate found"},
                                         {"type", "duplicate_found"},
                                         {"local_key", "error/duplicate_found/description"}})
                           .ToText();
  return message;
}

}  // namespace

// Changes just the writing of the ordinary string codec: an empty string is written as null.
// Reading stays as it is for strings.
const Codec RKMessage::TextOrNull = [] {
  Codec codec = CodecOf<std::string>();
  codec.write = [](const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
    const std::string& text = *static_cast<const std::string*>(value);
    if (text.empty())
      out.Null();
    else
      out.Text(text);
  };
  return codec;
}();

void RKMessage::ShootFailedToSendEvent() {
  onSendFailed.Raise(*this);
  // Drops the listeners after the call, so a second failure of the same message doesn't reach them
  // again.
  onSendFailed.Clear();
}

void RKMessage::Write(WPackageBuilder& package) const {
  std::string text = ToJson(*this);
  // Logs before the text is moved into the package.
  NetworkLog::LogSend(cmd_id, text);
  package.SetBody(std::move(text), WSupportedFormats::Json);
}

// Writes an array for any number of messages; none gives "[]". Unlike a single message, a sequence
// isn't logged here.
void RKMessageSequance::Write(WPackageBuilder& package) const {
  std::string text;
  JsonWriter out(text);
  out.BeginArray();
  for (const std::shared_ptr<RKMessage>& message : messages)
    TableOf<RKMessage>().Write(message.get(), out, GameJson);
  out.EndArray();
  package.SetBody(std::move(text), WSupportedFormats::Json);
}

void AddGameCommandsForClient(MessageToPackageMapper& mapper) {
  mapper.Register("xserver.FAIL", ReadDuplicateFound);
  mapper.Register("xserver.<cmd_id>", ReadAndLogSingle);  // this is the literal name, not a pattern
  mapper.Register(RKMessageSequance::messageName, ReadSequance);
}

// Names without a reader of their own are read as a single message.
void AddGameCommandsForServer(MessageToPackageMapper& mapper) { mapper.RegisterFallback(ReadSingle); }

}  // namespace network
