#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "libs/base/Records.h"
#include "libs/base/Text.h"

namespace core {

// What a key in a diff does to its member: "tags" merges, "=tags" sets, "+tags" adds, "-tags" removes.
ENUM(MergeCommand, int32_t, Merge = 0, Set, Add, Remove)

// A record that stores when a merge last changed it. If triggerFieldName() returns a name, only merges that
// contain this field update the time.
class IUpdateTimeHolder {
 public:
  virtual ~IUpdateTimeHolder() = default;
  virtual std::optional<std::string> triggerFieldName() const = 0;
  virtual void SetUpdatedOnClient(double utc) = 0;
};

// Applies changes, given as JSON, to records, maps and lists of any type that has a codec:
//
//   {"name": "Ann", "+gold": 5, "-tags": ["new"], "prices": {"sword": 10, "-axe": null}}
//
// Records and maps are merged member by member. A record's lists are replaced, unless the key begins with "+"
// or "-". Unknown keys are skipped, and so are values for records or maps that aren't objects. If a value
// can't be converted, an error is raised, and earlier changes are kept. Types with their own codec read their
// values themselves.
class MergeObject {
 public:
  // Called for each map that was merged, with its changed keys.
  using OnComplete = std::function<void(const std::vector<std::string>& names)>;

  static bool hasCommandInName(std::string_view sourceFieldName) {
    return getMergeCommand(sourceFieldName) != MergeCommand::Merge;
  }
  static std::string_view getFieldName(std::string_view sourceFieldName) {
    return sourceFieldName.substr(hasCommandInName(sourceFieldName) ? 1 : 0);
  }
  static MergeCommand getMergeCommand(std::string_view sourceFieldName);

  template <Record T>
  static void mergeObject(T& source, const Json& diff, MergeCommand mergeCommand = MergeCommand::Merge,
                          const OnComplete& onComplete = {}) {
    const T initial{};
    T trial{};
    Merge(TableOf<T>(), &source, &initial, &trial, diff, mergeCommand, onComplete);
    if constexpr (std::derived_from<T, IUpdateTimeHolder>) setUpdateTime(source, diff);
  }
  template <class V>
  static void mergeDictionary(OrderedMap<std::string, V>& source, const Json& diff,
                              MergeCommand mergeCommand = MergeCommand::Merge) {
    source = Merged(source, diff, mergeCommand);
  }
  template <class V>
  static void mergeList(std::vector<V>& source, const Json& diff,
                        MergeCommand mergeCommand = MergeCommand::Merge) {
    source = Merged(source, diff, mergeCommand);
  }
  static void setUpdateTime(IUpdateTimeHolder& source, const Json& diff);

 private:
  template <class Container>
  static Container Merged(Container copy, const Json& diff, MergeCommand command) {
    Merge(CodecOf<Container>(), &copy, diff, command);
    return copy;
  }
  static void Merge(const RecordTable& table, void* record, const void* initial, void* trial,
                    const Json& diff, MergeCommand command, const OnComplete& onComplete);
  static void Merge(const Codec& codec, void* value, const Json& diff, MergeCommand command);
};

// Converts diffs to objects, maps and lists.
class MergeObjectUtility {
 public:
  template <Record T>
  static T& mergeTo(const Json& diff, T& target) {
    if (!diff.isNull()) MergeObject::mergeObject(target, diff);
    return target;
  }
  template <class V>
  static OrderedMap<std::string, V>& mergeToDictionary(const Json& diff, OrderedMap<std::string, V>& target) {
    MergeObject::mergeDictionary(target, diff);
    return target;
  }
  // Returns the value of the first member, or null if there is none.
  static Json firstDictionaryItem(const Json& diff) {
    return diff.members().empty() ? Json() : diff.members().front().value;
  }
  // Reads a complete record: keys like "+gold" are skipped.
  template <Record T>
  static std::optional<T> asObject(const Json& diff) {
    return diff.isNull() ? std::nullopt : std::optional<T>(FromJson<T>(diff));
  }
  // Leaves out entries and elements that aren't objects.
  template <Record T>
  static OrderedMap<std::string, T> asDictionary(const Json& diff) {
    OrderedMap<std::string, T> all;
    for (const auto& [key, value] : diff.members())
      if (value.isObject()) mergeTo(value, all[key]);
    return all;
  }
  template <Record T>
  static std::vector<T> asList(const Json& diff) {
    std::vector<T> all;
    for (const Json& value : diff.items())
      if (value.isObject()) mergeTo(value, all.emplace_back());
    return all;
  }
  // Returns the items that were added to a list, each with "+", and then those that were removed, each with
  // "-".
  template <class T>
  static std::vector<std::string> diff(const std::vector<T>& current, const std::vector<T>& previous) {
    std::vector<std::string> changes;
    for (const T& item : current)
      if (!std::ranges::count(previous, item)) changes.push_back(Format("+{0}", item));
    for (const T& item : previous)
      if (!std::ranges::count(current, item)) changes.push_back(Format("-{0}", item));
    return changes;
  }
};

}  // namespace core
