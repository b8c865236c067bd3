/*
 * Runs a dialog as a list of steps, with the text in a window and the speaker as a model seen by a
 * preview camera. Show opens the window and plays up to the first message; each later call of
 * OnStepComplete goes on from `_nextStep`. Model steps leave behind the speaker, its side and a
 * hero's name for the title and animation steps that follow. Once the window is open, ending the
 * dialog means closing it, and Dispose then removes the models and reports to the handler.
 */
#include "gui/goals/dialogs/CharacterDialogPresenter.h"

#include "core/assets/IInstantiateService.h"
#include "core/scenes/ISceneController.h"
#include "engine/device/Screen.h"
#include "engine/motion/Animator.h"
#include "game/goals/ScriptText.h"
#include "game/heroes/ICharacterManager.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/preview/CharacterPreviewViewModel.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/goals/dialogs/CharacterDialogWindow.h"
#include "gui/localisation/Texts.h"
#include "libs/base/CatchAndLog.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {
namespace {

constexpr float TARGET_ASPECT = 16.0f / 9, MAX_ASPECT = 2, MaxDepthOffset = -0.3f;

Ref<scene::UIPreviewCamera> Preview() {
  Ref<scene::CameraManager> cameras = scene::CameraManager::instance();
  return cameras ? cameras->uIPreview() : nullptr;
}

// On a tall screen the speaker stands a little nearer to the camera.
Vector3 DepthOffset() {
  Vector2 screen = TheScreen().size();
  // At a height to width ratio of 16:9 or less the offset is 0, and from 2 up it is -0.3. A screen
  // of 1000 by 1900 has 1.9, which is 0.55 of the way, so it gets -0.165.
  return {0, 0,
          MaxDepthOffset * Clamp01((screen.y / screen.x - TARGET_ASPECT) / (MAX_ASPECT - TARGET_ASPECT))};
}

}  // namespace

CharacterDialogPresenter::CharacterDialogPresenter(IInstantiateService& instantiate,
                                                   heroes::ICharacterManager& characters,
                                                   ISceneController& scenes)
    : _instantiate(instantiate), _characters(characters) {
  scenes.onSceneChanged.Add(this, [this](SceneType) { HardClose(); });
}

void CharacterDialogPresenter::EndDialog() { _window->Close(); }

void CharacterDialogPresenter::HardClose() {
  if (_window) _window->CloseWith({.withAnimation = false});
}

void CharacterDialogPresenter::Show(CharacterDialogData data,
                                    std::shared_ptr<CharacterDialogHandler> handler) {
  _data = std::move(data);
  _handler = std::move(handler);
  _window = LoadWindow<CharacterDialogWindow>();
  // Without a window no closing event will come, so the handler has to be told here.
  if (!_window) return _handler->Done();
  _window->Initialize();
  _window->SetType(_data.questType);
  _window->onNextClickEvent.Add(this, &CharacterDialogPresenter::OnStepComplete);
  // Must be added before the first steps run, because a dialog without a message closes the window
  // inside the call to OnStepComplete below.
  _window->onClosing.Add(this, &CharacterDialogPresenter::Dispose);
  _window->Show();
  _previewTask = Preview()->unusedTaskId();
  OnStepComplete();
}

void CharacterDialogPresenter::Dispose() {
  if (Ref<scene::UIPreviewCamera> preview = Preview()) preview->Hide(_previewTask);
  for (const auto& [key, model] : std::exchange(_models, {}))
    if (model) model->Destroy();
  _handler->Done();
}

void CharacterDialogPresenter::OnStepComplete() {
  // For the steps model, title, text, text, the first call runs three steps and stops at the first
  // text. The next tap shows the second text, and the one after that finds no steps left and
  // closes the window.
  while (_nextStep < _data.steps.size()) {
    const CharacterDialogStep* step = &_data.steps[_nextStep++];
    if (auto* text = std::get_if<SetTextStep>(step)) return _window->SetMessage(Localized(text->localKey));
    if (auto* model = std::get_if<SetModelStep>(step))
      CatchAndLog("a dialog's speaker", [&] { ShowModel(*model); });
    if (auto* title = std::get_if<SetTitleStep>(step)) ShowTitle(*title);
    if (auto* animation = std::get_if<SetAnimKeyStep>(step)) SetAnimationKey(*animation);
  }
  EndDialog();
}

