#pragma once

#include <memory>

#include "game/dungeons/DropModifier.h"
#include "game/inventory/Storage.h"

namespace dungeons {

// The drop modifiers of all dungeons, by reagent and by dungeon.
class DropModifierStorage final : public inventory::Storage<DropModifier> {
 public:
  void AddItem(const std::shared_ptr<DropModifier>& modifier) {
    container.Add(modifier, {modifier->item, modifier->dungeon});
  }
};

// What one dungeon multiplies its finds by. A reagent without a modifier is found as it is.
class IDropModifiers {
 public:
  virtual ~IDropModifiers() = default;
  virtual void AddModification(const std::string& item, double delta) = 0;
  virtual double ModifyDrop(std::string_view item, int32_t baseDropValue) const = 0;
};

class DropModifiers final : public IDropModifiers {
 public:
  // `modifiers` are the data's fixed-point numbers. Each modifier, also a later one, is filed in the storage.
  DropModifiers(const OrderedMap<std::string, int32_t>& modifiers, std::string dungeonName,
                std::shared_ptr<DropModifierStorage> storage);

  void AddModification(const std::string& item, double delta) override;
  double ModifyDrop(std::string_view item, int32_t baseDropValue) const override;

 private:
  void Create(const std::string& item, double value);

  const std::string _dungeonName;
  const std::shared_ptr<DropModifierStorage> _storage;
  OrderedMap<std::string, std::shared_ptr<DropModifier>> _modifiers;
};

}  // namespace dungeons
