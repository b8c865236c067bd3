#pragma once

#include <functional>

#include "core/json/IJsonParser.h"
#include "core/storage/IStorage.h"

namespace core {

// Reads a JSON file. Returns none if it is missing or empty.
template <class T>
std::optional<T> readJSONFromFile(std::string_view filename, const IStorage& storage) {
  std::optional<std::string> text = storage.readText(filename);
  return text ? IJsonParser().deserialize<T>(*text) : std::nullopt;
}

// Returns a function that reads the file at each call. The storage must outlive that function.
template <class T>
std::function<std::optional<T>()> readJSONCurried(std::string filename, const IStorage& storage) {
  return [filename = std::move(filename), &storage] { return readJSONFromFile<T>(filename, storage); };
}

}  // namespace core
