// The game as a program.
#include <cstdio>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "app/Client.h"
#include "libs/base/PerRun.h"
#include "libs/base/ProgramFolder.h"
#include "libs/base/Text.h"

namespace {

std::optional<app::Client::Wish> ReadArguments(int count, char** words) {
  app::Client::Wish wish;
  for (int i = 1; i < count; ++i) {
    std::string name = words[i];
    if (name == "--log") {
      wish.log = true;
      continue;
    }
    if (++i == count) return std::nullopt;
    if (name == "--town")
      wish.town = words[i];
    else if (name == "--seconds")
      wish.seconds = base::ParseNumber<double>(words[i]);
    else if (name == "--screenshot")
      wish.screenshot = std::filesystem::absolute(words[i]);
    else
      return std::nullopt;
    if (name == "--seconds" && !wish.seconds) return std::nullopt;
  }
  return wish;
}

}  // namespace

int main(int count, char** words) {
  std::setvbuf(stdout, nullptr, _IOLBF, BUFSIZ);  // whoever reads it through a pipe sees each line at once
  auto wish = ReadArguments(count, words);
  bool asksForHelp = count > 1 && std::string_view(words[count - 1]) == "--help";
  if (!wish) {
    std::puts(
        "town-shop [--town ADDRESS] [--seconds N] [--screenshot FILE] [--log]\n"
        "  --town ADDRESS     where the town's servers are on this machine, as 127.0.0.1:8080\n"
        "  --seconds N        ends after so long; it fails when the game isn't ready then or had errors\n"
        "  --screenshot FILE  writes what is to be seen at the end as a PNG\n"
        "  --log              shows the whole log in the terminal");
    return asksForHelp ? 0 : 2;
  }
  base::EnterProgramFolder();
  bool well = app::Client(*wish).Run();
  base::ResetRun();
  return well ? 0 : 1;
}
