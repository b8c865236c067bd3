/*
 * Starts the furniture editor in two steps: first its own scene replaces the present one, then the
 * wagon's scene is added to it. Only after the second step is there a grid, whose size the model
 * needs, so the model and the presenters are built in the callback. From then on the presenters
 * react to the model's events, and the startup component merely keeps all of them alive.
 */
#include "debug/wagon/WagonEditor.h"

#include "debug/wagon/WagonEditorPresenters.h"
#include "engine/render/Camera.h"
#include "engine/render/ShaderValues.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "game/scene/render/ShaderProperies.h"

namespace debug {

// Loads the wagon into the editor's scene, and owns the model and its presenters.
class WagonEditorStartup final : public Component {
 public:
  // Sets the shaders' global light values by hand, then changes the wagon's template before the
  // scene is loaded from it.
  void Open(std::string folder) {
    ShaderGlobals& globals = TheShaderGlobals();
    globals.SetColor(scene::ShaderProperies::AmbientColor_Static, {1, 0.956f, 0.929f, 0.941f});
    globals.SetColor(scene::ShaderProperies::LightColor_Static, {1, 1, 1, 0.392f});
    globals.SetVector(scene::ShaderProperies::LightDirection_Static, {-0.2f, -0.9f, 0.275f, 0});
    globals.SetFloat(scene::ShaderProperies::Light_Intensity_Static, 1);
    // The wagon's own light is switched off: it needs the game's services.
    TheTemplates().Find("scenes/wagon_0")->FindDeep("light")->SetActive(false);
    // Additive loading keeps the editor's scene with its camera and windows. The callback runs
    // later, so it holds a Ref and checks it in case this component is gone by then.
    TheScenes().Load("wagon_0", SceneMode::additive, [self = Ref(this), folder](bool isLoaded) {
      if (self && isLoaded) self->Begin(folder);
    });
  }

 private:
  // The order matters: the map presenter uses the selection presenter, and all presenters must
  // listen before the first geometry is selected, or they would miss the event that shows it. In
  // an empty folder nothing gets selected.
  void Begin(const std::string& folder) {
    const Ref<wagon::WagonGridView> grid = SceneObject::FindAll<wagon::WagonGridView>().at(0);
    _model = std::make_unique<WagonEditorModel>(folder, grid->gridSize);
    _selection = std::make_unique<WagonEditorSelectedItemPresenter>(*_model, _selectedItemWindow);
    _items = std::make_unique<WagonEditorMapItemsPresenter>(*_model, *_selection, grid, _camera);
    _list = std::make_unique<WagonEditorGeometryListPresenter>(*_model, _listView, _renameWindow, _camera);
    if (!_model->geometries().empty()) _model->SelectGeometry(_model->geometries().front());
  }

  AUTHORED(Camera, _camera);
  AUTHORED(WagonEditorGeometryListView, _listView);
  AUTHORED(WagonEditorSelectedItemWindow, _selectedItemWindow);
  AUTHORED(WagonEditorRenameGeometryWindow, _renameWindow);

  // Members are destroyed in reverse order, so the presenters, which refer to the model, go before
  // it.
  std::unique_ptr<WagonEditorModel> _model;
  std::unique_ptr<WagonEditorSelectedItemPresenter> _selection;
  std::unique_ptr<WagonEditorMapItemsPresenter> _items;
  std::unique_ptr<WagonEditorGeometryListPresenter> _list;
};

void RegisterWagonEditorComponents(ComponentList& list) {
  list.Add<WagonEditorStartup, WagonEditorGeometryListView, WagonEditorGeometryListItemView>();
  list.Add<WagonEditorRenameGeometryWindow, WagonEditorSelectedItemWindow, WagonEditorMapItemView>();
}

void OpenWagonEditor(std::string folder) {
  TheScenes().Load("WagonEditor", SceneMode::single, [folder](bool) {
    for (const Ref<WagonEditorStartup>& startup : SceneObject::FindAll<WagonEditorStartup>())
      startup->Open(folder);
  });
}

}  // namespace debug
