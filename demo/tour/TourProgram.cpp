/*
 * Plays one tour from a file or the standard input and returns whether it went without errors. The
 * environment is set first, so that the game finds its own empty data folder when the Tour starts
 * it. A file is played as one text and ends at its first failed step, while input goes step by
 * step and its failures are counted. Succeeds prints the errors of both and turns them into the
 * result.
 */
#include "demo/tour/TourProgram.h"

#include <poll.h>
#include <signal.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "demo/tour/Tour.h"
#include "engine/device/FileRoot.h"
#include "engine/render/GameWindow.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view DevicePrefix = "town-shop-tour-";

bool Succeeds(const std::function<void()>& work) {
  try {
    work();
    return true;
  } catch (...) {
    std::fprintf(stderr, "%s\n", ErrorPtr::Current()->message().c_str());
    return false;
  }
}

// Reads a line from the standard input. With `realTime`, the game goes on meanwhile.
std::optional<std::string> ReadLine(Tour& tour, bool realTime) {
  std::string line;
  for (char letter = 0; letter != '\n'; line += letter) {
    // Before the game has begun, this waits up to 500 ms for input, because client() starts the
    // game. Later it doesn't wait, so frames follow each other until input arrives.
    for (pollfd input{STDIN_FILENO, POLLIN, 0};
         realTime && poll(&input, 1, tour.hasBegun() ? 0 : 500) == 0;) {
      tour.client().Frame();
      if (TheFrameLoop().isQuitting()) return std::nullopt;
    }
    // A last line without a line break still counts: it is returned here, and the next call
    // returns nullopt.
    if (read(STDIN_FILENO, &letter, 1) != 1) return line.empty() ? std::nullopt : std::optional(line);
  }
  return line;
}

void PlayInput(Tour& tour, bool realTime) {
  Script script;
  int failures = 0;
  auto play = [&](const std::optional<Script::Step>& step) {
    // A line that completes no step adds 0, and a failed step adds 1.
    failures += step && !Succeeds([&] { tour.Play(*step); });
  };
  while (std::optional<std::string> line = ReadLine(tour, realTime)) play(script.AddLine(*line));
  play(script.Finish());
  if (failures > 0) throw TourError(Format("Steps that failed: {0}", failures));
}

void PlayFile(Tour& tour, const fs::path& file) {
  std::optional<std::string> text = FileRoot(file.parent_path()).Read(file.filename().string());
  if (!text) throw IoError("There is no file " + file.string());
  tour.Play(*text);
}

// Deletes the temporary folders of tours that were killed.
void RemoveLeftDevices() {
  for (const fs::directory_entry& entry : fs::directory_iterator(fs::temp_directory_path())) {
    const std::string name = entry.path().filename();
    if (!name.starts_with(DevicePrefix)) continue;
    const std::optional<int> process = ParseNumber<int>(name.substr(DevicePrefix.size()));
    std::error_code ignored;  // another tour may be removing them, too
    // Signal 0 only tests whether the process exists. With EPERM it does, under another user, so
    // the folder stays.
    if (process && kill(*process, 0) != 0 && errno == ESRCH) fs::remove_all(entry.path(), ignored);
  }
}

}  // namespace

bool PlayTourFile(const std::string& file, bool realTime, bool log) {
  RemoveLeftDevices();
  fs::path device = fs::temp_directory_path() / Format("{0}{1}", DevicePrefix, getpid());
  // A killed tour may have had the same process number, and RemoveLeftDevices keeps its folder
  // because that number is now running.
  fs::remove_all(device);
  setenv("XDG_DATA_HOME", device.c_str(), true);
  setenv("SDL_NO_SIGNAL_HANDLERS", "1", true);  // otherwise SDL would turn a signal into a normal quit
  if (!realTime) setenv("LIBGL_ALWAYS_SOFTWARE", "1", true);  // the same pictures on every computer
  fs::path folder = fs::absolute("build/tours") / (file == "-" ? "input" : fs::path(file).stem());
  if (fs::path(file).parent_path() != folder) fs::remove_all(folder);

  PlayedClient::Shown shown =
      realTime && GameWindow::hasDisplay() ? PlayedClient::Shown::inWindow : PlayedClient::Shown::atShots;
  bool well = Succeeds([&] {
    Tour tour({.name = file == "-" ? "input" : fs::proximate(file).string(),
               .folder = folder,
               .client = {.shown = shown, .realTime = realTime, .log = log}});
    if (file == "-")
      PlayInput(tour, realTime);
    else
      PlayFile(tour, file);
    tour.Finish();
  });
  // The Tour lives inside the lambda, so it is already destroyed here, even after an error.
  ResetRun();
  fs::remove_all(device);
  return well;
}

}  // namespace demo