void CharacterDialogPresenter::ShowTitle(const SetTitleStep& step) {
  // The hero's name and the position both come from an earlier model step, so a title has to
  // follow the model it belongs to.
  _window->SetTitle(step.localKey == "%hero_name%" ? _lastHeroName : Localized(step.localKey), _position);
}

void CharacterDialogPresenter::SetAnimationKey(const SetAnimKeyStep& step) {
  if (Ref<Animator> animator = _lastModel ? _lastModel->GetInChildren<Animator>(Inactive::included) : nullptr)
    animator->SetTrigger(step.animationKey);
  else
    CustomLog::LogError("Unable to setup animator for dialog step SetAnimKey");
}

// ---- the speaking character's model

void CharacterDialogPresenter::ShowModel(const SetModelStep& step) {
  // The old speaker is hidden first, so if the new one can't be found, nobody stands beside the
  // text.
  if (_lastModel) _lastModel->SetActive(false);
  _previewTask = Preview()->ShowScene(_previewTask, PreviewSceneName::CharacterDialogs);
  Ref<SceneObject> model = ModelFor(step);
  if (!model) return;
  model->SetActive(true);
  Preview()->Preview(_previewTask, model, 1, int32_t(step.position), DepthOffset());
  _lastModel = model;
  _position = step.position;
}

Ref<SceneObject> CharacterDialogPresenter::ModelFor(const SetModelStep& step) {
  if (step.modelType == CustomerModelType::Champion) return InstantiateChampion(step.ident);
  if (step.modelType == CustomerModelType::Hero) return InstantiateHero(step.ident);
  return InstantiatePresetTemplate(step.ident);
}

Ref<SceneObject> CharacterDialogPresenter::InstantiatePresetTemplate(const std::string& name) {
  // The lookup adds an empty Ref for a new name. If the model can't be made, the entry stays empty
  // and the next step with this name tries again.
  Ref<SceneObject>& model = _models[name];
  if (!model) model = _instantiate.InstantiateCharacter(name, {});
  return model;
}

Ref<SceneObject> CharacterDialogPresenter::InstantiateChampion(const std::string& ident) {
  heroes::ChampionPtr champion = _characters.GetChampion(ident);
  return champion ? Dressed(ident, scene::CharacterPreviewViewModel(champion->looks())) : nullptr;
}

Ref<SceneObject> CharacterDialogPresenter::InstantiateHero(const std::string& state) {
  auto wanted = ParseNumber<int32_t>(state) ? ParseEnum<heroes::CharacterState>(state)
                                            : ParseExactName<heroes::CharacterState>(state);
  for (const heroes::HeroPtr& hero : _characters.heroes()) {
    // The first hero in the wanted state is taken, and the name is kept for a title step.
    if (hero->status().state != wanted) continue;
    _lastHeroName = hero->name();
    scene::CharacterPreviewViewModel looks(hero->looks());
    looks.SetDialogueSkeleton();
    return Dressed(std::to_string(hero->uid()), looks);
  }
  CustomLog::LogError("Invalid state " + state);
  return {};
}

Ref<SceneObject> CharacterDialogPresenter::Dressed(const std::string& key,
                                                   const scene::CharacterPreviewViewModel& looks) {
  Ref<SceneObject>& model = _models[key];
  // Only a newly made model is dressed, so a speaker who returns later in the dialog keeps the
  // same model and clothes.
  if (!model && (model = _instantiate.InstantiateCharacter(looks.skeleton, {})))
    scene::CustomisableHumanView dressing(model, looks.inventory, looks.customisations, looks.inventoryColor);
  return model;
}

}  // namespace goals_gui
