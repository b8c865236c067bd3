#pragma once

#include "gui/core/Presenter.h"

namespace heroes {
class RandomizeNameGenerator;
}  // namespace heroes

namespace heroes_gui {

class RenameCharacterWindow;

// Asks the player for a character's new name. The listener of onRename must rename him.
class RenameCharacterWindowPresenter final : public Presenter {
 public:
  explicit RenameCharacterWindowPresenter(RandomizeNameGenerator& names) : _names(names) {}

  Event<const std::string&> onRename;

  void ShowWindow(const std::string& characterName, bool isFemale);

 private:
  void OnRenamed(const std::string& name) { onRename.Raise(name); }
  void OnRandomizeName();

  RandomizeNameGenerator& _names;
  Ref<RenameCharacterWindow> _window;
  bool _isFemale = false;
};

}  // namespace heroes_gui
