/*
 * Finds an existing key for a LocaleModel by trying the keys it stands for until one passes the
 * check. The provider takes them from a new generator for each search and remembers only a
 * success, so a key that was missing can be found by a later call.
 */
#include "libs/l10n/LocaleModel.h"

#include <algorithm>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace l10n {

LocaleModelEntry::LocaleModelEntry(std::vector<std::string> entryVariants, bool canSkip)
    : _entryVariants(std::move(entryVariants)), _canSkip(canSkip) {
  if (std::ranges::count(_entryVariants, "") > 0)
    throw ArgumentError("No variant cannot be null or empty", "entryVariants");
  if (_entryVariants.empty()) throw ArgumentError("Cannot be empty", "entryVariants");
}

LocaleModel::LocaleModel(std::vector<LocaleModelEntry> variants) : _variants(std::move(variants)) {
  if (_variants.empty()) throw ArgumentError("Is empty", "variants");
}

std::string LocaleModel::ToString() const {
  std::vector<std::string> parts;
  for (const LocaleModelEntry& entry : _variants)
    parts.push_back(Format("<{0}>{1}", Join(entry.EntryVariants(), "|"), entry.CanSkip() ? "?" : ""));
  return Join(parts, ".");
}

std::optional<std::string> LocaleModelKeysGenerator::Next() {
  if (_isDone) return std::nullopt;
  std::vector<std::string> words;
  for (size_t i = 0; i < _entries.size(); ++i)
    if (_choices[i] < _entries[i].EntryVariants().size())
      words.push_back(_entries[i].EntryVariants()[_choices[i]]);

  // Counts up, with the last entry as the lowest digit. For "<item|thing>.<big>?" the choices run
  // 0 0, 0 1, 1 0, 1 1. The loop goes left only while a digit wraps to 0; if all of them wrap,
  // `_isDone` stays true.
  _isDone = true;
  for (size_t i = _entries.size(); _isDone && i-- > 0;) {
    _choices[i] = (_choices[i] + 1) % (_entries[i].EntryVariants().size() + _entries[i].CanSkip());
    _isDone = _choices[i] == 0;
  }
  return Join(words, ".");
}

std::optional<std::string> LocaleModelKeyProvider::GetKey(const LocaleModel& model) {
  if (auto known = _found.find(model); known != _found.end()) {
    // The remembered key is checked again, because its text may be gone or the active locale may
    // have changed.
    if (std::string key = known->second; _check(key)) return key;
    _found.erase(model);
  }
  LocaleModelKeysGenerator keys(model);
  while (std::optional<std::string> key = keys.Next())
    if (_check(*key)) return _found[model] = *key;
  return std::nullopt;
}

}  // namespace l10n
