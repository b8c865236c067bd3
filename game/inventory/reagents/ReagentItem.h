#pragma once

#include "game/data/items/ReagentTemplate.h"
#include "game/inventory/ICraftableProduct.h"

namespace inventory {

// A rare ingredient for crafting. One object stands for all pieces of this kind that the player has.
class ReagentItem final : public ICraftableProduct {
 public:
  explicit ReagentItem(const ReagentTemplate& template_) : _template(template_) {}

  const ReagentTemplate& template_() const { return _template; }
  const std::string& ident() const override { return _template.ident; }
  const std::string& type() const { return _template.type; }
  const std::string& subtype() const { return _template.subtype; }

  void SetRarity(Rarity) override {}  // reagents have no rarity

  // The server's time when the last piece was added.
  double lastChangeTime() const { return _lastChangeTime; }
  void SetChangeTime(double time) { _lastChangeTime = time; }

 private:
  const ReagentTemplate& _template;
  double _lastChangeTime = 0;
};

}  // namespace inventory
