#include "game/data/library/SimpleDict.h"

#include "core/filesync/IDictSyncSystem.h"
#include "core/storage/IWritableStorage.h"
#include "game/data/settings/ISettingsDict.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace data {
namespace {

// Leaves out of a data file what can't be read: the innermost entry of a list or map that it stands in, or
// else the member of the file's own record.
class Sieve {
 public:
  using Read = std::function<void(const Json&)>;  // raises an error for what can't be read

  explicit Sieve(std::string_view file) : _file(file) {}

  // Removes what can't be read from the value. False when the value can't be read even so.
  bool Clean(Json& value, const Codec& form, const Read& read, bool isInEntry = false) {
    if (CanRead(value, read)) return true;
    if (form.kind == Codec::Kind::optional) return Clean(value, *form.item(), read, isInEntry);

    if (form.kind == Codec::Kind::list && value.isArray()) {
      Json::Array kept;
      for (const Json& item : value.items()) {
        Json one = item;
        if (Clean(one, *form.item(), [&](const Json& piece) { read(Json::Array{piece}); }, true))
          kept.push_back(std::move(one));
        else
          LogLast();
      }
      value = std::move(kept);
    } else if ((form.kind == Codec::Kind::map || form.kind == Codec::Kind::record) && value.isObject()) {
      const bool isRecord = form.kind == Codec::Kind::record;
      Json::Object kept;
      for (const auto& entry : value.members()) {
        const RecordTable::Field* field = isRecord ? form.record()->Find(entry.key) : nullptr;
        if (isRecord && !field) continue;  // the record has no such member
        Json one = entry.value;
        if (Clean(
                one, isRecord ? *field->codec : *form.item(),
                [&](const Json& piece) { read(Json::Object{{entry.key, piece}}); }, isInEntry || !isRecord))
          kept.Set(entry.key, std::move(one));
        else if (isRecord && isInEntry)
          return false;  // an entry is worth nothing without one of its members
        else
          LogLast();
      }
      value = std::move(kept);
    } else {
      return false;
    }
    return CanRead(value, read);
  }

  const std::string& lastProblem() const { return _problem; }

 private:
  bool CanRead(const Json& value, const Read& read) {
    try {
      read(value);
      return true;
    } catch (const Error& error) {
      _problem = error.message();
      return false;
    }
  }
  void LogLast() const {
    CustomLog::LogErrorWithRovlogs(Format("A part of {0} is left out: {1}", _file, _problem));
  }

  std::string_view _file;
  std::string _problem;
};

}  // namespace

SimpleDict::SimpleDict(IIoC& ioc, std::string_view dictName)
    : _ioc(ioc), _dictName(dictName), _filePath(Format("dict/{0}.json", dictName)) {
  // The settings say what the fixed-point numbers of all other files mean.
  if (dictName != ISettingsDict::dictName) ioc.TryGetClass<ISettingsDict>();
  if (Ref<IDictSyncSystem> sync = ioc.TryGetClass<IDictSyncSystem>())
    sync->RegisterForReSync(_dictName, {this, &SimpleDict::ReadFile});
}

void SimpleDict::ReadFile() {
  IWritableStorage& storage = _ioc.Require<IWritableStorage>();
  std::optional<std::string> text;
  try {
    text = storage.readText(_filePath);
    if (!text) throw IoError("it is missing");
    JsonReader in(*text, JsonReader::relaxed);
    if (in.Peek() != JsonKind::object) in.Fail("expected an object");
    Parse(in);
    _isWorthAsking = false;
  } catch (const Error& error) {
    CustomLog::LogErrorWithRovlogs(
        Format("{0} {1}: {2}", text ? "Unable to parse library at path" : "Unable to read file at path",
               _filePath, error.what()));
    Guarded("a damaged dictionary", [&] { storage.removeFile(_filePath); });
    Ref<IDictSyncSystem> sync = _ioc.TryGetClass<IDictSyncSystem>();
    // If the host itself lacks the file, or has it in this form, asking again doesn't help.
    if (sync && text && std::exchange(_isWorthAsking, false)) sync->onUnreadable.Raise();
  }
}

void SimpleDict::ReadRecords(JsonReader& in, const std::function<void(const std::string&)>& read) const {
  int faulty = 0, sound = 0;
  std::string_view key;
  for (in.BeginObject(); in.NextKey(key);) {
    std::string name(key);
    JsonReader rest = in;
    // Only this record, so that the place of an error isn't searched for in the whole file each time.
    in = JsonReader(rest.ReadRaw(), JsonReader::relaxed);
    try {
      if (in.Peek() != JsonKind::object) in.Fail("expected an object");
      read(name);
      ++sound;
    } catch (const Error& error) {
      ++faulty;
      CustomLog::LogErrorWithRovlogs(
          Format("Entry {0} of {1} is left out: {2}", name, _filePath, error.what()));
    }
    in = std::move(rest);
  }
  in.ExpectEnd();
  if (faulty > 0 && sound == 0) throw FormatError("no record can be read");
}

void SimpleDict::ReadRecord(JsonReader& in, const Codec& form,
                            const std::function<void(JsonReader&)>& read) const {
  JsonReader start = in;
  try {
    read(in);
    return in.ExpectEnd();
  } catch (const Error&) {
    in = start;
  }
  Json file = Json::Read(in);  // raises an error in its turn when the text itself is broken
  in.ExpectEnd();
  auto readText = [&](const Json& piece) {
    std::string text = piece.ToText();
    JsonReader whole(text);
    read(whole);
  };
  Sieve sieve(_filePath);
  if (!sieve.Clean(file, form, readText) || file.members().empty())
    throw FormatError("nothing of it can be read: " + sieve.lastProblem());
}

void SimpleDict::StayLinked() {
  Link();
  if (Ref<IDictSyncSystem> sync = _ioc.TryGetClass<IDictSyncSystem>())
    sync->RegisterForAllReSyncReady({this, &SimpleDict::Link});
}

void SimpleDict::LogMissing(std::string_view name) const {
  CustomLog::LogErrorWithRovlogs(Format("Entry with name {0} not found in library {1}", name, _dictName));
}

}  // namespace data
