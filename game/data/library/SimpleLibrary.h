#pragma once

#include <forward_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/library/SimpleDict.h"
#include "libs/base/Records.h"

namespace data {

// Implements an interface that derives from ISimpleLibrary and has a `dictName`.
template <class Interface>
class SimpleLibrary : public Interface, public SimpleDict {
  using T = typename Interface::Entry;

 public:
  explicit SimpleLibrary(IIoC& ioc) : SimpleDict(ioc, Interface::dictName) { ReadFile(); }

  const std::vector<const T*>& entries() const final { return _generations.front().entries; }
  const T* TryGetValue(std::string_view name) const final {
    const std::unique_ptr<T>* entry = _generations.front().byName.Find(name);
    return entry ? entry->get() : nullptr;
  }
  const T* GetEntryByName(std::string_view name) const final {
    const T* entry = TryGetValue(name);
    if (!entry) LogMissing(name);
    return entry;
  }

 protected:
  // The current records, which Link may change.
  OrderedMap<std::string, std::unique_ptr<T>>& records() { return _generations.front().byName; }

 private:
  struct Generation {
    OrderedMap<std::string, std::unique_ptr<T>> byName;
    std::vector<const T*> entries;
  };

  void Parse(JsonReader& in) final {
    Generation read;
    ReadRecords(in, [&](const std::string& name) {
      auto entry = std::make_unique<T>();
      TableOf<T>().Read(entry.get(), in, GameJson);
      entry->name = name;
      if constexpr (requires { entry->AfterRead(); }) entry->AfterRead();
      read.byName.Set(name, std::move(entry));
    });
    for (const auto& [name, entry] : read.byName) read.entries.push_back(entry.get());
    _generations.push_front(std::move(read));
  }

  // All versions of the records, the newest first. Old ones are kept, because models still point to their
  // records.
  std::forward_list<Generation> _generations = std::forward_list<Generation>(1);
};

// Implements an interface that derives from ISingleDict and has a `dictName`. The template is constructed
// from the file's record, which may have another type, `InFile`.
template <class Interface, class InFile = typename Interface::Template>
class SingleDict final : public Interface, public SimpleDict {
  using T = typename Interface::Template;

 public:
  explicit SingleDict(IIoC& ioc) : SimpleDict(ioc, Interface::dictName) { ReadFile(); }
  const T& template_() const override { return _generations.front(); }

 private:
  void Parse(JsonReader& in) override {
    std::optional<InFile> record;
    ReadRecord(in, CodecOf<InFile>(), [&](JsonReader& text) { record = ReadJson<InFile>(text); });
    T read(*std::move(record));
    if constexpr (requires { read.AfterRead(); }) read.AfterRead();
    _generations.push_front(std::move(read));
  }

  // All versions, the newest first. Other objects may still point to old ones.
  std::forward_list<T> _generations = std::forward_list<T>(1);
};

}  // namespace data
