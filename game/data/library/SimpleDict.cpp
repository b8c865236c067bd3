#include "game/data/library/SimpleDict.h"

#include "core/filesync/IDictSyncSystem.h"
#include "core/storage/IWritableStorage.h"
#include "game/data/settings/ISettingsDict.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace data {

SimpleDict::SimpleDict(IIoC& ioc, std::string_view dictName)
    : _ioc(ioc), _dictName(dictName), _filePath(Format("dict/{0}.json", dictName)) {
  // The settings say what the fixed-point numbers of all other files mean.
  if (dictName != ISettingsDict::dictName) ioc.TryGetClass<ISettingsDict>();
  if (Ref<IDictSyncSystem> sync = ioc.TryGetClass<IDictSyncSystem>())
    sync->RegisterForReSync(_dictName, {this, &SimpleDict::ReadFile});
}

void SimpleDict::ReadFile() {
  IWritableStorage& storage = _ioc.Require<IWritableStorage>();
  try {
    std::optional<std::string> text = storage.readText(_filePath);
    if (!text) throw IoError("it is missing");
    JsonReader in(*text);
    if (in.Peek() != JsonKind::object) in.Fail("expected an object");
    Parse(in);
    _hasRead = true;
  } catch (const Error& error) {
    CustomLog::LogErrorWithRovlogs(Format("Unable to read dictionary {0}: {1}", _filePath, error.what()));
    Guarded("a damaged dictionary", [&] { storage.removeFile(_filePath); });
    Ref<IDictSyncSystem> sync = _ioc.TryGetClass<IDictSyncSystem>();
    if (sync && !_hasRead) sync->onUnreadable.Raise();
  }
}

void SimpleDict::ReadRecords(JsonReader& in, const std::function<void(const std::string&)>& read) const {
  // Finding the place of an error takes a walk through the file, so a file full of them is given up.
  constexpr int MostFaultyRecords = 50;
  int faulty = 0, sound = 0;
  std::string_view key;
  for (in.BeginObject(); in.NextKey(key);) {
    std::string name(key);
    JsonReader before = in;
    try {
      if (in.Peek() != JsonKind::object) in.Fail("expected an object");
      read(name);
      ++sound;
    } catch (const Error& error) {
      if (++faulty > MostFaultyRecords) throw;
      in = before;
      in.Skip();  // raises an error in its turn when the text itself is broken
      CustomLog::LogErrorWithRovlogs(
          Format("Entry {0} of {1} is left out: {2}", name, _filePath, error.what()));
    }
  }
  in.ExpectEnd();
  if (faulty > 0 && sound == 0) throw FormatError("no record can be read");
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
