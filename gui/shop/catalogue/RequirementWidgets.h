#pragma once

#include "gui/core/GUIView.h"

namespace data {
struct Requirement;
}
namespace engine {
class Text;
}
namespace gui {
class CustomProgressBar;
}

// Widgets for the requirement that a locked card of a catalogue shows.
namespace shop_gui {

class RequirementWidget : public GUIView {
 public:
  virtual void Init(const Requirement& requirement) = 0;
};

// Requires a level of the player. Shows it beside his current level.
class UnlockedGridLine final : public RequirementWidget {
 public:
  void Init(const Requirement& requirement) override;
  void SetLvl(int32_t needLvl, int32_t currentLvl);

 private:
  AUTHORED(Text, _lvl);
  AUTHORED(Text, _goal);
  AUTHORED(CustomProgressBar, _progress);
};

class BuildingAvailableReqWidget : public RequirementWidget {
 public:
  void Init(const Requirement& buildingReq) override;

 private:
  AUTHORED(Text, _buildingName);
};

class BuildingLevelReqWidget final : public BuildingAvailableReqWidget {
 public:
  void Init(const Requirement& buildingReq) override;

 private:
  AUTHORED(Text, _levelText);
};

// Requires a completed quest, or a step of the story.
class GeneralTextReqWidget final : public RequirementWidget {
 public:
  void Init(const Requirement& requirement) override;

 private:
  AUTHORED(Text, _reqText);
};

struct ShopBuilderWidgetsHelper {
  // Returns a new widget that shows the requirement. If there is no widget for the requirement's type, logs
  // an error and returns null.
  static Ref<RequirementWidget> LoadRequirementWidget(const Requirement& requirement,
                                                      const Ref<SceneObject>& anchor);
};

}  // namespace shop_gui
