#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/shop/outside/ExternalItemsCommands.h"

namespace shop {

// The parent object of the decoration. Tells ShopExternalItemsPresenter when the scene has been loaded.
class ShopExternalItemsView final : public Component {
 protected:
  void Started() override;
};

// A piece of decoration outside the shop. Its template sets its place in the world.
class ShopStaticExternalItem final : public Component {
 public:
  void Init(const std::string& name);
  const std::string& itemName() const { return _itemName; }

  SETTING(Vector3, position);
  SETTING(Vector3, rotation);

 private:
  std::string _itemName;
};

// Hides scenery while decoration that replaces it is shown. Only the component enabled last does this.
class ShopStaticExternalItemsConfig final : public Component {
 public:
  struct Config {
    std::string ident;
    std::vector<Ref<SceneObject>> objectsToDisable;
    FIELDS(ident, objectsToDisable)
  };
  SETTING(std::vector<Config>, configs);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void UpdateItemsHandler(const UpdateLinkedExternalItemsViewCommand& command);
};

}  // namespace shop
