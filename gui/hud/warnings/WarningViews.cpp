#include "gui/hud/warnings/WarningViews.h"

#include <cmath>

#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "core/utils/StringExtensions.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/core/IGUIManager.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"

namespace gui {
namespace {

// The place for a line that would lie on the title of the window on top: right above that.
float ClearOfTitle(const RectTransform& line, float position) {
  constexpr float Gap = 12;
  Ref<Component> window = LazyInjection<IGUIManager>()->topDialog().As<Component>();
  Ref<SceneObject> title = window ? window->object().FindDeep("ribbon") : nullptr;
  if (window && !title) title = window->object().FindDeep("title");
  if (!title || !title->isActiveInHierarchy()) return position;
  const RectTransform& screen = *line.object().parent()->transform().rect();
  std::array<Vector3, 4> outer = screen.worldCorners(), inner = title->transform().rect()->worldCorners();
  float unit = (outer[1].y - outer[0].y) / screen.height();
  float top = (inner[1].y - outer[1].y) / unit, bottom = (inner[0].y - outer[1].y) / unit;
  bool isOnTitle = position > bottom && position - line.height() < top;
  return isOnTitle ? top + line.height() + Gap : position;
}

}  // namespace

void WarningView::Show(std::string text, const Color& color, int32_t topPosition) {
  _warning->object().SetActive(true);
  _warningText->SetText(std::move(text));
  _warningText->SetColor(color);
  _warningText->object().GetOrAdd<LayoutElement>()->SetPreferredWidth(
      std::min(std::ceil(_warningText->preferredWidth()), _maxTextWidth));
  RebuildLayout(_warning);
  _warning->SetAnchoredPosition({0, ClearOfTitle(*_warning, float(topPosition))});
  _warningAnimation->Init();
}

void WorkerWarningView::LoadMaster(std::string_view masterId) {
  GUIConstants::LoadWorkerIcon(_workerImage, masterId);
}

void RebootWarningView::Show(std::string text, const Color& color, int32_t topPosition, double timeToReboot) {
  _isVisible = true;
  _timeToReboot = timeToReboot;
  WriteTime(ToInt32(std::ceil(timeToReboot)));
  WarningView::Show(std::move(text), color, topPosition);
}

void RebootWarningView::UpdateTime() {
  if (!_isVisible) return;
  if (_cashedTime <= 0) return Hide();
  _timeToReboot -= TheClock().unscaledDeltaTime();
  if (int32_t seconds = ToInt32(std::ceil(_timeToReboot)); seconds != _cashedTime) WriteTime(seconds);
}

void RebootWarningView::WriteTime(int32_t seconds) {
  _cashedTime = seconds;
  _timeText->SetText(WrapWithColorTag(TimeUtils::ToTimeString(std::max(seconds, 0), false), "#FF6332") + ".");
}

void RebootWarningView::Hide() {
  _isVisible = false;
  _warningAnimation->Cancel();
  _canvasGroup->SetAlpha(0);
}

}  // namespace gui
