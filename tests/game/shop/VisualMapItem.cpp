/*
 * Checks how a piece of furniture on a shop map shows its bubbles, and how it moves and turns. The
 * fixture opens a map with one table at {20, 14} and copies a visual for it, but binds the two
 * only in Show(), so a test calls that first. The visual asks the container for IMapItemBubbles
 * and gets the recorder below, whose text tells which bubbles are still alive.
 */
#include "game/shop/scene/VisualMapItem.h"

#include "engine/render/Renderer.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/Templates.h"
#include "game/shop/scene/IMapItemBubbles.h"
#include "tests/game/shop/ShopGame.h"

using namespace shop;

namespace {

// Records the bubbles above furniture, such as an upgrade's timer.
struct Bubbles final : IMapItemBubbles {
  struct Bubble final : IMapItemUpgradeBubble, Tracked {
    std::string kind;
    void ShowUpgrade(const std::string&, bool, int32_t) override {}
    // Deleting only ends the bubble's life. The record stays in the list, and Shown() skips it.
    void Delete() override { EndLife(); }
  };
  Ref<Bubble> Add(std::string kind) {
    all.emplace_back().kind = std::move(kind);
    return &all.back();
  }
  Ref<IMapItemBubble> AddLevelBadge(Transform&, SceneType, const MapItemWrapperPtr&) override {
    return Add("level");
  }
  // The latest timer is kept, so that a test can raise its completion by hand.
  Ref<IMapItemUpgradeBubble> AddUpgradeTimer(Transform&, SceneType) override { return timer = Add("timer"); }
  Ref<IMapItemBubble> AddCompleteArrow(Transform&, ShopItemType, IMapItemUpgradeBubble&,
                                       Delegate<>) override {
    return Add("arrow");
  }
  std::string Shown() const {
    std::string text;
    for (const Bubble& bubble : all) text += bubble.life().alive() ? bubble.kind + " " : "";
    return text;
  }
  // A deque, because Refs point at its elements: adding at the end leaves earlier elements where
  // they are, while a growing vector would move them.
  std::deque<Bubble> all;
  Ref<Bubble> timer;
};

struct Table : ShopGame {
  Table() {
    ioc.Register<IMapItemBubbles, Bubbles>();
    RegisterShopComponents(TheComponentList());
    Open(Maps({Piece("table", "table", 20, 14, 3)}));
    table = items().GetMapItem("table")->wrapper;
    visual = TheTemplates().Copy<VisualMapItem>("Shop/Items/table_t1", {});
  }
  void Show(bool isOwn = true) { visual->Init(MapItemType::ShopItem, table, isOwn, SceneType::shopScene); }
  // The cast holds because the constructor registers Bubbles for this interface.
  Bubbles& bubbles() { return static_cast<Bubbles&>(Get<IMapItemBubbles>()); }

  MapItemWrapperPtr table;
  Ref<VisualMapItem> visual;
};

}  // namespace

TEST_CASE_FIXTURE(Table,
                  "furniture has one bubble of each kind, and notices the end of its timer in other scenes") {
  auto pulse = [&] {
    return visual->object().GetInChildren<Renderer>()->properties().GetFloat("_PulseSelectionIntensity");
  };
  Show(false);
  CHECK(bubbles().Shown() == "");
  Show();
  // A second Init must not leave two living badges.
  Show();
  CHECK(bubbles().Shown() == "level ");

  table->UpgradeStart(100, false);
  Show();
  visual->RunSelectEffect();
  visual->StopSelectEffect();
  CHECK(pulse() > 0);
  visual->object().SetActive(false);
  CHECK(bubbles().Shown() == "timer ");
  visual->object().SetActive(true);
  bubbles().timer->onTimerComplete.Raise();
  // Bubbles are listed in the order in which they were added. "level" after "timer" is therefore a
  // second badge, as the first one ended when the upgrade began.
  CHECK(bubbles().Shown() == "timer level arrow ");

  table->UpgradeEnd();
  Show();
  CHECK(visual->object().FindDeep("selector")->Get<MeshFilter>()->sharedMesh()->vertices().size() == 7 * 4);
  SUBCASE("the new level is applied") {
    table->CompleteLvlUpdate();
    Show();
    CHECK(bubbles().Shown() == "level ");
    CHECK(pulse() == 0);
  }
  SUBCASE("the piece is stored") {
    visual->object().DestroyNow();
    CHECK(bubbles().Shown() == "");
  }
}

TEST_CASE_FIXTURE(Table, "furniture turns round its centre, and stays aligned to the tiles") {
  Show();
  visual->ChangePosition(Vector3(23.5f, 0, 14) * MapArithmetic::tileMultiplicator());
  CHECK(table->anchor_position == Vector2{22, 13});
  Vector2 center = table->mapPosition.gridPosition;
  for (Vector2 anchor : {Vector2{23, 14}, {24, 14}, {23, 12}, {22, 13}}) {
    // The fourth turn ends at {22, 13}, where the table stood before the first. The centre is
    // compared with the one before all turns, so small shifts can't add up unnoticed.
    visual->ChangeRotationNearMassCenter();
    CHECK(table->anchor_position == anchor);
    CHECK(Distance(table->mapPosition.gridPosition, center) < 0.75f);
  }
  visual->ResetLastPosition();
  // The reset goes back to the place from the opened map, not to the one before the last turn.
  CHECK(table->anchor_position == Vector2{20, 14});
}
