// Steps that create the characters of a story in the shop, move them and let them speak.
#include <algorithm>

#include "core/container/IoCUtility.h"
#include "core/input/RayCastRouter.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/Instructions.h"
#include "engine/scene/Physics.h"
#include "engine/scene/SceneObject.h"
#include "game/customers/ICustomerScreens.h"
#include "game/customers/IShopItemsInfoProvider.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/services/ICustomersHideService.h"
#include "game/customers/spawn/QuestCustomers.h"
#include "game/customers/view/CustomerView.h"
#include "game/customers/view/ICustomerViewSystem.h"
#include "game/customers/walking/LeaveShopStrategy.h"
#include "game/goals/ScenarioStaticStore.h"
#include "game/goals/quests/Quest.h"
#include "game/goals/quests/deals/QuestBubblesFactory.h"
#include "game/goals/scenario/IMilestoneController.h"
#include "game/goals/scenario/IScenarioService.h"
#include "game/goals/scenario/StepCatalogue.h"
#include "game/pathfinder/CustomerTeleportService.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderAgent.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/Collections.h"

namespace goals {
namespace {

using customers::CustomerView;
using fsm::FsmEvent;
using pathfinder::PathfinderHelpers;
using Customer = Ref<CustomerView>;
using Bubble = Ref<customers::ICustomerBubble>;
using Pathfinder = LazyInjection<pathfinder::IPathfinderService>;

constexpr int32_t TilesInRow = 40, StreetRow = 3;

// The key with which a step saves its customer's cell on the device.
std::string PositionKey(const StepLine& line) {
  // The key depends on line.kind alone, so lines of the same kind share one saved cell and the
  // last one saved wins. SpawnCustomerStep appends the customer's id to keep its cells apart.
  return "ProjectAssets.Scripts.Game.ScenarioService." + line.kind;
}

void Place(CustomerView& customer, Vector2Int cell, const Vector3& start = {}) {
  customer.transform().SetPosition(PathfinderHelpers::GetWorldPosition(cell, start));
}

// ---- creating and removing customers

Customer MakeCustomerOf(SceneObject& figure) {
  Customer view = figure.Add<CustomerView>();
  figure.Add<RayCastRouter>();
  Ref<BoxCollider> box = figure.Add<BoxCollider>();
  // A height of 2 around y = 1 makes the box reach from 0 to 2, so it stands on the figure's
  // origin.
  box->center = {0, 1, 0};
  box->size = {0.5f, 2, 0.5f};
  // A customer made while customers are hidden must start hidden as well.
  view->SetVisibility(!LazyInjection<customers::ICustomersHideService>()->isHidden());
  figure.Add<pathfinder::PathfinderAgent>();
  Ref<SceneObject> anchor = SceneObject::Create("BubbleTransform", &figure);
  anchor->transform().SetLocalPosition({0, QuestConstants::BubbleHeight, 0});
  view->SetBubleTransform(anchor);
  return view;
}

Customer CreateCustomer(const std::string& id, Vector2Int cell) {
  Ref<SceneObject> figure = customers::GetCustomerInstance(id);
  if (!figure) throw InvalidOperationError("Can't create customer " + id);
  Customer view = figure->Get<CustomerView>();
  // A figure that already has a CustomerView is used as it is; adding the parts again would double
  // its collider and agent.
  if (!view) view = MakeCustomerOf(*figure);
  view->Journal("Create customer");
  Place(*view, cell);
  view->RotateToCounter();
  return view;
}

// Looks for the customer in the static store first and creates one only if there is none. A new
// customer appears on the cell saved earlier, or on the script's position if the saved cell equals
// a default Vector2Int.
void SpawnCustomerStep(const StepLine& line, std::string id, Vector2Int position) {
  std::string key = PositionKey(line) + "-" + id;
  Vector2Int saved = line.milestones().GetSavedPosition(key);
  Customer view = ScenarioStaticStore::GetSavedCustomer(id);
  if (!view) view = CreateCustomer(id, saved != Vector2Int() ? saved : position);
  line.Store(view);
  LazyInjection<IScenarioService>()->AddScenarioCustomer(view);
  // Saves the cell where the customer really stands, which for a reused customer can differ from
  // the script's position.
  line.milestones().SavePosition(PathfinderHelpers::GetGridPosition(view->position(), {}), key);
}

void SaveCustomerStep(const StepLine&, Customer customer, std::string key) {
  ScenarioStaticStore::SetValue(key, customer);
}

// Asks the store again in each UpdateStep until a customer is there. Skip does nothing on purpose:
// completing there would let the script go on before the customer is stored for its later lines.
class GetCustomerFromBufferStep final : public BaseScenarioStep {
 public:
  GetCustomerFromBufferStep(StepLine line, std::string key)
      : BaseScenarioStep(std::move(line)), _key(std::move(key)) {}

