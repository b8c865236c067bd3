/*
 * Reads the texts from one packaged file when constructed and then answers from memory. If the
 * file is missing, each key is returned as it is.
 */
#include "core/localisation/PackedTexts.h"

#include "core/storage/IStorage.h"
#include "libs/base/Records.h"

namespace localisation {

PackedTexts::PackedTexts(core::IStorage& packedFiles) {
  if (auto file = packedFiles.readText("PackedLocale/packed_localization_en_US"))
    _texts = FromJson<OrderedMap<std::string, std::string>>(*file);
}

std::string PackedTexts::LocalizedOrKey(std::string_view key) const {
  const std::string* text = _texts.Find(key);
  return text ? *text : std::string(key);
}

}  // namespace localisation
