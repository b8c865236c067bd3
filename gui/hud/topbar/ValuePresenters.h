#pragma once

#include "core/container/LazyInjection.h"
#include "game/data/ResourceType.h"
#include "game/data/items/ItemEnums.h"
#include "gui/hud/topbar/ITopBarPresenter.h"

namespace inventory {
class IMiscItemsManager;
}
namespace player {
class IResourceLimitService;
class Resource;
}  // namespace player

namespace gui {

class ResourceWidgetView;

// The base of the presenters for amounts in the top bar.
class BaseTopBarValuePresenter : public ITopBarPresenter {
 public:
  RectTransform& animationRoot() const final;
  void SetActive(bool active) final;
  void SetLast();

 protected:
  explicit BaseTopBarValuePresenter(Ref<ResourceWidgetView> widget) : view(std::move(widget)) {}
  Ref<ResourceWidgetView> view;
};

// Shows the amount of a resource. Gains and expenses are animated, values from the server aren't.
class ResourceValuePresenter final : public BaseTopBarValuePresenter {
 public:
  ResourceValuePresenter(const Ref<ResourceWidgetView>& widget, ResourceType type);
  void SetAdditionalFlags(TopBarMode topBarMode) override {
    LockAdd(HasFlag(topBarMode, TopBarMode::addLock));
  }
  void LockAdd(bool isLock);

 private:
  int64_t limit() const;
  void ChangeResource(ResourceType type, int64_t value, int64_t diffValue);
  void ReChangeResource(ResourceType type, int64_t value, int64_t diffValue);
  void RecalculateResourceLimit(ResourceType type, int64_t delta);
  void OnResourceNotEnough(ResourceType type);
  void OpenOffersShowCase();

  player::Resource& _resource;
  LazyInjection<player::IResourceLimitService> _resourceLimitService;
};

// Shows how many loot boxes, or keys, of all kinds the player has.
class MiscTypeValuePresenter final : public BaseTopBarValuePresenter {
 public:
  MiscTypeValuePresenter(const Ref<ResourceWidgetView>& widget, MiscType miscType);

 private:
  int64_t GetValue() const;
  void Refresh();

  LazyInjection<inventory::IMiscItemsManager> _miscItemManager;
  MiscType _miscType;
};

}  // namespace gui
