/*
 * Shows models on anchors in a 3D scene and keeps track of which model stands where.
 * _previewAnchors, _currentItems and _sourceRotations belong together by index: ShowScene sets up
 * the slots, and MakeAnchors extends all three. Preview and ChangeItemAnchor both place models
 * through Put, which keeps a model from standing in two slots. Save hands the models to another
 * parent for a while, and Load brings them back. An ExternalPreviewScene also announces itself by
 * a command when it is created and withdraws when it is destroyed.
 */
#include "game/scene/preview/PreviewIn3DScene.h"

#include <algorithm>
#include <limits>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "engine/device/Screen.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Physics.h"
#include "game/scene/render/RenderConstants.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

using Model = PreviewIn3DScene::Model;

// Hides the model first, because Destroy only takes effect at the end of the frame.
void Discard(const Model& model) {
  // Empty slots are passed in too, so an empty Ref is simply skipped.
  if (!model) return;
  model->SetActive(false);
  // A model that kept its parent would still count as a child until the end of the frame, and
  // HasPreview would report decor that is already on its way out.
  model->SetParent({});
  model->Destroy();
}

// An empty `wanted` finds the first empty entry, which is how GetFreeAnchorIndex works.
int32_t IndexOf(const std::vector<Model>& all, const Model& wanted) {
  auto found = std::ranges::find(all, wanted);
  return found == all.end() ? -1 : int32_t(found - all.begin());
}

Quaternion Turn(float degrees) { return Quaternion::FromAxis(Vector3::Up(), degrees); }

}  // namespace

void PreviewTaskSaveData::DestroyModels() const {
  std::ranges::for_each(items, Discard);
  std::ranges::for_each(decorObject, Discard);
}

// ---- showing and hiding

void PreviewIn3DScene::ShowScene() {
  if (!_ligting_preset.empty()) RenderConstants::SetRenderSettings(_ligting_preset, false);
  object().SetActive(true);
  // The slots are set up once. A second pass would add the rotations again and would take anchors
  // that the player has turned for the original ones.
  if (!_currentItems.empty()) return;
  _ownAnchors = _previewAnchors.size();
  _currentItems.resize(_ownAnchors);
  for (const Ref<SceneObject>& anchor : _previewAnchors)
    _sourceRotations.push_back(anchor->transform().localRotation());
}

void PreviewIn3DScene::ShowScene(const Vector3& lookPosition) {
  if (!_dontLookAtCamera) transform().LookAt(lookPosition);
  ShowScene();
}

void PreviewIn3DScene::ShowScene(const Vector3& offset, const Vector3& lookPosition) {
  // The position comes first, because LookAt aims from wherever the scene stands.
  transform().SetPosition(offset);
  ShowScene(lookPosition);
}

void PreviewIn3DScene::Hide() {
  Clear();
  object().SetActive(false);
}

void PreviewIn3DScene::Clear() {
  for (int32_t i = 0; IsSlot(i); ++i) Hide(i);
  // These models lost their slots in ChangeItemAnchor and haven't been given new ones, so no slot
  // leads to them any more.
  std::ranges::for_each(std::exchange(_displaced, {}), Discard);
  if (_decorAnchor) std::ranges::for_each(_decorAnchor->children(), Discard);
}

bool PreviewIn3DScene::isEmpty() const {
  return std::ranges::none_of(_currentItems, [](const Model& item) { return bool(item); });
}

bool PreviewIn3DScene::HasPreview() const {
  return !isEmpty() || (_decorAnchor && _decorAnchor->childCount() > 0) || _alwaysHasPreview;
}

// ---- models

