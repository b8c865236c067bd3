#pragma once

#include "engine/ui/UIElement.h"
#include "gui/town/TownForward.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Sprite;
}
namespace player {
class Worker;
}

namespace town_gui {

class SubtypeWidget;

// Shows the type of a building: what it produces, what its worker makes, or a sign for special buildings.
class BuildingTypeWidget final : public UIElement {
 public:
  void Init(const std::string& buildingIdent);

 private:
  AUTHORED(SceneObject, _factoryFrame);
  AUTHORED(SceneObject, _workerFrame);
  AUTHORED(SceneObject, _specialFrame);
  AUTHORED_LIST(SubtypeWidget, _subtypeWidgets, 6);
  AUTHORED(Image, _icon);
  AUTHORED(Text, _resourceName);
};

class WorkerWidget final : public UIElement {
 public:
  void UpdateWorker(const player::Worker* worker);

 private:
  AUTHORED(Text, _workerCurrentLevel);
};

struct CityInvestorsData {
  std::string NickName;
  int64_t UserId = 0;
  std::string InvestsCount;
  int64_t InvestsValue = 0;
  int32_t Number = 1;  // the player's rank in the list
  bool isSelf = false;
};

// A player who has invested in a building.
class InvestorsDataView final : public BaseScrollElement {
 public:
  static constexpr std::string_view LoadPath = "GUI/Dungeons/CarouselItems/InvestorsDataView";
  void Bind(const CityInvestorsData& data);

 private:
  AUTHORED(Text, _nickName);  // must not be a RichText, because names may contain "<b>"
  AUTHORED(Text, _number);
  AUTHORED(Text, _investsCount);
  AUTHORED(Text, _investsValue);
  SETTING(Ref<Sprite>, _normalBack);
  SETTING(Ref<Sprite>, _selfBack);
  AUTHORED(Image, _back);
  AUTHORED(Image, _placeImage);
  AUTHORED(SceneObject, _placeStubImage);
  SETTING(std::vector<Ref<Sprite>>, _placeSprites);  // medals for the first ranks in the list
};

}  // namespace town_gui
