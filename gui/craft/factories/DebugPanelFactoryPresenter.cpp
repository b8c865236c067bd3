/*
 * Lists factories as text rows in a debug window. Both ShowWindow overloads gather factory
 * pointers and hand them to Show, which takes one description from each at that moment, so the
 * rows don't follow later changes.
 */
#include "gui/craft/factories/DebugPanelFactoryPresenter.h"

#include "game/player/industries/IIndustriesService.h"
#include "game/player/industries/IResourceFactory.h"

namespace craft_gui {

void DebugPanelFactoryPresenter::ShowWindow() { Show(_industries.GetFactories()); }

void DebugPanelFactoryPresenter::ShowWindow(const std::vector<std::string>& idents) {
  std::vector<player::IResourceFactory*> factories;
  // An unknown ident is skipped without a message, and one given twice makes two rows.
  for (const std::string& ident : idents)
    if (player::IResourceFactory* factory = _industries.GetFactory(ident)) factories.push_back(factory);
  Show(factories);
}

void DebugPanelFactoryPresenter::Show(const std::vector<player::IResourceFactory*>& factories) {
  std::vector<std::string> descriptions;
  for (const player::IResourceFactory* factory : factories) descriptions.push_back(factory->ToString());
  auto window = LoadWindow<DebugPanelFactoryWindow>();
  _rows.Init(window->carouselView);
  _rows.Show(std::move(descriptions));
  window->Show();
}

}  // namespace craft_gui
