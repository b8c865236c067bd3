#pragma once

#include "gui/core/GUIDialog.h"

namespace data {
struct Requirement;
}
namespace dungeons {
class DungeonListItemData;
}
namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class Grayscaler;
}
namespace heroes_gui {
class WorkerAvatarView;
}
namespace inventory {
class ReagentItem;
}
namespace player {
class Resource;
}
namespace town {
class ITownBuilding;
}

namespace inventory_gui {

struct SupplyLook;

// Shows a resource or a reagent: the amount, its limit, and where the player gets more.
class InventoryReagentWindow final : public GUIDialog {
 public:
  Event<bool /*isForward*/> onScrollClick;
  Event<> onUse;  // raised when the window is already closing

  // The three Init functions fill the window. Without `building` or `location`, no source is shown.
  void InitResource(const player::Resource& resource, const Ref<town::ITownBuilding>& building,
                    int64_t maxQuantity);
  void InitReagent(const ReagentItem& item, const dungeons::DungeonListItemData* location, int32_t quantity,
                   int32_t maxQuantity);
  void InitBattlePassReagent(const ReagentItem& item, int32_t quantity, int32_t maxQuantity,
                             bool battlePassActive);
  // Locks the refill button until the next Init, because `building` must reach `level` first.
  void SetResourceFactoryLock(const std::string& building, int32_t level);
  void SetArrows(bool active);

 private:
  void OnCreated() override;
  void OnUseClick();
  void ShowCountTooltip();
  // `source` is _workerGroup, _dungeonGroup, _battlePassGroup or empty. The other groups are hidden.
  void Fill(const SupplyLook& look, bool isReagent, const Ref<SceneObject>& source);
  void SetCount(int64_t quantity, int64_t maxQuantity);
  void SetReagentButton(bool isOpened, bool isLimit);

  AUTHORED(Image, _itemImage);
  AUTHORED(Text, _title);
  AUTHORED(Text, _subTitle);
  AUTHORED(Text, _description);
  AUTHORED(Text, _count);
  AUTHORED(ButtonProxy, _countButton);
  AUTHORED(ButtonProxy, _useButton);
  AUTHORED(Text, _useText);
  AUTHORED(ButtonProxy, _leftArrow);
  AUTHORED(ButtonProxy, _rightArrow);

  AUTHORED(SceneObject, _workerGroup);
  AUTHORED(heroes_gui::WorkerAvatarView, _workerView);
  AUTHORED(Text, _sourceName);

  AUTHORED(SceneObject, _dungeonGroup);
  AUTHORED(Grayscaler, _dungeonGrayscaler);
  AUTHORED(Text, _dungeonTitle);
  AUTHORED(Image, _mapIcon);
  AUTHORED(Image, _reagentIcon);

  AUTHORED(SceneObject, _battlePassGroup);
  AUTHORED(Image, _battlePassImage);

  bool _isReagent = false;
};

}  // namespace inventory_gui
