#include "app/Services.h"

#include <doctest/doctest.h>

#include <fstream>
#include <set>

#include "app/Components.h"
#include "core/commands/CommandList.h"
#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "libs/base/Text.h"

using core::TheGame;

namespace {

using Names = std::set<std::string, std::less<>>;
constexpr const char* ListFile = "tests/app/still-to-come.txt";

std::array<core::IIoC*, 3> Containers() {
  return {&TheGame::ioc(), &TheGame::temporaryIoC(), &TheGame::outpostIoC()};
}

// Views and models come from whoever makes a presenter; only its other interfaces must be services.
bool MustBeRegistered(const core::WantedService& wanted) {
  std::string_view name = wanted.type.name();
  bool isInterface = name.size() > 1 && name[0] == 'I' && std::isupper(name[1]);
  return !wanted.mayBeExtra || (isInterface && !name.ends_with("View"));
}

// What somebody asks for or a server may say, and whether anybody answers.
struct Wishes {
  void Add(std::string_view name, bool isMet) { (isMet ? met : open).emplace(name); }
  Names met, open;
};

Wishes AllWishes() {
  Wishes wishes;
  for (const core::WantedService& wanted : core::WantedService::All())
    if (MustBeRegistered(wanted))
      wishes.Add(wanted.type.fullName(), std::ranges::any_of(Containers(), [&](core::IIoC* ioc) {
                   return ioc->IsRegistered(wanted.type);
                 }));

  commands::Handlers handlers;
  for (const auto& subscriber : TheGame::ioc().Require<commands::SubscriberList>().all())
    if (subscriber.bindHandlers) subscriber.bindHandlers(handlers);
  for (const auto& [name, entry] : TheGame::ioc().Require<commands::CommandList>().all())
    if (name.starts_with("xclient.") && entry.make)
      wishes.Add(name,
                 std::ranges::count(handlers.all(), name, &commands::Handlers::Handler::commandName) > 0);
  return wishes;
}

Names StillToCome() {
  Names names;
  std::ifstream file(ListFile);
  REQUIRE(file);
  for (std::string line; std::getline(file, line);) names.emplace(base::Trim(line.substr(0, line.find('#'))));
  return names;
}

}  // namespace

TEST_CASE("every service can be made") {
  app::NameServices();
  app::NameComponents();
  gui::GUICanvasGlobalContainer::Install();
  for (core::IIoC* ioc : Containers())
    for (core::ServiceType type : ioc->registered()) {
      CAPTURE(type.fullName());
      CHECK(ioc->GetClass(type));
    }

  Wishes wishes = AllWishes();
  Names listed = StillToCome();
  std::string forgotten, come;
  for (const std::string& name : wishes.open)
    if (!listed.contains(name)) forgotten += "\n" + name;
  for (const std::string& name : wishes.met)
    if (listed.contains(name)) come += "\n" + name;
  if (!forgotten.empty())
    FAIL_CHECK("Nobody registers or hears these. If they come later, add them to " << std::string(ListFile)
                                                                                   << ":" << forgotten);
  if (!come.empty()) MESSAGE("These have come; take them out of " << std::string(ListFile) << ":" << come);
}
