/*
 * Reads the command line, does one of four things and turns the result into an exit code.
 * ReadArguments fills Arguments or refuses the words. Run then picks the wagon editor, a tour, a
 * single template or the game itself. The exit code is 0 after success, 1 after a failed run and 2
 * if the words make no sense.
 */
#include <cstdio>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "app/Client.h"
#include "app/Components.h"
#include "core/commands/IsDeveloperBuild.h"
#include "debug/wagon/WagonEditor.h"
#include "demo/look/TemplateViewer.h"
#include "demo/tour/TourProgram.h"
#include "engine/device/Device.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/ProgramFolder.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace {

constexpr const char* Usage =
    "./play [--new | --as NAME] [--seconds N] [--screenshot FILE] [--script FILE] [--log]\n"
    "It goes on where you stopped.\n"
    "  --new              begins a new game; the old one is kept aside\n"
    "  --as NAME          begins with a saved game from demo/saves/; veteran has everything unlocked\n"
    "  --seconds N        ends after N seconds; fails if the game isn't ready by then or had errors\n"
    "  --screenshot FILE  saves the last frame as a PNG\n"
    "  --script FILE      plays a tour in real time, in a new game; - reads the standard input\n"
    "  --log              shows the whole log in the terminal\n"
    "town-shop, which ./play starts, also takes\n"
    "  --town ADDRESS     the address of the fake servers, for example 127.0.0.1:8080\n"
    "  --tour FILE        plays a tour with a simulated clock\n"
    "  --look TEMPLATE    shows one template in the screenshot, without the game\n"
    "  --wagon-editor DIR edits the wagon's geometries in this folder; not in a release build";

// An empty text means that this mode wasn't asked for. If all three are empty, Run starts the
// game.
struct Arguments {
  app::Client::Options client;
  std::string tour, look, wagonEditor;
  bool realTime = false;
};

// Returns nothing for an unknown option, a missing value or a number that can't be read. If an
// option is repeated, the last value counts.
std::optional<Arguments> ReadArguments(int count, char** words) {
  Arguments read;
  app::Client::Options& options = read.client;
  for (int i = 1; i < count; ++i) {
    std::string name = words[i];
    if (name == "--log") {
      options.log = true;
      continue;
    }
    if (name == "--new") {
      options.isNew = true;
      continue;
    }
    // All options from here on take the next word as their value, so the flags without one must be
    // handled above. A lone `--help` ends here too, and main then prints the usage.
    if (++i == count) return std::nullopt;
    std::string value = words[i];
    if (name == "--town") {
      options.town = value;
    } else if (name == "--seconds") {
      options.seconds = base::ParseNumber<double>(value);
      if (!options.seconds) return std::nullopt;
    } else if (name == "--screenshot") {
      // Paths are made absolute while the working directory is still the player's, because main
      // calls EnterProgramFolder only after the arguments are read.
      options.screenshot = std::filesystem::absolute(value);
    } else if (name == "--look") {
      read.look = value;
    } else if (name == "--wagon-editor") {
      read.wagonEditor = std::filesystem::absolute(value);
    } else if (name == "--tour" || name == "--script") {
      // The `-` stands for the standard input and must not become a path.
      read.tour = value == "-" ? value : std::filesystem::absolute(value).string();
      read.realTime = name == "--script";
    } else {
      return std::nullopt;
    }
  }
  // `--new` isn't for tours: their files say whether the player is new.
  if (options.isNew && !read.tour.empty()) return std::nullopt;
  // The player can choose how to log in, except with `--seconds`, in tours and without a display.
  options.choosesLogin = !options.seconds && read.tour.empty() && engine::GameWindow::hasDisplay();
  return read;
}

// Returns false, which main turns into the exit code 1, if the build or the machine can't run the
// editor. The window lives until the loop ends, and is gone before main calls ResetRun.
bool EditWagon(const std::string& folder) {
  if (!commands::IsDeveloperBuild) {
    std::puts("Only a developer's build has the editor.");
    return false;
  }
  if (!engine::GameWindow::hasDisplay()) {
    std::puts("The editor needs a display.");
    return false;
  }
  engine::GameWindow window({.title = "Wagon editor"});
  app::NameComponents();
  if constexpr (commands::IsDeveloperBuild) debug::OpenWagonEditor(folder);  // other builds lack the editor
  while (!engine::TheFrameLoop().isQuitting()) {
    engine::TheFrameLoop().RunFrame();
    window.WaitForFrame();
  }
  return true;
}

bool Run(const Arguments& read) {
  // The order decides if several modes are given: with both `--tour` and `--look`, the tour is
  // played and the template ignored.
  if (!read.wagonEditor.empty()) return EditWagon(read.wagonEditor);
  if (!read.tour.empty()) return demo::PlayTourFile(read.tour, read.realTime, read.client.log);
  if (read.look.empty()) return app::Client::Play(read.client);
  app::NameComponents();
  return demo::LookAt(read.look, read.client.screenshot);
}

}  // namespace

int main(int count, char** words) {
  engine::Device::program = "town-shop";
  std::setvbuf(stdout, nullptr, _IOLBF, BUFSIZ);  // so that a reader behind a pipe gets each line at once
  std::optional<Arguments> read = ReadArguments(count, words);
  if (!read) {
    std::puts(Usage);
    // ReadArguments refuses `--help` like any unknown word. Only here does it differ from a
    // mistake, by its exit code.
    return std::string_view(words[count - 1]) == "--help" ? 0 : 2;
  }
  base::EnterProgramFolder();
  bool well = Run(*read);
  // Runs after a failure as well, when the local objects of Run are already destroyed.
  base::ResetRun();
  return well ? 0 : 1;
}
