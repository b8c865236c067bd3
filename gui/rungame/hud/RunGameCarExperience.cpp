/*
 * Floats a text above each given anchor: its scene position is projected onto the screen at every
 * tween step, with a rising offset added. The presenter reuses its widgets and adds copies when
 * there are more anchors than before. Each widget runs its own sequence and hides itself at the
 * end.
 */
#include "gui/rungame/hud/RunGameCarExperience.h"

#include <algorithm>

#include "engine/motion/Tweens.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScreenPoint.h"
#include "engine/ui/Text.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/localisation/Texts.h"

namespace rungame_gui {

void RunGameCarExperienceWidget::Show(const Ref<Transform>& anchor, int64_t expAmount) {
  constexpr float Rise = 60, Beat = 1.0f / 30;
  // Even with equal start and end offsets the tween is useful, because each step projects the
  // anchor again and so keeps the text with a moving hero. After the delay, the text rises for 8
  // beats, stays for 17 and fades for 5, one second in all.
  auto follow = [this](float from, float seconds) {
    return TweenValue(this, from, Rise, seconds, [this](float offset) { UpdatePosition(offset); });
  };
  _experienceAmount->SetText("+" + TextValueFormatter::FormatNumerical(expAmount, {.shortValue = true}));
  _anchor = anchor;
  transform().SetLocalScale(Vector3::One() * 0.7f);
  _canvasGroup->SetAlpha(0);
  UpdatePosition(0);
  _showSequence = Sequence(this)
                      .AppendInterval(_showDelay)
                      .Append([this] { object().SetActive(true); })
                      .Append(follow(0, 8 * Beat))
                      .Join(TweenScale(this, 1, 6 * Beat))
                      .Join(TweenAlpha(_canvasGroup, 1, 5 * Beat))
                      .Append(follow(Rise, 17 * Beat))
                      .Append(follow(Rise, 5 * Beat))
                      .Join(TweenAlpha(_canvasGroup, 0, 5 * Beat))
                      .OnComplete(this, &RunGameCarExperienceWidget::Clear);
}

void RunGameCarExperienceWidget::Clear() {
  _showSequence.Kill();
  object().SetActive(false);
}

void RunGameCarExperienceWidget::UpdatePosition(float offset) {
  if (!_anchor) return;
  const auto cameras = scene::CameraManager::instance();
  const Vector2 pixel(cameras->MainCamera()->WorldToScreen(_anchor->position()));
  const RectTransform& screen = *object().parent()->transform().rect();
  auto point = ScreenPointToLocal(screen, pixel, cameras->UICamera());
  if (!point) return;
  // Keeps the text on the screen, even if the hero is at the edge of a narrow one.
  const float room = std::max(0.0f, (screen.width() - rectTransform().width()) / 2);
  // On a screen 400 wide, a text of width 100 has room 150, so x = 180 becomes 150. A text wider
  // than the screen gets room 0 and is centred; a negative room would reverse the bounds of the
  // clamp.
  rectTransform().SetAnchoredPosition({std::clamp(point->x, -room, room), point->y + offset});
}

void RunGameCarExperiencePresenter::Show(const std::vector<Ref<Transform>>& anchors, int64_t expAmount) {
  // Hides widgets left over from a longer list of anchors.
  Clear();
  // The first widget is the model for the copies, so the list must never be empty.
  while (_widgets.size() < anchors.size())
    _widgets.push_back(Copy(_widgets.front(), _widgets.front()->object().parent()));
  for (size_t i = 0; i < anchors.size(); ++i) _widgets[i]->Show(anchors[i], expAmount);
}

void RunGameCarExperiencePresenter::Clear() {
  for (const auto& widget : _widgets) widget->Clear();
}

}  // namespace rungame_gui