  void Skip() override {}
  void UpdateStep() override {
    Customer customer = ScenarioStaticStore::GetSavedCustomer(_key);
    if (!customer) return;
    _line.Store(customer);
    Complete();
  }

 private:
  std::string _key;
};

void DestroyQuestActorStep(const StepLine&, Customer customer) {
  customer->object().SetActive(false);
  // The agent is reached through the customer, so it has to leave the pathfinder before the view
  // is destroyed.
  Pathfinder()->RemoveAgent(customer->pathfinderAgent());
  LazyInjection<customers::ICustomerViewSystem>()->UnregisterCustomerAndDestroy(*customer);
}

// ---- positions in the shop

Vector2Int CounterCell() {
  LazyInjection<customers::IShopItemsInfoProvider> areas;
  customers::IShopItemsInfoProvider::Points points;
  if (shop::MapItemOnGridPtr counter = LazyInjection<shop::IMapItemManager>()->GetCounter())
    points = areas->GetActiveAreaPointsForSelectedRadius(*counter);
  std::erase_if(points, [](const auto& place) { return Pathfinder()->HasAgent(place.point); });
  auto order = [&](const auto& place) { return areas->DirectionOrder(place.direction); };
  if (!points.empty()) return std::ranges::min_element(points, {}, order)->point;
  CustomLog::LogError("Can not find path to counter");
  return {};
}

// The two street tags take only the x of a random point and set the row to StreetRow: (12, 7)
// becomes (12, 3). EnterShopPoint keeps the column and goes one row down, so (12, 7) becomes (12,
// 6). An unknown tag is logged and gives a default cell, and the step that asked still completes.
Vector2Int CellOfTag(const std::string& tag) {
  Pathfinder pathfinder;
  if (tag == "spawnPoint") return {GetRandomElement(pathfinder->EntrancePoints()).x, StreetRow};
  if (tag == "counter") return CounterCell();
  if (tag == "leaveShopPosition") return {GetRandomElement(pathfinder->LeavePoints()).x, StreetRow};
  if (tag == "EnterShopPoint") return GetRandomElement(pathfinder->EntrancePoints()) + Vector2Int{0, -1};
  CustomLog::LogError("unexpected argument " + tag);
  return {};
}

void GetCustomerPositionStep(const StepLine& line, std::string tag) { line.Store(CellOfTag(tag)); }

void GetCustomerPositionOnGridStep(const StepLine& line, int32_t tile) {
  // Tiles count from 0 along rows of 40, and the first row has y = 1. Tile 85 gives x = 85 % 40 =
  // 5 and y = 85 / 40 + 1 = 3.
  line.Store(Vector2Int{tile % TilesInRow, tile / TilesInRow + 1});
}

void SetScenarioTileIdStep(const StepLine&, int32_t tileId) {
  ScenarioStaticStore::SetValue(ScenarioStaticStore::scenarioTileIdKey, tileId);
}

// ---- walking

class MovingStep : public BaseScenarioStep {
 public:
  MovingStep(StepLine line, Customer customer, Vector2Int target)
      : BaseScenarioStep(std::move(line)), _customer(std::move(customer)), _target(target) {}

 protected:
  Vector2Int SavedTarget() const { return _line.milestones().GetSavedPosition(PositionKey(_line)); }
  void SaveTarget() const { _line.milestones().SavePosition(_target, PositionKey(_line)); }

  // Overwrites _target, so a repeated search starts from the cell chosen last and not from the
  // script's cell.
  void ChooseFreeTarget(bool exceptCurrent) {
    pathfinder::CustomerTeleportService inShop(*_pathfinder, *LazyInjection<shop::IMapGeometricService>(),
                                               true);
    _target = inShop.CalculateNearestFreeGrid(_target, exceptCurrent);
  }
  void Teleport(const Vector3& gridStart) {
    _customer->Journal("Teleport on Skip");
    ChooseFreeTarget(false);
    Place(*_customer, _target, gridStart);
    // The customer may still be walking. His old path is told that it has ended only after he
    // stands on the new cell.
    if (pathfinder::PathPtr path = _customer->path()) path->InvokeCompleteMovementOnMainThread(true);
    // Must follow ChooseFreeTarget, so that the saved cell is the one he was really placed on.
    SaveTarget();
    Complete();
  }
  void StartWalking() {
    _customer->Journal("path found");
    _customer->OnFsmEvent(FsmEvent::Walk);
  }
  void StopWalking() {
    // Called from Finalize, when the customer may already be gone.
    if (_customer) _customer->OnFsmEvent(FsmEvent::Idle);
  }

