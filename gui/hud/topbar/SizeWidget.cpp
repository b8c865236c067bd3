/*
 * Shows the number of items in the shop against the limit and keeps it up to date. The presenter
 * listens to several events and reads both numbers anew at each one, so it doesn't matter what the
 * event itself carries. The view turns them into a bar and a text. A lack of space goes straight
 * from the service to the view's warning animation.
 */
#include "gui/hud/topbar/SizeWidget.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/utils/StringExtensions.h"
#include "engine/ui/Text.h"
#include "game/economy/INotEnoughResourceService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/graphics/SlicedFilledImage.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace gui {

void SizeWidgetView::Created() {
  GlobalCanvasWidgetView::Created();
  _progress->SetSprite(GUIConstants::settings().resourcesProgressBarColorData.sizeBar);
}

void SizeWidgetView::UpdateValue(int32_t value, int32_t limit) {
  // 15 of 60 fills a quarter of the bar. A limit of 0 leaves it empty, which avoids a division by
  // zero.
  _progress->SetFillAmount(limit == 0 ? 0 : float(value) / float(limit));
  _resourceValue->SetText(
      TextValueFormatter::FormatNumerical(Format("{0}/{1}", value, limit), {.shortValue = true}));
}

void SizeWidgetView::ShowNotEnoughAnimation() {
  // A running animation plays on, so repeated events don't make it start over.
  if (!_notEnoughAnimation->isPlaying()) _notEnoughAnimation->Init();
}

SizeWidgetPresenter::SizeWidgetPresenter(const Ref<SizeWidgetView>& view)
    : GlobalCanvasWidgetPresenter(view), _view(view) {
  // Takes any arguments, so that one lambda fits events with different signatures.
  auto refresh = [this](auto&&...) { OnChangedValue(); };
  // The lambda captures the presenter but names no owner to the event, so the subscriptions are
  // kept in _changes.
  _changes.push_back(_mapItemManager->onAddMapItem.Add(refresh));
  _changes.push_back(_mapItemManager->onDeleteMapItem.Add(refresh));
  _changes.push_back(_shopBuilderManager->onAddShopRegion.Add(refresh));
  _changes.push_back(LazyInjection<IRKCommandDispatcher>()->onSyncReady.Add(refresh));
  LazyInjection<economy::INotEnoughResourceService>()->onShopSpaceNotEnough.Add(
      view.get(), &SizeWidgetView::ShowNotEnoughAnimation);
  // No event has come yet, so the first numbers are fetched here.
  OnChangedValue();
}

void SizeWidgetPresenter::OnChangedValue() {
  _view->UpdateValue(_mapItemManager->GetLimitsShopItems(), _shopBuilderManager->currentMapItemLimit());
}

void SizeWidgetPresenter::OnClick() {
  Tooltip::ShowTooltip(
      &_view->object(),
      {TooltipTextIconData(Localized("tooltip/furniture_limit/title"),
                           GUIConstants::LoadResourceSprite.Address("size", IconSize::small)),
       TooltipTextData(WrapWithColorTag(Localized("tooltip/furniture_limit/description"), "#B8A39D"))});
}

}  // namespace gui
