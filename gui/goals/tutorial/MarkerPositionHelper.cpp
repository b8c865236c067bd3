/*
 * Finds the objects on the screen that a marker refers to, and collects for each what is needed to
 * point at it. FindRoot comes first and looks for the open window, popup, bubble or menu; without
 * one, nothing else is searched. FindTargets then chooses a search by target type and returns
 * pairs of an object and its container, and DataOf turns each pair that is shown into a button, an
 * anchor and a part that stays bright. No state is kept between calls, so each answer holds only
 * for the screen at that moment.
 */
#include "gui/goals/tutorial/MarkerPositionHelper.h"

#include <algorithm>

#include "engine/ui/controls/Controls.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/goals/ITutorialTabWrapper.h"
#include "game/goals/ITutorialTargets.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/customers/ShopBubbleWidget.h"
#include "gui/goals/ScriptNames.h"
#include "gui/goals/tutorial/TutorialInteractiveElement.h"
#include "gui/hud/navigation/NavigationMenuWidget.h"
#include "gui/shop/bubbles/ExpandBubbleWidget.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"
#include "gui/widgets/timers/UpgradeTimerBubble.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {
namespace {

using Layers = GUICanvasGlobalContainer;
using Object = Ref<SceneObject>;

// Limits the climb from an item to its list cell. Depth 0 is the item itself, so at most 29 of its
// ancestors are examined.
constexpr int MaxCellDepth = 30;

// `object` is what the player should tap. `container` is the window or bubble around it, in which
// custom anchors are searched.
struct Target {
  Object object, container;
};
using Targets = std::vector<Target>;

// Passes an empty reference on as an empty object, so callers can wrap the result of a search
// without testing it first.
template <class Part>
Object ObjectOf(const Ref<Part>& part) {
  return part ? Object(&part->object()) : nullptr;
}

// ---- windows, popups and bubbles

Object FindRoot(const MarkerConfig& config) {
  // A popup lies over windows and the navigation menu, so markers for those find no root while one
  // is shown. Markers for popups and bubbles aren't affected.
  bool isCovered = LazyInjection<IGUIManager>()->isShowingMessage();
  switch (config.conditionsType) {
    case ConditionType::windowOpen:
      return isCovered ? nullptr : FindTemplateCopy(Layers::windowsContainer(), config.conditionsId);
    case ConditionType::messageOpen:
      return FindTemplateCopy(Layers::messagesContainer(), config.conditionsId);
    case ConditionType::bubbleOpen:
      return FindTemplateCopy(Layers::bubbleRoot(), config.conditionsId);
    case ConditionType::navigationMenuOpen:
      return isCovered ? nullptr : ObjectOf(Layers::root()->GetInChildren<NavigationMenuWidget>());
  }
  throw OutOfRangeError(
      Format("Marker {0} has the unknown condition {1}", config.ident, config.conditionsType));
}

// ---- targets

template <class Wrapper>
Targets TryGetWrapperTargets(ITutorialElementsWrapper::Elements (Wrapper::*list)() const,
                             const std::string& targetId, const Object& root) {
  // The wrapper must sit on the root object itself; children aren't searched.
  Ref<Wrapper> wrapper = root->Get<Wrapper>();
  if (!wrapper) {
    CustomLog::LogError("wrapper on rootObject object " + root->name() + " not found");
    return {};
  }
  // `list` is a pointer to a member function, which lets items and tabs share this code:
  // FindTargets passes GetElements or GetTabs.
  ITutorialElementsWrapper::Elements elements = (*wrapper.*list)();
  const Ref<Transform>* element = elements.Find(targetId);
  return element ? Targets{{ObjectOf(*element), root}} : Targets();
}

// Returns `named` if it is a button. Otherwise returns a button inside `named`, or a button that contains
// `named`. If there is no such button, returns `named`.
Object ButtonOf(const Object& named) {
  if (!named || named->Get<ButtonProxy>() || named->Get<Button>()) return named;
  // Searches downwards first, then upwards, and only for a ButtonProxy. A plain Button counts only
  // on `named` itself.
  Object proxy = ObjectOf(named->GetInChildren<ButtonProxy>());
  if (!proxy) proxy = ObjectOf(named->GetInParents<ButtonProxy>());
  return proxy ? proxy : named;
}

Object BubblesRoot() {
  Object root = Layers::bubbleRoot();
  if (!root) CustomLog::LogError("bubblesRoot is not found");
  return root;
}

// If several bubbles match `targetId`, only the last one is returned.
Targets TryGetBubblesTargets(const std::string& targetId) {
  Object root = BubblesRoot();
  if (!root) return {};
  Targets found;

  // Deals have no name of their own here and are addressed by position: "0" is the first bubble
  // and "2" the third. The comparison is one of text, so "02" matches none.
  auto deals = root->GetAllInChildren<customers_gui::ShopBubbleWidget>();
  for (size_t i = 0; i < deals.size(); ++i)
    if (std::to_string(i) == targetId) found = {{ObjectOf(deals[i]->button()), ObjectOf(deals[i])}};

  auto timers = root->GetAllInChildren<UpgradeTimerBubble>();
  // Only the first bubble with a Region timer is considered, under the fixed name
  // "upgradeTimerBubble".
  auto region = std::ranges::find(timers, TimerType::Region, &UpgradeTimerBubble::BubbleTimerType);
  if (targetId == "upgradeTimerBubble" && region != timers.end())
    found = {{ObjectOf((*region)->button()), ObjectOf(*region)}};

  auto named = root->GetAllInChildren<ITutorialBubble>();
  // The last match wins, so the sort makes the highest kind win among bubbles with equal idents.
  // Being stable, it keeps the order of the children within a kind. A match here also replaces a
  // deal or timer found above.
  std::ranges::stable_sort(named, {}, &ITutorialBubble::tutorialKind);
  for (const Ref<ITutorialBubble>& bubble : named)
    if (bubble->tutorialIdent() == targetId)
      found = {{bubble->tutorialButton(), ObjectOf(bubble.As<Component>())}};
  return found;
}

// Returns all expand bubbles, whatever the marker's targetId, so one marker can have several
// targets.
Targets TryGetShopExpandTargets() {
  Targets found;
  if (Object root = BubblesRoot())
    for (const auto& bubble : root->GetAllInChildren<shop_gui::ExpandBubbleWidget>())
      found.push_back({ObjectOf(bubble->button()), ObjectOf(bubble)});
  return found;
}

// These types are found through the wrapper of a list, and by default their whole cell stays
// bright. A type added here gets both behaviours.
bool IsInList(TargetType type) {
  using enum TargetType;
  return std::ranges::count(
             std::array{blueprintItemView, furniture, character, dungeon, equip, inventoryItem}, type) > 0;
}

// Bubbles and shop expansions are searched under the bubble root and not under `root`, but the
// caller still needs a root to get this far.
Targets FindTargets(const MarkerConfig& config, const Object& root) {
  const std::string& id = config.targetId;
  if (IsInList(config.targetType))
    return TryGetWrapperTargets(&ITutorialElementsWrapper::GetElements, id, root);
  if (config.targetType == TargetType::tab)
    return TryGetWrapperTargets(&ITutorialTabWrapper::GetTabs, id, root);
  // The object in this pair is empty if no active object has the name, so IsMarkerOnPosition must
  // ask IsShown before it calls DataOf.
  if (config.targetType == TargetType::button) return {{ButtonOf(FindActive(root, id)), root}};
  if (config.targetType == TargetType::bubble) return TryGetBubblesTargets(id);
  if (config.targetType == TargetType::shopExpand) return TryGetShopExpandTargets();
  throw OutOfRangeError(Format("Marker {0} has the unknown target {1}", config.ident, config.targetType));
}

// ---- place of the pointer, and the part that stays bright

Object TryGetCustomAnchor(const std::string& name, const Object& root) {
  Object found = FindActive(root, name);
  if (!found)
    CustomLog::LogError(
        Format("can not find customMarkerVisualAnchor with name::{0} on object:: {1}", name, root->name()));
  return found;
}

Ref<RectTransform> TryFindCustomMarkerVisualFadingRoot(const std::string& name,
                                                       const MarkerTargetData& data) {
  // Cells of a list can contain objects with the same names, so inside a list only the target's
  // own cell is searched. Elsewhere the whole container is.
  Object cell = ObjectOf(data.targetButton->GetInParents<BaseScrollElement>());
  Object within = cell ? cell : data.targetButtonRootContainer;
  Object found = TryGetCustomAnchor(name, within);
  Ref<RectTransform> rect = found ? found->Get<RectTransform>() : nullptr;
  if (found && !rect)
    CustomLog::LogError(
        Format("can not find RectTransform on customVisualRootTransform wit marker name::{0} on object:: {1}",
               name, within->name()));
  return rect;
}

// Picks the cell for items in lists, the bubble for bubbles and the target itself for the rest. If
// the cell or bubble yields nothing, the error is logged and the target itself is used.
Ref<RectTransform> TryFindDefaultMarkerVisualRoot(const MarkerConfig& config, const Target& target) {
  auto complain = [&](std::string_view what) {
    CustomLog::LogError(Format("can not find {0} for marker: {1} and target object: {2}", what, config.ident,
                               target.object->name()));
  };
  if (IsInList(config.targetType)) {
    Object above = target.object;
    for (int depth = 0; above && depth < MaxCellDepth; ++depth, above = above->parent())
      if (above->Get<BaseScrollElement>()) return above->Get<RectTransform>();
    complain("carouselCellRoot");
  } else if (config.targetType == TargetType::bubble) {
    if (Ref<RectTransform> rect = target.container->Get<RectTransform>()) return rect;
    complain("bubble root");
  }
  return target.object->Get<RectTransform>();
}

// The target's object and container must both be set, as they are used without a test.
MarkerTargetData DataOf(const MarkerConfig& config, const Target& target) {
  Ref<ButtonProxy> proxy = target.object->Get<ButtonProxy>();
  // A ButtonProxy may refer to a button on a different object, and that button's object is the one
  // to use.
  MarkerTargetData data{.targetButton = proxy ? Object(&proxy->button().object()) : target.object,
                        .targetButtonRootContainer = target.container,
                        .targetInteractiveElement = ITutorialInteractiveElement::For(*target.object)};
  if (!config.customMarkerVisualAnchor.empty())
    data.customMarkerVisualAnchor = TryGetCustomAnchor(config.customMarkerVisualAnchor, target.container);
  if (!config.uiFading) return data;
  if (const std::string& name = config.customMarkerVisualFadingRoot; !name.empty())
    data.customMarkerVisualFadingRoot = TryFindCustomMarkerVisualFadingRoot(name, data);
  // Covers both a config without a name and a name that wasn't found, so a wrong name costs only
  // an error in the log.
  if (!data.customMarkerVisualFadingRoot)
    data.customMarkerVisualFadingRoot = TryFindDefaultMarkerVisualRoot(config, target);
  return data;
}

}  // namespace