  Customer _customer;
  Vector2Int _target;
  Pathfinder _pathfinder;
};

// The customer walks to a cell. If there is no path, he tries a cell nearby every second.
class MoveToPositionStep final : public MovingStep {
 public:
  using MovingStep::MovingStep;

  // Starts one round of walking. A path leads through OnPath and MoveBy to OnMoved, which
  // completes the step on success. No path, or a walk that failed, leads through OnNoPath and a
  // wait of one second to TryNearby, which picks another cell and calls Execute again. Each round
  // saves its own target.
  void Execute() override {
    _pathfinder->GetPath(_pathfinder->GetRoundGridPosition(_customer->position()), _target,
                         {this, &MoveToPositionStep::OnPath}, {this, &MoveToPositionStep::OnNoPath});
    SaveTarget();
  }
  void Skip() override {
    // A cell saved by an earlier round takes precedence over the script's, because the customer
    // may have been sent to a cell nearby. A default Vector2Int means that nothing was saved.
    if (Vector2Int saved = SavedTarget(); saved != Vector2Int()) _target = saved;
    _customer->Journal("Skip moving - teleport");
    Teleport(_pathfinder->gridStartPosition());
    _customer->RotateToCounter();
  }
  void Finalize() override { StopWalking(); }

 private:
  void OnPath(const pathfinder::PathPtr& path) {
    // The answer comes later, when the customer may have been destroyed. The other callbacks of
    // this class test him for the same reason.
    if (!_customer) return;
    StartWalking();
    // Added before MoveBy, so that a path that ends at once is still noticed.
    path->completeMovement().Add(this, &MoveToPositionStep::OnMoved);
    _customer->MoveBy(path);
  }
  void OnMoved(bool success) {
    if (!_customer) return;
    _customer->Journal("complete path");
    _customer->Journal(Format("CompletePath {0}", success));
    if (success)
      Complete();
    else
      OnNoPath();
    _customer->RotateToCounter();
  }
  void OnNoPath() {
    if (!_customer) return;
    _customer->Journal("Fail find path. Wait");
    LazyInjection<IHomeThreadHelper>()->ExecuteCoroutine(
        AfterASecond({this, &MoveToPositionStep::TryNearby}));
  }
  // The delegate is taken by value because the coroutine keeps its own copy during the wait. A
  // reference would point to the caller's temporary, which is gone by then.
  static Routine AfterASecond(Delegate<> work) {
    co_yield WaitGameSeconds(1);
    work();
  }
  void TryNearby() {
    if (!_customer) return;
    _customer->Journal(Format("Fail find path on position {0}", _target));
    // Passes true because the present target has just failed.
    ChooseFreeTarget(true);
    _customer->Journal(Format("Select new position {0}", _target));
    Execute();
  }
};

// The customer walks to a cell. If there is no path, he walks through the furniture. If that fails, too, he
// is placed there.
class MoveIgnoreDecorStep final : public MovingStep {
 public:
  static constexpr int32_t TryLeaveCount = 10, TryLeaveIgnoreDecorCount = 3;
  using MovingStep::MovingStep;

  void Execute() override {
    // The pathfinder finds no path to an occupied cell, even if this customer stands on it.
    if (_pathfinder->GetRoundGridPosition(_customer->position()) == _target) return Complete();
    _strategy.SetDestination(PathfinderHelpers::GetWorldPosition(_target, {}));
    // Both handlers are added before Start, so that a result that comes during Start is not lost.
    _strategy.pathFounded.Add(this, &MoveIgnoreDecorStep::OnPath);
    _strategy.movingCompleted.Add(this, &MoveIgnoreDecorStep::OnMoved);
    _strategy.Start();
  }
  void UpdateStep() override { _strategy.Update(); }
  // Unlike MoveToPositionStep, this starts from the target the step already has and reads no saved
  // cell. OnMoved also calls it when walking has failed.
  void Skip() override {
    _customer->Journal("Skip moving - teleport");
    Teleport({});
  }
  void Finalize() override {
    // The strategy is stopped before the Idle event, so that it can't set the customer walking
    // again afterwards.
    _strategy.Stop();
    StopWalking();
  }

 private:
  void OnPath(bool isFound) {
    if (isFound && _customer) StartWalking();
  }
  void OnMoved(bool success) {
    if (!_customer) return;
    _customer->Journal(Format("CompletePath {0}", success));
    if (success)
      Complete();
    else
      Skip();
  }

  // _customer and _pathfinder belong to the base class and are therefore constructed before this
  // member uses them.
  customers::LeaveShopStrategy _strategy{_customer, false, TryLeaveCount, TryLeaveIgnoreDecorCount,
                                         _pathfinder.instance()};
};

class TeleportCustomer final : public MovingStep {
 public:
  using MovingStep::MovingStep;

