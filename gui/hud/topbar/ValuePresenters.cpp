/*
 * Connects the amounts in the player's account with their widgets in the top bar. Each presenter
 * sets up its view and shows a first value in the constructor, then subscribes to changes. Changes
 * during play are passed to UpdateValue, which counts to the new number, while values after a sync
 * or correction go to SetValue, which shows them at once.
 */
#include "gui/hud/topbar/ValuePresenters.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/scene/SceneObject.h"
#include "game/economy/INotEnoughResourceService.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/offers/OpenBank.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "gui/hud/topbar/ResourceWidgetView.h"

namespace gui {

RectTransform& BaseTopBarValuePresenter::animationRoot() const { return view->rectTransform(); }

void BaseTopBarValuePresenter::SetActive(bool active) { view->object().SetActive(active); }

void BaseTopBarValuePresenter::SetLast() { view->object().SetAsLastSibling(); }

// ---- ResourceValuePresenter

ResourceValuePresenter::ResourceValuePresenter(const Ref<ResourceWidgetView>& widget, ResourceType type)
    : BaseTopBarValuePresenter(widget),
      _resource(LazyInjection<player::IResourceService>()->GetResource(type)) {
  // Has to come before SetValue, which needs to know whether the limit is shown. Only hard
  // currency gets the plus button.
  view->Init(type, _resourceLimitService->isResourceLimited(type), type == ResourceType::hard);
  view->SetValue(_resource.value(), limit());
  view->onClickAddButton.Add(this, &ResourceValuePresenter::OpenOffersShowCase);
  _resource.onChange.Add(this, &ResourceValuePresenter::ChangeResource);
  _resource.onRechange.Add(this, &ResourceValuePresenter::ReChangeResource);
  _resourceLimitService->OnResourceLimitChange.Add(this, &ResourceValuePresenter::RecalculateResourceLimit);
  LazyInjection<economy::INotEnoughResourceService>()->onResourceNotEnough.Add(
      this, &ResourceValuePresenter::OnResourceNotEnough);
}

void ResourceValuePresenter::LockAdd(bool isLock) {
  // Other resources have no plus button, so unlocking mustn't show one. SetAdditionalFlags calls
  // this each time, so the button returns when the lock flag is gone.
  if (_resource.type() == ResourceType::hard) view->SetShowAdd(!isLock);
}

int64_t ResourceValuePresenter::limit() const {
  return _resourceLimitService->GetResourceLimit(_resource.type());
}

void ResourceValuePresenter::ChangeResource(ResourceType, int64_t value, int64_t diffValue) {
  // The limit is asked for anew at each change instead of being stored here.
  view->UpdateValue(value, limit(), diffValue);
}

void ResourceValuePresenter::ReChangeResource(ResourceType, int64_t value, int64_t) {
  view->SetValue(value, limit());
}

void ResourceValuePresenter::RecalculateResourceLimit(ResourceType type, int64_t) {
  // The event comes for all resources, so others are skipped. The amount is the same, but the text
  // and the bar need the new limit. The difference of 0 says that nothing was gained.
  if (type == _resource.type()) ChangeResource(type, _resource.value(), 0);
}

void ResourceValuePresenter::OnResourceNotEnough(ResourceType type) {
  // A widget that isn't shown plays no warning.
  if (type == _resource.type() && view->object().isActive()) view->ShowNotEnoughAnimation();
}

void ResourceValuePresenter::OpenOffersShowCase() { offers::OpenBank(); }

// ---- MiscTypeValuePresenter

MiscTypeValuePresenter::MiscTypeValuePresenter(const Ref<ResourceWidgetView>& widget, MiscType miscType)
    : BaseTopBarValuePresenter(widget), _miscType(miscType) {
  view->InitAsMiscType(miscType);
  Refresh();
  // Misc items have no limit, and the gain isn't worked out, so both are passed as 0.
  _miscItemManager->onChangeItems.Add(this, [this](auto&&...) { view->UpdateValue(GetValue(), 0, 0); });
  // After a sync the number is replaced without counting.
  LazyInjection<IRKCommandDispatcher>()->onSyncReady.Add(this, &MiscTypeValuePresenter::Refresh);
}

int64_t MiscTypeValuePresenter::GetValue() const {
  int64_t count = 0;
  // Adds up the stacks, so stacks of 3 and 2 give 5. No stacks give 0, which the view shows in its
  // own colour.
  for (const auto& stack : _miscItemManager->GetItemsStacksByType(_miscType)) count += stack->count;
  return count;
}

void MiscTypeValuePresenter::Refresh() { view->SetValue(GetValue(), 0); }

}  // namespace gui
