/*
 * Shows the supplies for a siege and animates each change in steps. A label with the difference
 * moves first, then the add animation plays, then the bar moves, and last the bar gets its colour.
 * Each step starts the next through a callback. The presenter feeds the view: it loads all numbers
 * when the widget is activated, and later passes on only changes of the supply.
 */
#include "gui/hud/topbar/SupplyWidget.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/player/resources/IResourceService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/TownDefenceMetaDataWrapper.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/Text.h"

namespace gui {

void SupplyWidgetView::InitSupply(int64_t minValue, int64_t maxValue, int64_t current) {
  _minValue = minValue;
  _maxValue = maxValue;
  // Both are the same at the start, so there is no difference to animate.
  _lastValue = _currentValue = current;
  _progressBar->SetProgress(maxValue == 0 ? 0 : float(current) / float(maxValue));
  RefreshBarColor();
}

void SupplyWidgetView::SetCurrentSupply(int64_t currentValue) {
  // Without this, a repeated value would send off a label that says 0.
  if (currentValue == _currentValue) return;
  // The old target becomes the start of the bar's movement, even if the bar hasn't reached it yet.
  _lastValue = std::exchange(_currentValue, currentValue);
  StopAnimations();
  // Only a gain needs a sign added: 120 to 150 gives "+30", while 150 to 120 gives "-30" by
  // itself.
  _moveCountText->SetText(Format(_currentValue > _lastValue ? "+{0}" : "{0}", _currentValue - _lastValue));
  _moveRoot->transform().SetLocalPosition(_moveStartPosition);
  _moveAnimation->Init({this, &SupplyWidgetView::OnLabelArrived});
}

// Keeps the label invisible until there is a change to show.
void SupplyWidgetView::Enabled() { _moveGroup->SetAlpha(0); }

void SupplyWidgetView::StopAnimations() {
  _addAnimation->Cancel();
  _moveAnimation->Cancel();
  _barTweener.Kill();
}

void SupplyWidgetView::OnLabelArrived() {
  _moveGroup->SetAlpha(0);
  _addAnimation->Init({this, &SupplyWidgetView::AnimateProgressBar});
}

void SupplyWidgetView::AnimateProgressBar() {
  _barTweener = Sequence(this)
                    .Append(_progressBar->SetProgressAnimated(_lastValue, _currentValue, _maxValue, 1))
                    .OnComplete(this, &SupplyWidgetView::RefreshBarColor);
}

void SupplyWidgetView::RefreshBarColor() {
  // Reaching the minimum is enough: if 100 are needed, 99 gets the minimum colour and 100 the
  // normal one.
  _progressBar->SetBarColor(_currentValue < _minValue ? _minValueBarColor : _normalBarColor);
}

SupplyWidgetPresenter::SupplyWidgetPresenter(const Ref<SupplyWidgetView>& view)
    : GlobalCanvasWidgetPresenter(view), _view(view) {
  _resourceService->OnChangeResource.Add(this, &SupplyWidgetPresenter::OnChangeResource);
}

bool SupplyWidgetPresenter::CanActivate() const {
  // TopBarSlot asks this before it shows the widget, and leaves the widget out if the answer is
  // no.
  return _defenceMetaManager->defenceStatus() == DefenceStatus::prepare;
}

void SupplyWidgetPresenter::SetActive(bool active) {
  GlobalCanvasWidgetPresenter::SetActive(active);
  // OnChangeResource ignores changes while the widget is inactive, so the numbers have to be read
  // again here.
  if (active) RefreshData();
}

void SupplyWidgetPresenter::RefreshData() {
  // Without siege data the view keeps the numbers it has.
  if (const towndefence::TownDefenceMetaDataWrapper* siege = _defenceMetaManager->metaData())
    _view->InitSupply(siege->min_supply_to_start, siege->cap_supply,
                      _resourceService->GetResourceValue(ResourceType::defence_supply));
}

void SupplyWidgetPresenter::OnChangeResource(ResourceType type, int64_t count) {
  if (type == ResourceType::defence_supply && isActive()) _view->SetCurrentSupply(count);
}

}  // namespace gui