// Clears the output first, so results of an earlier call never remain and the list is empty
// whenever the answer is false.
bool MarkerPositionHelper::IsMarkerOnPosition(const MarkerConfig& config, MarkerTargets& markersOutData) {
  markersOutData.clear();
  if (Object root = FindRoot(config))
    for (const Target& target : FindTargets(config, root))
      if (IsShown(target.object)) markersOutData.push_back(DataOf(config, target));
  return !markersOutData.empty();
}

// Returns false for an item's name, because the tile of a finished craft may get this name later.
bool MarkerPositionHelper::IsTargetUnknown(const MarkerConfig& config) {
  const Object root = FindRoot(config);
  const std::string& id = config.targetId;
  // Without an open root nothing can be said about the name, so it isn't reported as unknown.
  if (!root) return false;
  if (config.targetType == TargetType::tab)
    return TryGetWrapperTargets(&ITutorialTabWrapper::GetTabs, id, root).empty();
  // A button is unknown only if its name belongs neither to the root, nor to an object below it,
  // nor to an inventory item. Types other than tab and button are never reported.
  return config.targetType == TargetType::button && root->name() != id && !root->FindDeep(id) &&
         !LazyInjection<data::IInventoryLibrary>()->TryGetValue(id);
}

}  // namespace goals_gui
