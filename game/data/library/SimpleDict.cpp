#include "game/data/library/SimpleDict.h"

#include "core/filesync/IDictSyncSystem.h"
#include "core/storage/IWritableStorage.h"
#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/data/settings/ISettingsDict.h"
#include "libs/base/Sieve.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace data {

SimpleDict::SimpleDict(IIoC& ioc, std::string_view dictName)
    : _ioc(ioc), _dictName(dictName), _filePath(Format("dict/{0}.json", dictName)) {
  // The settings must be read first: they contain the divisor for the fixed-point numbers in all files.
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
    CatchAndLog("a damaged dictionary", [&] { storage.removeFile(_filePath); });
    Ref<IDictSyncSystem> sync = _ioc.TryGetClass<IDictSyncSystem>();
    // Download a broken file only once more: if the file on the host is broken, too, more downloads don't
    // help.
    if (sync && text && std::exchange(_isWorthAsking, false)) sync->onUnreadable.Raise();
  }
}

void SimpleDict::ReadRecords(JsonReader& in, const std::function<void(const std::string&)>& read) const {
  int faulty = 0, sound = 0;
  std::string_view key;
  for (in.BeginObject(); in.NextKey(key);) {
    std::string name(key);
    JsonReader rest = in;
    // Use a separate reader for each record: for an error's line number, a reader counts lines from the start
    // of its text, which would take long in the whole file.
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
  Json file = Json::Read(in);  // throws if the file isn't valid JSON
  in.ExpectEnd();
  auto readText = [&](const Json& piece) {
    std::string text = piece.ToText();
    JsonReader whole(text);
    read(whole);
  };
  auto tell = [this](const std::string&, const std::string& problem) {
    CustomLog::LogErrorWithRovlogs(Format("A part of {0} is left out: {1}", _filePath, problem));
  };
  // Requirements and prices that can't be read mustn't be left out: something would be unlocked for
  // everybody, or free. They become a requirement that is never met, and a price that nobody can pay.
  auto lossOf = [](const Codec& item, Json& standIn) {
    const RecordTable* record = item.record ? item.record() : nullptr;
    if (record == &TableOf<PriceContainer>()) standIn = Json::Object{{"item", "unknown"}, {"count", 1}};
    return record == &TableOf<PriceContainer>() || record == &TableOf<Requirement>() ? Sieve::Loss::value
                                                                                     : Sieve::Loss::item;
  };
  Sieve sieve(tell, lossOf, false);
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
