#include "app/Services.h"

#include <doctest/doctest.h>

#include <set>

#include "app/Components.h"
#include "core/commands/CommandList.h"
#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"

using core::TheGame;

namespace {

using Names = std::set<std::string, std::less<>>;

// Interfaces that are never registered, and messages that no service handles, on purpose.
const Names Unanswered{"shop::IMapItemsInteractiveService",  // a component of the shop's scene implements it
                       "xclient.sync.end",                   // the dispatcher itself handles it
                       "xclient.transaction_commit",         // the code that has sent the request handles it
                       "xclient.transaction_rollback",       // the code that has sent the request handles it
                       "xclient.spawn_customer",             // a round of the wagon game handles it
                       "xclient.wagon_game.spawn_tick",      // a round of the wagon game handles it
                       "xclient.wall_items_new",             // the client has made the item itself
                       "xclient.dev.gacha.debug",            // the client has no use for these three
                       "xclient.inactive_players",
                       "xclient.industries.work"};

std::array<core::IIoC*, 3> Containers() {
  return {&TheGame::ioc(), &TheGame::temporaryIoC(), &TheGame::outpostIoC()};
}

// Callers may pass views and models to a presenter's constructor. Its other parameters must be services.
bool MustBeRegistered(const core::WantedService& wanted) {
  std::string_view name = wanted.type.name();
  bool isInterface = name.size() > 1 && name[0] == 'I' && std::isupper(name[1]);
  return !wanted.mayBeExtra || (isInterface && !name.ends_with("View"));
}

// Collects the interfaces and messages for which there is no service.
struct Wishes {
  void Add(std::string_view name, bool isMet) {
    if (!isMet) open.emplace(name);
  }
  Names open;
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
  std::string forgotten, answered;
  for (const std::string& name : wishes.open)
    if (!Unanswered.contains(name)) forgotten += "\n" + name;
  for (const std::string& name : Unanswered)
    if (!wishes.open.contains(name)) answered += "\n" + name;
  if (!forgotten.empty()) FAIL_CHECK("Nobody registers or hears these:" << forgotten);
  if (!answered.empty()) FAIL_CHECK("These are no exceptions any more:" << answered);
}
