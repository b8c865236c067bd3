/*
 * Packs a value into a text whose first letter tells how to read it back. SerializeValue puts the
 * value into the text if it fits, or else starts a Save, notes it in `_saves` while it runs, and
 * returns the new id without waiting. DeserializeValue decodes the first kind at once and passes
 * the second to Fetch, which waits for a Save of the same id that is still running. Both ways
 * report their end through the reader's `finish`.
 */
#include "social_sdk/api/PayloadSerializer.h"

#include <cmath>

#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"
#include "libs/base/Random.h"
#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {

// The first letter of a payload: the value itself follows (INPLACE), or its id on the backend (EXTERNAL).
constexpr char INPLACE_PLAIN = 'A', INPLACE_JSON = 'B', EXTERNAL_PLAIN = 'C', EXTERNAL_JSON = 'D',
               EXTERNAL_PLAIN_SHORT = 'X', EXTERNAL_JSON_SHORT = 'Y';

struct ApiResponsePayload : ApiResponseBase {
  Json payload;
  FIELDS_AFTER(ApiResponseBase, payload)
};

// Sends the request. If that fails, the answer contains the error.
IBrambleTask<ApiResponsePayload> Ask(Ref<IHttpManager> http, ApiRequest request, CancellationToken token) {
  // SerializeValue and DeserializeValue don't await Save and Fetch, so an exception would reach
  // nobody. As an answer, it is handled like an error of the backend.
  try {
    co_return co_await HttpExtentions::RegisterRequest<ApiResponsePayload>(http, request, token);
  } catch (...) {
    co_return ApiResponsePayload{{ApiError::FromException(ErrorPtr::Current())}};
  }
}

}  // namespace

std::optional<std::string> PayloadSerializer::SerializeValue(const Json& input, int32_t maxlen,
                                                             CancellationToken token) {
  std::string body = input.isText() ? input.AsText() : input.ToText();
  if (input.isNull() || body.empty()) return std::nullopt;
  bool plain = input.isText() || input.isNumber();
  // Base64 makes four characters of three bytes, so a body of 300 bytes takes 401 with its prefix.
  // The external form takes 33: a prefix and 32 hex digits.
  std::string text = (plain ? INPLACE_PLAIN : INPLACE_JSON) + Tools::ConvertStrToBase64(body, true);
  if (std::ssize(text) <= maxlen) return text;

  std::string id = NewId();
  Log::Assert(_session != nullptr, "You are trying to serialize EXTERNAL value, but _session is not set");
  Log::Assert(bool(_http), "You are trying to serialize EXTERNAL value, but _http is not set");
  // Save removes its own entry when it ends. A task that has already ended must not be added, or
  // its entry would stay.
  if (IBrambleTask<> save = Save(id, std::move(body), token); save.isPending()) _saves.Set(id, save);
  return (plain ? EXTERNAL_PLAIN : EXTERNAL_JSON) + id;
}

std::string PayloadSerializer::NewId() const {
  Log::Assert(!_settings.userId.empty(), "UserId is not set for the PayloadSerializerSettings");
  std::optional<int32_t> user = ParseNumber<int32_t>(_settings.userId);
  if (!user) throw FormatError("The user id of a stored payload must be a number of 32 bits");
  double now = TheClock().utcNow();
  // User 255 at the time 1700000000123 gives 0000000000FF, 6553F100 and 007B, followed by eight
  // random digits. The cast to uint32 keeps a negative user id within its twelve digits.
  return Format("{0:X12}{1:X8}{2:X4}{3:X8}", uint32_t(*user), ToUint32(now / 1000),
                ToUint32(RoundToEven(std::fmod(now, 1000))),
                ToUint32(RoundToEven(Chance().Unit() * INT32_MAX)));
}

IBrambleTask<> PayloadSerializer::Save(std::string id, std::string body, CancellationToken token) {
  ApiRequest request(_session, "api/payload/set", Json::Object{{"id", id}, {"data", body}});
  ApiResponsePayload answer = co_await Ask(_http, request, token);
  // The entry stays until the backend has answered, so that Fetch can wait for it. It goes after a
  // failure too, because Ask turns exceptions into answers.
  _saves.Remove(id);
  if (answer.error)
    Log::Error("Payload: '{0}' hasn't been saved: {1}", id, WithoutSecrets(answer.error->message));
  else
    Log::Trace("Payload: '{0}' saved", id);
}

void PayloadSerializer::DeserializeValue(std::string input, CancellationToken token, Reader reader) {
  std::optional<std::string> error;
  // For an empty input, this reads the terminating zero character and ends in the default case.
  switch (input[0]) {
    case EXTERNAL_PLAIN:
    case EXTERNAL_PLAIN_SHORT:
    case EXTERNAL_JSON:
    case EXTERNAL_JSON_SHORT:
      Fetch(std::move(input), token, std::move(reader));
      return;
    case INPLACE_PLAIN:
    case INPLACE_JSON:
      try {
        std::string body = Tools::ConvertStrFromBase64(input.substr(1));
        reader.convert(input[0] == INPLACE_JSON ? Tools::JSONDeserialize<Json>(body) : Json(body));
      } catch (const Error& failure) {
        Log::Exception(
            ErrorPtr::Current(),
            Format("PayloadSerializer.Deserialize failed for a value with prefix '{0}'", input[0]));
        error = failure.Describe();
      }
      break;
    default:
      error = "Unrecognized prefix: " + input.substr(0, 1) + " in message = " + input;
      Log::Error("PayloadSerializer.Deserialize: " + *error);
  }
  // This runs before Deserialize returns, when `onReady` has no listeners yet, so callers must
  // look at isReady() first.
  reader.finish(error);
}

IBrambleTask<> PayloadSerializer::Fetch(std::string input, CancellationToken token, Reader reader) {
  Log::Assert(_session != nullptr, "You are trying to deserialize EXTERNAL value, but _session is not set");
  if (const IBrambleTask<>* save = _saves.Find(input.substr(1))) co_await *save;
  Log::Assert(bool(_http), "You are trying to deserialize EXTERNAL value, but _http is not set");
  // The backend gets the whole text here, prefix included, whereas Save sent the bare id.
  ApiRequest request(_session, "api/payload/decode", Json::Object{{"payload", input}});
  ApiResponsePayload answer = co_await Ask(_http, request, token);

  std::optional<std::string> error;
  if (answer.error) {
    error = answer.error->message;
  } else if (answer.payload.isNull()) {
    error = "Server does not contain data by requested ID " + input;
  } else {
    try {
      reader.convert(answer.payload);
    } catch (const Error& failure) {
      Log::Exception(ErrorPtr::Current(), "PayloadSerializer.Deserialize failed on async deserialize");
      error = Format("Deserialization of the server result data ({0}) failed with exception = {1}",
                     answer.payload.ToText(), failure.Describe());
    }
  }
  // `finish` calls the listeners of `onReady`, whose errors would otherwise end in a task that
  // DeserializeValue doesn't await.
  CatchAndLog("a payload is ready", [&] { reader.finish(error); });
}

}  // namespace social_sdk
