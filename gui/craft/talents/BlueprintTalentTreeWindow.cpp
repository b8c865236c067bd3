/*
 * Shows the title with the subtype's name until it fades out, and applies the click blocker and
 * safe area.
 */
#include "gui/craft/talents/BlueprintTalentTreeWindow.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"

namespace craft_gui {

void TalentTreeTitleWidget::InitTitle(std::string text) { _title->SetText(std::move(text)); }

void TalentTreeTitleWidget::UpdateText(std::string text) {
  if (text != _title->text()) {
    InitTitle(std::move(text));
    _canvasGroup->SetAlpha(1);
  }
  // Runs for an unchanged text too: each call ends the running fade and begins a new wait of
  // MAX_SHOW_TIME.
  _fadingAnimation.Kill();
  _fadingAnimation = TweenAlpha(_canvasGroup, 0, _fadeTime).SetDelay(MAX_SHOW_TIME);
}

void BlueprintTalentTreeWindow::SetClickBlocker(bool blocks) { _clickBlocker->SetRaycastTarget(blocks); }

void BlueprintTalentTreeWindow::ApplySafeAreaAnchors(Vector2 anchorMin, Vector2 anchorMax) {
  _main->SetAnchorMin(anchorMin);
  _main->SetAnchorMax(anchorMax);
}

}  // namespace craft_gui
