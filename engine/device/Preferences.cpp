/*
 * Keeps a JSON object in memory and mirrors it to a file in the persistent folder. The constructor
 * loads the object, the getters read only memory, and changes set `_changed`, without which Save
 * writes nothing. Save writes the whole object, not single values.
 */
#include "engine/device/Preferences.h"

#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

constexpr const char* FileName = "preferences.json";

}  // namespace

Preferences::Preferences() {
  FileRoot(TheDevice().persistentFolder).Load(FileName, [&](const std::string& kept) {
    _values = std::move(Json::Parse(kept).membersToChange());
  });
}

// An exception that leaves a destructor ends the program, so Save has to keep catching its write
// errors.
Preferences::~Preferences() { Save(); }

std::string Preferences::GetText(std::string_view key, std::string_view otherwise) const {
  const Json* value = _values.Find(key);
  return value && value->isText() ? value->AsText() : std::string(otherwise);
}

int Preferences::GetInt(std::string_view key, int otherwise) const {
  const Json* value = _values.Find(key);
  return value && value->kind() == JsonKind::whole ? int(value->AsWhole()) : otherwise;
}

// Numbers aren't converted between kinds: for a stored whole number such as 3, this returns
// `otherwise`, as GetInt does for a real number.
float Preferences::GetFloat(std::string_view key, float otherwise) const {
  const Json* value = _values.Find(key);
  return value && value->kind() == JsonKind::real ? float(value->AsReal()) : otherwise;
}

void Preferences::SetText(std::string_view key, std::string_view value) { Set(key, value); }
void Preferences::SetInt(std::string_view key, int value) { Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { Set(key, double(value)); }

void Preferences::Set(std::string_view key, Json value) {
  _values.Set(std::string(key), std::move(value));
  _changed = true;
}

bool Preferences::Has(std::string_view key) const { return _values.Contains(key); }

// The |= keeps the mark of an earlier unsaved change when Remove returns false.
void Preferences::Delete(std::string_view key) { _changed |= _values.Remove(key); }

// The values to keep are copied before the old object is replaced. Keys in `but` that have no
// value are skipped, not created.
void Preferences::DeleteAll(std::initializer_list<std::string_view> but) {
  Json::Object kept;
  for (std::string_view key : but)
    if (const Json* value = _values.Find(key)) kept.Set(std::string(key), *value);
  _values = std::move(kept);
  _changed = true;
}

void Preferences::Save() {
  if (!_changed) return;
  _changed = !CatchAndLog("preferences", [&] {
    FileRoot(TheDevice().persistentFolder).Write(FileName, Json(_values).ToText(2));
  });
}

Preferences& ThePreferences() { return ResettableSingleton<Preferences>(); }

}  // namespace engine
