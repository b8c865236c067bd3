/*
 * Declares the presenter that ties the HUD's quest cards to the service's chart. It gets its
 * services through the constructor and draws nothing until Init supplies the scene objects; from
 * then on events request a redraw, and TickTack carries it out.
 */
#pragma once

#include <vector>

#include "core/loop/ITickTackManager.h"
#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace goals {
class IQuestActivityPendingService;
class Quest;
}  // namespace goals
namespace gui {
class IGUILoader;
}
namespace rewards {
class IBattlePassManager;
}

namespace quests_gui {

class QuestItemSideBarWidget;
class QuestsSideBarService;
class ShopWindowActivityController;

// Shows the quests that QuestsSideBarService has chosen. A new quest slides in when the player looks at the
// shop.
class QuestsSideBarPresenter final : public Tracked, public ITicktackable {
 public:
  static constexpr float ActivateQuestAnimDuration = 0.6f;  // seconds
  QuestsSideBarPresenter(IGUILoader& guiLoader, QuestsSideBarService& questsSideBarService,
                         ITickTackManager& tickTackManager, rewards::IBattlePassManager& battlePassManager,
                         IQuestActivityPendingService& questActivityPendingService);

  void Init(const Ref<SceneObject>& questWidgetAnchor,
            const Ref<ShopWindowActivityController>& shopWindowActivityController,
            const Ref<SceneObject>& questButton, const Ref<SceneObject>& container);
  void TickTack() override;

 private:
  // Holds the ident rather than the quest, since the quest may leave the chart before its
  // animation begins.
  struct Newcomer {
    Ref<QuestItemSideBarWidget> widget;
    std::string ident;
  };

  void RequestRedraw() { _needToUpdateList = true; }
  void OnActivate();
  void DrawList();
  std::string GetIconName(const Quest& quest) const;
  bool IsNew(const Quest& quest) const;
  void Animate();
  void OnAnimated();
  void OnClick(int32_t index);

  IGUILoader& _guiLoader;
  QuestsSideBarService& _questsSideBarService;
  rewards::IBattlePassManager& _battlePassManager;
  IQuestActivityPendingService& _questActivityPendingService;
  Ref<ShopWindowActivityController> _shopWindowActivityController;
  Ref<SceneObject> _questButton, _container;
  // One card for each place in the chart, created in Init. Cards beyond the chart's end are
  // switched off, not destroyed.
  std::vector<Ref<QuestItemSideBarWidget>> _widgets;
  std::vector<Newcomer> _newcomers;  // new quests whose animation hasn't begun yet
  // Kept as a member so that DrawList can stop it before it refills the cards.
  Sequence _sequence;
  bool _needToUpdateList = false;
};

}  // namespace quests_gui
