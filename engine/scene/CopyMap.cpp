/*
 * Copies the fields of components so that references within the copied tree lead to the copies.
 * CopyFields publishes its map in `current`, because PartInCopy gets no map from its callers, and
 * puts the outer map back even after an error. The first reference sorts the memory ranges of all
 * originals, so every Add must come before CopyFields.
 */
#include "engine/scene/CopyMap.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace engine {

CopyMap* CopyMap::current = nullptr;

void CopyMap::CopyFields() {
  CopyMap* outer = std::exchange(current, this);
  try {
    for (auto [original, copy] : _components)
      for (const AuthoredField& field : original->componentClass().fields())
        field.codec->copy(*field.codec, field.In(*copy), field.In(*original));
  } catch (...) {
    current = outer;
    throw;
  }
  current = outer;
}

void CopyMap::SortRanges() {
  _ranges.reserve(_objects.size() + _components.size());
  for (auto [original, copy] : _objects) {
    auto* begin = reinterpret_cast<const char*>(original);
    _ranges.push_back({begin, begin + sizeof(SceneObject), reinterpret_cast<char*>(copy), copy});
  }
  for (auto [original, copy] : _components) {
    std::span<char> memory = original->componentClass().MemoryOf(*original);
    _ranges.push_back(
        {memory.data(), memory.data() + memory.size(), copy->componentClass().MemoryOf(*copy).data(), copy});
  }
  std::sort(_ranges.begin(), _ranges.end(), [](const Range& a, const Range& b) { return a.begin < b.begin; });
}

void* CopyMap::Twin(void* part, AliveFlag& life) {
  if (!part || !current) return part;
  if (current->_ranges.empty()) current->SortRanges();
  auto* address = static_cast<const char*>(part);
  const std::vector<Range>& ranges = current->_ranges;
  // Only the last range that begins at or before the address can hold it. With ranges 100 to 150
  // and 200 to 260, address 210 falls into the second, and the result is the copy's start plus 10.
  auto after =
      std::upper_bound(ranges.begin(), ranges.end(), address,
                       [](const char* address, const Range& range) { return address < range.begin; });
  if (after == ranges.begin() || address >= (after - 1)->end) return part;
  const Range& range = *(after - 1);
  life = range.owner->life();
  return range.copy + (address - range.begin);
}

void* detail::PartInCopy(void* part, AliveFlag& life) { return CopyMap::Twin(part, life); }

}  // namespace engine
