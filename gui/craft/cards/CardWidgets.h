#pragma once

#include "engine/ui/UIElement.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class CustomProgressBar;
}

namespace craft_gui {

// Shows a blueprint's crafts at its current level, how many the next level takes, and that level's bonus.
class BlueprintMilestoneView final : public UIElement {
 public:
  void Init(const std::string& iconPath, int32_t currentValue, int32_t maxValue);
  void UpdateProgress(int32_t currentValue, int32_t maxValue);

 private:
  AUTHORED(Text, _progressText);
  AUTHORED(Image, _icon);
  AUTHORED(CustomProgressBar, _progress);
};

// A blueprint's grade as a row of stars. At grade 0 the row is hidden.
class BlueprintUpgradeProgressPresenter final : public UIElement {
 public:
  void SetGradeLevel(int32_t grade);

 private:
  SETTING(Ref<Sprite>, _emptyStar);
  SETTING(Ref<Sprite>, _fullSprite);
  AUTHORED_LIST(Image, _stars, 3);
};

}  // namespace craft_gui
