/*
 * Builds the widget for a flag of the top bar in two steps: it copies a view from a template into
 * the slot, then wraps it in the presenter that drives it. Flags with a widget of their own are
 * listed in the switch. The rest are matched with resources by name, so the names of the two enums
 * have to agree.
 */
#include "gui/hud/topbar/TopBarWidgetsFactory.h"

#include "engine/scene/Templates.h"
#include "gui/hud/topbar/PlayerWidgets.h"
#include "gui/hud/topbar/ResourceWidgetView.h"
#include "gui/hud/topbar/SizeWidget.h"
#include "gui/hud/topbar/SupplyWidget.h"
#include "gui/hud/topbar/ValuePresenters.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace gui {
namespace {

// Copies the template under the root and names the copy after its flag, so that copies of one
// template can be told apart in the scene.
template <class View>
Ref<View> CopyView(std::string_view name, TopBarMode mode, const Ref<SceneObject>& root) {
  Ref<View> view = TheTemplates().Copy<View>(Format("GlobalCanvas/TopBars/{0}", name), root);
  view->object().SetName(NameOf(mode));
  return view;
}

}  // namespace

std::shared_ptr<ITopBarPresenter> TopBarWidgetsFactory::CreateWidget(TopBarMode mode,
                                                                     const Ref<SceneObject>& root) {
  // Gives the base type, which is enough for the simple widgets. The cases with a special view
  // cast it, so the template has to contain that view.
  auto plain = [&](std::string_view name) { return CopyView<GlobalCanvasWidgetView>(name, mode, root); };
  auto value = [&](std::string_view name) { return CopyView<ResourceWidgetView>(name, mode, root); };

  switch (mode) {
    case TopBarMode::playerLevel:
      return std::make_shared<PlayerProgressPresenter>(plain("PlayerWidgetView").As<PlayerWidgetView>());
    case TopBarMode::prestige:
      return std::make_shared<PrestigeWidgetPresenter>(plain("PrestigeWidgetView").As<PrestigeWidgetView>());
    case TopBarMode::size:
      return std::make_shared<SizeWidgetPresenter>(plain("SizeWidgetView").As<SizeWidgetView>());
    case TopBarMode::supply:
      return std::make_shared<SupplyWidgetPresenter>(plain("SupplyWidgetView").As<SupplyWidgetView>());
    case TopBarMode::menu:
      return std::make_shared<MenuWidgetPresenter>(plain("MenuButtonWidget"));
    case TopBarMode::close:
      return std::make_shared<TopBarCloseButtonPresenter>(plain("CloseButtonWidget"));
    case TopBarMode::tradingBuff:
      // Needs no presenter of its own, the base class does.
      return std::make_shared<GlobalCanvasWidgetPresenter>(plain("TradingBuffWidget"));
    case TopBarMode::boosters:
      // Loot boxes and keys share one template. Only the misc type passed to the presenter
      // differs.
      return std::make_shared<MiscTypeValuePresenter>(value("MiscItemWidgetView"), MiscType::booster);
    case TopBarMode::keys:
      return std::make_shared<MiscTypeValuePresenter>(value("MiscItemWidgetView"), MiscType::booster_key);
    default:
      // A new resource needs no case here if its flag has the same name as its ResourceType. A
      // name that doesn't parse ends in the exception below.
      if (std::optional<ResourceType> type = ParseEnum<ResourceType>(NameOf(mode)))
        return std::make_shared<ResourceValuePresenter>(value("ResourceWidgetView"), *type);
      throw InvalidOperationError(Format("The top bar has no widget for {0}", mode));
  }
}

}  // namespace gui
