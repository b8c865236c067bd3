#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "game/scene/characters/CustomisableHumanView.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace customisation {

// The figure of a shop's owner. It is created when this component starts.
class BasePlayerAvatarView : public Component {
 public:
  static constexpr const char* AVATAR_TEMPLATE_NAME = "Trader";

  // Null until the figure was created.
  scene::CustomisableHumanView* view() { return _view ? &*_view : nullptr; }
  // Replaces everything that the figure wears.
  void SyncCustomisations(const CustomisationItems& items);

 protected:
  virtual void SpawnAvatar();

  std::optional<scene::CustomisableHumanView> _view;

 private:
  void Started() override { SpawnAvatar(); }
};

// The player in his own shop. The PlayerAvatarPresenter dresses him.
class PlayerAvatarView final : public BasePlayerAvatarView {
 public:
  void SetCustomisation(const CustomisationItem& item);
  // Null removes the colour.
  void ChangeColor(const CustomisationItem& item, const CustomisationItemPtr& color);
  void RemoveCustomisation(CustomisationSlot slot);
  void RemoveCustomisation(const CustomisationItem& item) { RemoveCustomisation(item.slot()); }

 private:
  void SpawnAvatar() override;
  void Destroyed() override;

  LazyInjection<IRKCommandDispatcher> _dispatcher;
};

// The owner of a shop that the player visits. ShopVisitManager dresses the figure.
class VisitingShopPlayerAvatarView final : public BasePlayerAvatarView {
 private:
  void SpawnAvatar() override;
};

}  // namespace customisation
