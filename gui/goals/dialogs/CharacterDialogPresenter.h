#pragma once

#include <map>

#include "game/goals/dialogs/CharacterDialogData.h"
#include "game/goals/dialogs/ICharacterDialogService.h"
#include "gui/core/Presenter.h"

namespace core {
class IInstantiateService;
class ISceneController;
}  // namespace core
namespace heroes {
class ICharacterManager;
}
namespace scene {
struct CharacterPreviewViewModel;
}

namespace goals_gui {

class CharacterDialogWindow;

// Plays one dialog. Each tap runs the dialog's steps up to the next message. When the dialog's window closes
// for any reason, the CharacterDialogHandler is told that the dialog is done.
class CharacterDialogPresenter final : public Presenter {
 public:
  CharacterDialogPresenter(IInstantiateService& instantiate, heroes::ICharacterManager& characters,
                           ISceneController& scenes);

  void Show(CharacterDialogData data, std::shared_ptr<CharacterDialogHandler> handler);
  void EndDialog();
  void HardClose();  // without an animation

 private:
  void OnStepComplete();
  void ShowModel(const SetModelStep& step);
  void ShowTitle(const SetTitleStep& step);
  void SetAnimationKey(const SetAnimKeyStep& step);
  void Dispose();

  // These functions return an empty Ref if the character doesn't exist.
  Ref<SceneObject> ModelFor(const SetModelStep& step);
  Ref<SceneObject> InstantiatePresetTemplate(const std::string& name);
  Ref<SceneObject> InstantiateChampion(const std::string& ident);
  Ref<SceneObject> InstantiateHero(const std::string& state);
  Ref<SceneObject> Dressed(const std::string& key, const scene::CharacterPreviewViewModel& looks);

  IInstantiateService& _instantiate;
  heroes::ICharacterManager& _characters;
  CharacterDialogData _data;
  std::shared_ptr<CharacterDialogHandler> _handler;
  Ref<CharacterDialogWindow> _window;

  size_t _nextStep = 0;
  int32_t _previewTask = 0;
  std::map<std::string, Ref<SceneObject>> _models;
  Ref<SceneObject> _lastModel;
  std::string _lastHeroName;
  QuestDialogPosition _position = QuestDialogPosition::Left;
};

}  // namespace goals_gui
