/*
 * Reads and writes a record whose type isn't known while the JSON is parsed.
 */
#include "core/commands/payloads/AnyRecord.h"

namespace payloads {

void AnyRecord::Read(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  AnyRecord& any = *static_cast<AnyRecord*>(value);
  // Clears the old record first; otherwise Write would prefer it to the new text. A JSON null
  // leaves the object empty.
  any = {};
  if (!in.TakeNull()) any._unread = in.ReadRaw();
}

void AnyRecord::Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle& style) {
  const AnyRecord& any = *static_cast<const AnyRecord*>(value);
  // A record is written by its own codec. Text never converted goes out unchanged.
  if (any._record)
    any._codec->write(*any._codec, any._record.get(), out, style);
  else if (any._unread.empty())
    out.Null();
  else
    out.Raw(any._unread);
}

// Copying shares the record instead of cloning it.
const Codec AnyRecord::codec{
    .kind = Codec::Kind::dynamic,
    .read = Read,
    .write = Write,
    .copy = [](const Codec&, void* to,
               const void* from) { *static_cast<AnyRecord*>(to) = *static_cast<const AnyRecord*>(from); },
    .absent = [](const void* value) { return static_cast<const AnyRecord*>(value)->isNull(); }};

}  // namespace payloads
