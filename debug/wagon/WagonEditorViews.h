/*
 * Gives the wagon editor's presenters their widgets, with hardly any logic here. The list and
 * selection views expose their authored controls, which the presenters fill and listen to. The
 * rename window hides its controls and reports a new name through a delegate. The map item view
 * turns the engine's pointer callbacks into events.
 */
#pragma once

#include "debug/wagon/Geometry.h"
#include "engine/input/PointerHandlers.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/Controls.h"
#include "engine/ui/controls/InputField.h"

// The components of the scene "WagonEditor". They use the engine's plain buttons, because the scene runs
// without the game's services.
namespace debug {

class WagonEditorGeometryListItemView final : public Component {
 public:
  AUTHORED(Button, button);
  AUTHORED(Text, title);
  AUTHORED(SceneObject, selectedBackground);
};

class WagonEditorGeometryListView final : public Component {
 public:
  SETTING(Vector3, topCameraPosition);
  SETTING(Vector3, topCameraRotation);
  AUTHORED(WagonEditorGeometryListItemView, itemTemplate);
  AUTHORED(InputField, nameFilter);
  AUTHORED(Button, saveButton);
  AUTHORED(Button, cloneButton);
  AUTHORED(Button, renameButton);
  AUTHORED(Button, cameraButton);
  AUTHORED_LIST(Button, addButtons, 6);  // in the order of GeometryItemType, from the workbench on
};

class WagonEditorRenameGeometryWindow final : public Component {
 public:
  void Show(const std::string& name, Delegate<const std::string&> changed);

 private:
  // Connects the buttons here and not in Show, so that reopening the window doesn't add listeners.
  void Created() override;

  AUTHORED(InputField, _nameField);
  AUTHORED(Button, _okButton);
  AUTHORED(Button, _cancelButton);
  // Set by Show and called on OK. It stays set after the window closes.
  Delegate<const std::string&> _changed;
};

class WagonEditorSelectedItemWindow final : public Component {
 public:
  AUTHORED(SceneObject, panel);
  AUTHORED(Text, title);
  AUTHORED(Button, deleteButton);
  AUTHORED(Button, clockwiseButton);
  AUTHORED(Button, counterClockwiseButton);
};

// Lets a piece of furniture be picked and dragged.
class WagonEditorMapItemView final : public Component,
                                     public IPointerDownHandler,
                                     public IBeginDragHandler,
                                     public IDragHandler,
                                     public IEndDragHandler {
 public:
  GeometryItemPtr item;
  // Each event passes the view itself, so one handler can serve many pieces and read `item` from
  // it.
  Event<WagonEditorMapItemView&, Vector2 /*pixel*/> pointerDown, drag, endDrag;

  void OnPointerDown(PointerEvent& event) override { pointerDown.Raise(*this, event.position); }
  // Listeners get the start of a drag as an ordinary `drag`, so they need no separate handler for
  // it.
  void OnBeginDrag(PointerEvent& event) override { OnDrag(event); }
  void OnDrag(PointerEvent& event) override { drag.Raise(*this, event.position); }
  void OnEndDrag(PointerEvent& event) override { endDrag.Raise(*this, event.position); }
};

}  // namespace debug
