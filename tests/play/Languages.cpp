// Tests the choice of a language in the whole game. Pictures go to build/tours/language-windows/.
#include "gui/localisation/LanguagePresenter.h"
#include "tests/support/PlayedGame.h"

using namespace gui;

TEST_CASE("when the player chooses another language, the game restarts with it") {
  demo::PlayedGame game("", "language-windows");
  NewPresenter<LanguagePresenter>()->Show();
  // A tap on "English" asks nothing, while one on another language opens a question. "Cancel" must
  // leave the servers' settings alone, and "okButton" must both start a new session and keep
  // "ru_RU" on the client. The last restart prepares the check below.
  game.Play(R"(shot list
               tap "English"
               wait 1
               expect no okButton
               tap "日本語"
               shot question
               tap "Cancel"
               wait 1
               expect no sent xserver.update_player_settings
               tap "Русский"
               tap okButton
               expect "Сменить язык?"
               until sent xserver.game_start
               until ready
               expect no okButton
               expect kept xclient.sync.player "ru_RU"
               restart)");
  // The window is opened again after the restart. Its Russian title shows that the choice outlived
  // it.
  NewPresenter<LanguagePresenter>()->Show();
  game.Play(R"(expect "Язык"
               screen 768 1024
               shot russian
               tap "한국어"
               shot russian_question)");
}