int32_t PreviewIn3DScene::Preview(const Model& item, float usedScaleFactor, int32_t anchor,
                                  const Vector3& addOffset) {
  // This comes first because it creates the slots that the search for a free anchor needs.
  ShowScene();
  if (anchor == -1) anchor = GetFreeAnchorIndex();
  // With _autoRewrite, a full scene gives up the model on its first anchor instead of refusing the
  // new one.
  if (anchor == -1 && _autoRewrite) anchor = 0;
  if (!IsSlot(anchor)) {
    CustomLog::LogError(anchor == -1 ? "All preview positions are taken" : "Not enough anchors");
    return -1;
  }
  // Hide destroys the model, so it is skipped if the same model is shown again on the same anchor.
  if (_currentItems[size_t(anchor)] != item) Hide(anchor);
  Put(item, anchor, _localOffset + addOffset, GetNearestScaleFactor() * usedScaleFactor);
  return anchor;
}

int32_t PreviewIn3DScene::ChangeItemAnchor(const Model& item, int32_t anchorId) {
  if (!IsSlot(anchorId)) {
    CustomLog::LogError("Not enough anchors");
  } else if (Model before = _currentItems[size_t(anchorId)]; before != item) {
    // The old model is kept, so that two models can swap places. With A on 0 and B on 1, moving B
    // to 0 sets A aside and empties slot 1; moving A to 1 then takes it off this list.
    if (before) _displaced.push_back(before);
    Put(item, anchorId, _localOffset, 1);
    // With _autoPosition, SetupOffset puts its own value in place of the offset, so the position
    // is set once more.
    item->transform().SetLocalPosition(_localOffset);
  }
  return anchorId;
}

void PreviewIn3DScene::Put(const Model& item, int32_t anchor, const Vector3& offset, float scaleFactor) {
  // The old slot is emptied before the new one is filled. The other way round, a model that is
  // placed on its own anchor again would lose its slot.
  DetachItemFromAnchor(GetItemIndex(item));
  std::erase(_displaced, item);
  const Ref<SceneObject>& holder = _previewAnchors[size_t(anchor)];
  _currentItems[size_t(anchor)] = item;
  item->SetParent(holder, Keep::local);
  // The player may have turned the anchor for the model before, so the new one starts from the
  // original direction.
  holder->transform().SetLocalRotation(_sourceRotations[size_t(anchor)]);
  SetupOffset(item, offset, scaleFactor);
  // SetupOffset has aligned the model with the world. On an anchor it must face the way the anchor
  // does, so its local rotation is cleared last.
  item->transform().SetLocalRotation({});
}

void PreviewIn3DScene::DetachItemFromAnchor(int32_t anchorId) {
  if (IsSlot(anchorId)) _currentItems[size_t(anchorId)] = nullptr;
}

// Puts each new anchor halfway between two of the original anchors, where there is most room.
void PreviewIn3DScene::MakeAnchors(int32_t count) {
  // The distance from a place to the nearest anchor, counting those already added. With anchors at
  // 0, 4 and 10, the midpoints 2, 5 and 7 have room 2, 1 and 3, so the first new anchor goes to 7.
  // Then 7 has no room left, and the next one goes to 2.
  auto roomAt = [this](const Vector3& place) {
    float room = std::numeric_limits<float>::max();
    for (const Ref<SceneObject>& anchor : _previewAnchors)
      room = std::min(room, (anchor->transform().localPosition() - place).length());
    return room;
  };
  // New anchors are derived from the original ones, so without any of those nothing can be made.
  while (_ownAnchors > 0 && std::ssize(_previewAnchors) < count) {
    Ref<SceneObject> anchor = SceneObject::Create("anchor", _previewAnchors[0]->parent());
    Transform& place = anchor->transform();
    // Starting below 0 lets a place without room count as well. A single original anchor needs
    // this, since its only midpoint is its own position.
    float most = -1;
    for (size_t a = 0; a < _ownAnchors; ++a)
      for (size_t b = 0; b <= a; ++b) {
        const Vector3 between = Lerp(_previewAnchors[a]->transform().localPosition(),
                                     _previewAnchors[b]->transform().localPosition(), 0.5f);
        const float room = roomAt(between);
        if (room <= most) continue;
        most = room;
        place.SetLocalPosition(between);
        place.SetLocalRotation(Lerp(_sourceRotations[a], _sourceRotations[b], 0.5f).normalized());
      }
    // The new anchor gets the same box as the first one, so that it can be hit in the same way.
    if (Ref<BoxCollider> touched = _previewAnchors[0]->Get<BoxCollider>()) {
      Ref<BoxCollider> box = anchor->Add<BoxCollider>();
      box->center = touched->center;
      box->size = touched->size;
    }
    // The three lists must grow together, because one index is used for all of them.
    _previewAnchors.push_back(anchor);
    _currentItems.emplace_back();
    _sourceRotations.push_back(place.localRotation());
  }
}

