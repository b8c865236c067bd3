#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "libs/base/Namespaces.h"

namespace l10n {

// One part of a dotted key: any of the given words, or nothing if `canSkip` is set. An empty list or an empty
// word raises an ArgumentError.
class LocaleModelEntry {
 public:
  LocaleModelEntry(std::vector<std::string> entryVariants, bool canSkip = false);
  const std::vector<std::string>& EntryVariants() const { return _entryVariants; }
  bool CanSkip() const { return _canSkip; }
  auto operator<=>(const LocaleModelEntry&) const = default;

 private:
  std::vector<std::string> _entryVariants;
  bool _canSkip;
};

// A family of keys. "<item|thing>.<big>?" stands for item.big, item, thing.big and thing, in this order.
class LocaleModel {
 public:
  explicit LocaleModel(std::vector<LocaleModelEntry> variants);
  const std::vector<LocaleModelEntry>& Variants() const { return _variants; }
  std::string ToString() const;
  auto operator<=>(const LocaleModel&) const = default;

 private:
  std::vector<LocaleModelEntry> _variants;
};

// Returns the keys that a LocaleModel stands for, one by one. The model must outlive this object.
class LocaleModelKeysGenerator {
 public:
  explicit LocaleModelKeysGenerator(const LocaleModel& model)
      : _entries(model.Variants()), _choices(_entries.size()) {}
  std::optional<std::string> Next();  // empty after the last one

 private:
  const std::vector<LocaleModelEntry>& _entries;
  // The index of the chosen word in each entry. After the last word: the entry is skipped.
  std::vector<size_t> _choices;
  bool _isDone = false;
};

// Finds the first key of a LocaleModel that passes a check. This key is remembered, and returned again as
// long as it passes.
class LocaleModelKeyProvider {
 public:
  explicit LocaleModelKeyProvider(std::function<bool(const std::string& key)> check)
      : _check(std::move(check)) {}
  std::optional<std::string> GetKey(const LocaleModel& model);

 private:
  std::function<bool(const std::string& key)> _check;
  std::map<LocaleModel, std::string> _found;
};

}  // namespace l10n
