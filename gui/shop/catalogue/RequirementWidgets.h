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

// The requirement that a locked card of a catalogue shows.
namespace shop_gui {

class RequirementWidget : public GUIView {
 public:
  virtual void Init(const Requirement& requirement) = 0;
};

// A level of the player, and how far it is.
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

// A quest, or a step of the story.
class GeneralTextReqWidget final : public RequirementWidget {
 public:
  void Init(const Requirement& requirement) override;

 private:
  AUTHORED(Text, _reqText);
};

struct ShopBuilderWidgetsHelper {
  // Returns the filled widget. None, and an error in the log, for a kind of requirement that has no widget.
  static Ref<RequirementWidget> LoadRequirementWidget(const Requirement& requirement,
                                                      const Ref<SceneObject>& anchor);
};

}  // namespace shop_gui