void PreviewIn3DScene::Hide(const Model& item) { Hide(GetItemIndex(item)); }

void PreviewIn3DScene::Hide(int32_t anchorIndex) {
  if (IsSlot(anchorIndex)) Discard(std::exchange(_currentItems[size_t(anchorIndex)], nullptr));
}

void PreviewIn3DScene::SetDecor(const Model& decor, const Vector3& localOffset) {
  if (!_decorAnchor)
    return CustomLog::LogError("Unable to spawn decor, no decor anchor provided for " + object().name());
  decor->SetParent(_decorAnchor, Keep::local);
  SetupOffset(decor, localOffset, 1);
}

void PreviewIn3DScene::SetupOffset(const Model& target, Vector3 offset, float scaleFactor) const {
  Transform& place = target->transform();
  // The scale must be set first, because the height of the box below is measured with it.
  place.SetLocalScale(Vector3::One() * scaleFactor);
  if (_autoPosition) {
    Ref<BoxCollider> box = target->Get<BoxCollider>();
    Ref<Renderer> shape = target->GetInChildren<Renderer>();
    // The box counts from the model's origin at its feet: a height of 2 at a scale of 0.5 gives a
    // middle of 0.5, and the model is lowered by that much. Without a box, the middle is taken
    // from the bounds of what is drawn.
    float middle = box     ? 0.5f * box->size.y * place.scale().y
                   : shape ? shape->bounds().center.y - place.position().y
                           : 0;
    offset = Vector3::Up() * -middle;
  }
  place.SetLocalPosition(offset);
  place.SetRotation({});
}

float PreviewIn3DScene::GetNearestScaleFactor() const {
  if (_scaleFactorSettings.empty()) {
    CustomLog::Log(Format("_scaleFactorSettings is empty! Using default settings: {0}", DefaultScaleFactor));
    return DefaultScaleFactor;
  }
  // A single setting has no neighbour to blend with, and the code below needs two.
  if (_scaleFactorSettings.size() == 1) return _scaleFactorSettings[0].scaleFactor;
  float screen = TheScreen().size().x / TheScreen().size().y;
  std::vector<ScaleFactorSettings> near = _scaleFactorSettings;
  std::ranges::stable_sort(near, {},
                           [&](const ScaleFactorSettings& one) { return std::abs(one.ratio() - screen); });
  return Lerp(near[0].scaleFactor, near[1].scaleFactor, Clamp01(near[0].ratio() - screen));
}

void PreviewIn3DScene::RotateAnchor(float angle) {
  // Until ShowScene has run, this list is empty and no anchor is turned.
  for (size_t i = 0; i < _sourceRotations.size(); ++i) {
    Transform& anchor = _previewAnchors[i]->transform();
    Quaternion turned = (anchor.localRotation() * Turn(-angle)).normalized();
    float limit = _rotationBlockAngles.y;
    // The angle between two rotations has no sign, so the direction of the turn picks the side.
    // With a limit of 30, an anchor at -25 that gets an angle of 10 would reach -35 and is held at
    // -30. An angle of 0 has no direction and is left out.
    if (_blockRotation && angle != 0 && AngleBetween(turned, _sourceRotations[i]) > limit)
      turned = _sourceRotations[i] * Turn(angle < 0 ? limit : -limit);
    anchor.SetLocalRotation(turned);
  }
}

// ---- anchors and models