  // Puts the customer on exactly the given cell, without the search for a free one that Teleport
  // makes.
  void Execute() override {
    Place(*_customer, _target);
    SaveTarget();
    _customer->RotateToCounter();
    Complete();
  }
  void Skip() override {
    _target = SavedTarget();
    Execute();
  }
};

// ---- bubbles

// Shows a bubble over a customer. For a deal the step completes at once, and the bubble stays. For a dialog
// the step waits for a tap, and then deletes the bubble.
class ShowBubble final : public BaseScenarioStep {
 public:
  ShowBubble(StepLine line, Customer customer, std::string type)
      : BaseScenarioStep(std::move(line)), _customer(std::move(customer)), _type(WithoutWhiteSpace(type)) {}

  void Execute() override {
    auto factory = IoCUtility::InstantiateWithDependencies<QuestBubblesFactory>(TheGame::ioc());
    Bubble bubble = factory->CreateQuestBubble(*_customer, _type, &_line.context);
    // Stored for both kinds of bubble, so that a later line can pass it to WaitBubbleClickStep.
    _line.Store(bubble);
    // _waitedFor is set only for a dialog. For other types it stays null, and the step completes
    // below.
    if (isDialog()) _waitedFor = bubble.As<customers::ITappedBubble>();
    if (_waitedFor)
      _waitedFor->onTap.Add(this, &ShowBubble::OnTap);
    else
      Complete();
  }
  // A skipped dialog is never created, since nobody has to read it again. A deal's bubble is still
  // created, because it stays on screen and later lines may need it.
  void Skip() override {
    if (isDialog())
      Complete();
    else
      Execute();
  }
  // Empties _waitedFor before the bubble is deleted, so a second call finds null and returns. This
  // matters because OnTap releases the bubble itself, and Release may be called again later. The
  // bubble leaves CustomersTransactionBubbles while it still exists.
  void Release() override {
    Ref<customers::ITappedBubble> bubble = std::exchange(_waitedFor, {});
    if (!bubble) return;
    LazyInjection<customers::CustomersTransactionBubbles>()->RemoveQuestBubble(bubble);
    bubble->Delete();
  }

 private:
  bool isDialog() const { return _type == QuestBubblesFactory::DialogBubbleType; }
  void OnTap() {
    Release();
    Complete();
  }

  Customer _customer;
  std::string _type;
  Ref<customers::ITappedBubble> _waitedFor;
};

class WaitBubbleClickStep final : public BaseScenarioStep {
 public:
  WaitBubbleClickStep(StepLine line, Bubble bubble)
      : BaseScenarioStep(std::move(line)), _bubble(std::move(bubble)) {}

  // Tries the bubble as a deal first and otherwise expects one that can be tapped. The bool from
  // onDealClick is ignored, so either answer completes the step.
  void Execute() override {
    if (auto deal = _bubble.As<customers::ITradeBubble>())
      deal->onDealClick.Add(this, [this](bool) { Complete(); });
    else
      _bubble.As<customers::ITappedBubble>()->onTap.Add(this, [this] { Complete(); });
  }

 private:
  Bubble _bubble;
};

}  // namespace

// AddAction registers the text given here, so a function can be renamed without touching the
// scripts. Add uses the class's own name, so renaming ShowBubble would change the name that
// scripts must write. The types listed with Add must match the constructor's parameters after the
// StepLine, in the same order.
void RegisterCustomerSteps(StepCatalogue& steps) {
  steps.AddAction("SpawnCustomerStep", SpawnCustomerStep);
  steps.AddAction("SaveCustomerStep", SaveCustomerStep);
  steps.Add<GetCustomerFromBufferStep, std::string>();
  steps.AddAction("DestroyQuestActorStep", DestroyQuestActorStep);
  steps.AddAction("GetCustomerPositionStep", GetCustomerPositionStep);
  steps.AddAction("GetCustomerPositionOnGridStep", GetCustomerPositionOnGridStep);
  // Completes without running when skipped, so skipping leaves the stored tile id as it is.
  steps.AddAction("SetScenarioTileIdStep", SetScenarioTileIdStep, StepCatalogue::WhenSkipped::completes);
  steps.Add<MoveToPositionStep, Customer, Vector2Int>();
  steps.Add<MoveIgnoreDecorStep, Customer, Vector2Int>();
  steps.Add<TeleportCustomer, Customer, Vector2Int>();
  steps.Add<ShowBubble, Customer, std::string>();
  steps.Add<WaitBubbleClickStep, Bubble>();
}

}  // namespace goals
