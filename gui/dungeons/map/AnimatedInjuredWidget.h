#pragma once

#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

class DungeonCheckView;

// Shows that a character is injured in a run: a banner moves from his check to the middle of the map, and a
// bandage flies from there to each later check that is cancelled. Then the widget destroys itself.
class AnimatedInjuredWidget final : public UIElement {
 public:
  static constexpr std::string_view INJURED_LOCALE_KEY = "dungeons/checks/status/canceled";

  void Init(const Vector3& fromLocalPosition, const Vector3& centerLocalPosition,
            std::vector<Ref<DungeonCheckView>> diedChecks, const Ref<TweenAnimationWatcher>& watcher,
            Delegate<> onComplete);

 private:
  void TextCentered();

  AUTHORED(Text, _text);
  AUTHORED(RectTransform, _icon);
  AUTHORED(RectTransform, _root);
  AUTHORED(CanvasGroup, _canvasGroup);

  std::vector<Ref<DungeonCheckView>> _diedChecks;
  Ref<TweenAnimationWatcher> _watcher;
  Delegate<> _onComplete;
};

}  // namespace dungeons_gui