const AnchorSettings* PreviewIn3DScene::GetAnchorSettings(int32_t anchorId) const {
  // As a size_t, -1 becomes a huge number, so this one comparison also turns away negative
  // indexes. GetAnchor relies on the same.
  return size_t(anchorId) < _customSettings.size() ? &_customSettings[size_t(anchorId)] : nullptr;
}

Ref<SceneObject> PreviewIn3DScene::GetAnchor(int32_t anchorId) const {
  return size_t(anchorId) < _previewAnchors.size() ? _previewAnchors[size_t(anchorId)] : nullptr;
}

int32_t PreviewIn3DScene::GetFreeAnchorIndex() const { return IndexOf(_currentItems, nullptr); }

Ref<SceneObject> PreviewIn3DScene::GetNextFreeAnchor() const {
  int32_t free = GetFreeAnchorIndex();
  // Follows the same rule as Preview, so a caller can learn beforehand which anchor would be used.
  // If all are taken and _autoRewrite is off, -1 leads to an empty Ref.
  return GetAnchor(free == -1 && _autoRewrite ? 0 : free);
}

int32_t PreviewIn3DScene::GetItemIndex(const Model& item) const {
  // Without this check, an empty Ref would give the index of the first free slot.
  return item ? IndexOf(_currentItems, item) : -1;
}

bool PreviewIn3DScene::IsSceneAnchor(const Ref<SceneObject>& target) const {
  return IndexOf(_previewAnchors, target) >= 0;
}

void PreviewIn3DScene::SetupParent(const Model& target, const Ref<SceneObject>& defaultAnchor) {
  target->SetParent(_autoPosition ? Ref(&object()) : defaultAnchor);
}

Model PreviewIn3DScene::GetItemByAnchor(const Ref<SceneObject>& anchor) const {
  int32_t index = IndexOf(_previewAnchors, anchor);
  return IsSlot(index) ? _currentItems[size_t(index)] : nullptr;
}

// ---- while another window uses the preview camera

PreviewTaskSaveData PreviewIn3DScene::Save(const Ref<SceneObject>& saveParent) {
  // The models leave their slots but the number of slots stays, so the scene can show something
  // else meanwhile. From now on the save is what leads to these models, until it is loaded or
  // DestroyModels is called.
  PreviewTaskSaveData save{.items = std::exchange(_currentItems, std::vector<Model>(_currentItems.size())),
                           .position = transform().position(),
                           .forward = transform().forward()};
  if (_decorAnchor) save.decorObject = _decorAnchor->children();
  for (const std::vector<Model>* models : {&save.items, &save.decorObject})
    for (const Model& model : *models)
      if (model) model->SetParent(saveParent);
  return save;
}

void PreviewIn3DScene::Load(const PreviewTaskSaveData& save) {
  Clear();
  // The saved direction is turned back into a point to look at: from {1, 0, 0} with a forward of
  // {0, 0, 1} the scene looks at {1, 0, 1}. The call also makes sure that there are slots to fill.
  ShowScene(save.position, save.position + save.forward);
  for (size_t i = 0; i < save.items.size(); ++i) {
    if (!save.items[i]) continue;
    if (i >= _currentItems.size()) {
      Discard(save.items[i]);  // there are fewer anchors now than when the models were saved
      continue;
    }
    _currentItems[i] = save.items[i];
    save.items[i]->SetParent(_previewAnchors[i]);
  }
  for (const Model& decor : save.decorObject)
    if (decor) {
      if (_decorAnchor)
        decor->SetParent(_decorAnchor);
      else
        Discard(decor);
    }
}

// ---- ExternalPreviewScene

void ExternalPreviewScene::Created() {
  _dispatcher->DispatchCommand(BindExternalPreviewCommand{.previewScene = this, .sceneName = _sceneName});
}

void ExternalPreviewScene::Destroyed() {
  // The dispatcher may already be gone when the scene is destroyed, so it is asked for in a way
  // that can give an empty Ref.
  if (Ref<IRKCommandDispatcher> dispatcher = _dispatcher.safeInstance())
    dispatcher->DispatchCommand(UnBindExternalPreviewCommand{.sceneName = _sceneName});
}

}  // namespace scene
