/*
 * Draws the amount of defence supply as a bar, a pair of hands and a lamp. When the view is first
 * made visible, it sends itself out in a command so that it can be bound. Init then takes the
 * siege's limits and listens to resource changes until Clear ends that. Every redraw goes through
 * RefreshBar, which reads the current amount itself.
 */
#include "gui/towndefence/prepare/TowerDefenceWidgetView.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/player/resources/IResourceService.h"
#include "game/towndefence/Ratio.h"
#include "game/towndefence/TownDefenceMetaDataWrapper.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/hud/sidebar/Lamp.h"
#include "gui/hud/sidebar/SideBarCommands.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace towndefence_gui {

using Resources = LazyInjection<player::IResourceService>;

void TavrekHandsProgressView::SetProgress(float progress) {
  // At 0 the hands are shifted by their whole width, at 1 they stand at x = 0. With a width of
  // 200, a progress of 0.25 gives x = 150.
  _rect->SetAnchoredPosition({Lerp(_rect->width(), 0.0f, Clamp01(progress)), _rect->anchoredPosition().y});
}

void TowerDefenceWidgetView::Created() { _button->AddClickListener(this, onClick); }

void TowerDefenceWidgetView::OnInitiallyEnableVisibility() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(BindDefenceWidgetCommand{.widgetView = this});
}

void TowerDefenceWidgetView::Init(const TownDefenceMetaDataWrapper& siege) {
  // Both limits must be set before RefreshBar, which divides by one and compares with both.
  _minSupply = siege.min_supply_to_start;
  _capSupply = siege.cap_supply;
  Resources()->OnChangeResource.Add(this, &TowerDefenceWidgetView::OnResourceChanged);
  RefreshBar();
}

void TowerDefenceWidgetView::Clear() {
  Resources()->OnChangeResource.Remove(this, &TowerDefenceWidgetView::OnResourceChanged);
}

void TowerDefenceWidgetView::Show(bool skipAnimation) {
  BaseSidebarElement::Show();
  // The hide animation ends by deactivating the object, so it is cancelled before the object is
  // activated.
  _hideAnimation->Cancel();
  object().SetActive(true);
  _showAnimation->Init();
  if (skipAnimation) _showAnimation->Cancel();  // jumps to the end of the animation
}

void TowerDefenceWidgetView::Hide(bool skipAnimation) {
  BaseSidebarElement::Hide();
  _showAnimation->Cancel();
  if (skipAnimation || !object().isActive()) return object().SetActive(false);
  _hideAnimation->Init({this, [this] { object().SetActive(false); }});
}

void TowerDefenceWidgetView::OnResourceChanged(ResourceType type, int64_t) {
  if (type != ResourceType::defence_supply) return;
  RefreshBar();
  _addAnimation->Cancel();
  _backGroup->SetAlpha(0);
  _addAnimation->Init();
}

void TowerDefenceWidgetView::RefreshBar() {
  const int64_t amount = Resources()->GetResourceValue(ResourceType::defence_supply);
  const auto& colors = GUIConstants::settings().towerDefenceWidgetSettings.progressBarColor;
  const float progress = Ratio(double(amount), _capSupply);
  _progressBar->SetProgress(progress);
  // With a minimum of 50 and a cap of 200, 40 gives progress 0.2 in the "not enough" color, and
  // exactly 50 is already normal.
  _progressBar->SetProgressColor(amount < _minSupply ? colors.notEnoughColor : colors.normalColor);
  _hands->SetProgress(progress);
  SetLamp(amount >= _capSupply);
}

void TowerDefenceWidgetView::SetLamp(bool isOn) {
  // The old blinking is stopped first, so that two sequences never drive the same lamp.
  _lampSequence.Kill();
  if (isOn) {
    _lampSequence = BlinkLamp(this, _lamp);
  } else {
    _lamp->object().SetActive(false);
    _lamp->SetAlpha(1);
  }
}

}  // namespace towndefence_gui
