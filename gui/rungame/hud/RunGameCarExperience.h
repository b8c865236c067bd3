#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class Text;
}  // namespace engine

namespace rungame_gui {

// A text like "+12" above a hero on the car: the experience that he has gained.
class RunGameCarExperienceWidget final : public UIElement {
 public:
  void Show(const Ref<Transform>& anchor, int64_t expAmount);
  void Clear();

 private:
  void UpdatePosition(float offset);

  AUTHORED(CanvasGroup, _canvasGroup);
  AUTHORED(Text, _experienceAmount);
  SETTING(float, _showDelay, 0);
  Ref<Transform> _anchor;
  Tween _showSequence;
};

// Shows the gained experience above several heroes, with copies of the given widget.
class RunGameCarExperiencePresenter {
 public:
  explicit RunGameCarExperiencePresenter(Ref<RunGameCarExperienceWidget> widget)
      : _widgets{std::move(widget)} {}
  void Show(const std::vector<Ref<Transform>>& anchors, int64_t expAmount);
  void Clear();

 private:
  std::vector<Ref<RunGameCarExperienceWidget>> _widgets;
};

}  // namespace rungame_gui
