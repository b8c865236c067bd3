// Who receives a command: existing services, services that are made for it, and temporary handlers.
#include <doctest/doctest.h>

#include "core/commands/RKMockCommandDispatcher.h"
#include "libs/base/MainThread.h"
#include "tests/core/commands/TestConnection.h"

using namespace commands;

namespace {

struct ShowTrigger : Command<"gui.show"> {
  std::string what;
};
struct HideTrigger : Command<"gui.hide"> {};
struct SyncTrigger : Command<"gui.sync"> {};
struct LostTrigger : Command<"gui.lost"> {};
struct WhereQuestion : Command<"gui.where"> {
  std::string place;
};

// Services and views append to this text, so a check of it shows who ran and in which order. It is
// global and outlives a test, so Fixture clears it first.
std::string heard;

struct IShelf {
  virtual ~IShelf() = default;
};
struct Shelf final : IShelf, BaseRKCommandSubscriber {
  ~Shelf() override { heard += "~shelf "; }
  static void BindHandlers(Handlers& on) {
    on(&Shelf::OnSync, CreateInIoC<IShelf>);
    // Without a creation argument, a HideTrigger doesn't make a Shelf.
    on(&Shelf::OnHide);
  }
  void OnSync(const SyncTrigger&) { heard += name + " "; }
  void OnHide(const HideTrigger&) { heard += "never "; }
  std::string name = "shelf";
};

// A service that is created by the first ShowTrigger, and disposes of itself at a HideTrigger.
struct Presenter final : BaseRKCommandSubscriber {
  // The reference makes the container supply an IShelf first. The shelf must outlive the
  // presenter, which is why the order of destruction matters.
  explicit Presenter(IShelf& shelf) { heard += "made "; }
  ~Presenter() { heard += "gone "; }
  static void BindHandlers(Handlers& on) {
    // A ShowTrigger makes a Presenter only if none is alive. Two in a row give "made show:a show:b
    // ", with one "made".
    on(&Presenter::OnShow, CreateInstance);
    on(&Presenter::OnHide);
  }
  void OnShow(const ShowTrigger& trigger) { heard += "show:" + trigger.what + " "; }
  void OnHide(const HideTrigger&) {
    // Dispose ends the subscription at once, but the object lives until posted work runs. That is
    // why the handler can go on after it, and "gone " is heard only after RunPosted.
    Dispose();
    heard += "hide ";
  }
};

// A subscriber that needs a service that can't be made.
struct INothing;
struct Hopeless final : BaseRKCommandSubscriber {
  // INothing is only declared and never registered, so making it fails. The failure ends as a
  // complaint and doesn't leave DispatchCommand as an exception.
  static void BindHandlers(Handlers& on) { on(&Hopeless::OnLost, CreateInIoC<INothing>); }
  void OnLost(const LostTrigger&) {}
};

struct View : Tracked {
  void OnWhere(WhereQuestion& question) { question.place = "here"; }
  void OnShow(const ShowTrigger& trigger) { heard += "view:" + trigger.what + " "; }
};

struct Fixture : TestConnection {
  Fixture() {
    heard.clear();
    ioc.Register<IShelf, Shelf>();
    // Presenter and Shelf both bind gui.hide. Presenter is added first and keeps the command; the
    // binding of Shelf only causes a complaint, and "never " isn't heard.
    subscriberList.OnDemand<Presenter>();
    subscriberList.OnDemand<Shelf>();
    subscriberList.OnDemand<Hopeless>();
  }
  std::string TakeHeard() { return std::exchange(heard, ""); }
};

}  // namespace

TEST_CASE_FIXTURE(Fixture,
                  "a service can be created by the first command for it, and can dispose of itself") {
  // Asks for the dispatcher without sending anything, so that the complaint about the double
  // binding is taken here and later checks start with an empty text.
  dispatcher();
  CHECK(TakeComplaints() == "delegates already has cache for command gui.hide\n");
  dispatcher().DispatchCommand(HideTrigger());
  CHECK(TakeHeard() == "");
  dispatcher().DispatchCommand(ShowTrigger{.what = "a"});
  dispatcher().DispatchCommand(ShowTrigger{.what = "b"});
  CHECK(TakeHeard() == "made show:a show:b ");
  dispatcher().DispatchCommand(HideTrigger());
  CHECK(TakeHeard() == "hide ");
  MainThread::RunPosted();
  CHECK(TakeHeard() == "gone ");
  dispatcher().DispatchCommand(ShowTrigger{.what = "c"});
  CHECK(TakeHeard() == "made show:c ");

  // The shelf exists already, because the presenter needed it.
  dispatcher().DispatchCommand(SyncTrigger());
  CHECK(TakeHeard() == "shelf ");
  CHECK(TakeComplaints() == "");
  dispatcher().DispatchCommand(LostTrigger());
  CHECK(TakeComplaints().ends_with("AutoCreate safe handler\n"));
}

TEST_CASE_FIXTURE(Fixture, "a temporary handler is called if there is no service, and ends with its object") {
  {
    View first, second;
    dispatcher().AddHandler(&first, &View::OnShow);
    // Drops the complaint about gui.hide, so that the next check sees only what the second
    // AddHandler causes.
    TakeComplaints();
    dispatcher().AddHandler(&second, &View::OnShow);
    CHECK(TakeComplaints() == "dispatcher already contains subscriber for command gui.show\n");
    dispatcher().DispatchCommand(ShowTrigger{.what = "a"});
    CHECK(TakeHeard() == "view:a ");
  }
  // Both views are gone here, and their handlers with them, so the next ShowTrigger makes a
  // Presenter again.
  View view;
  dispatcher().DispatchCommand(ShowTrigger{.what = "b"});
  // A living service goes before a temporary handler, so "c" still reaches the Presenter. After it
  // disposes of itself, "d" goes to the view, and no new Presenter is made. Only when neither is
  // there does a command create a service, as "e" does.
  dispatcher().AddHandler(&view, &View::OnShow);
  dispatcher().DispatchCommand(ShowTrigger{.what = "c"});
  CHECK(TakeHeard() == "made show:b show:c ");
  dispatcher().DispatchCommand(HideTrigger());
  TakeHeard();
  dispatcher().DispatchCommand(ShowTrigger{.what = "d"});
  CHECK(TakeHeard() == "view:d ");
  dispatcher().RemoveHandler<ShowTrigger>();
  dispatcher().DispatchCommand(ShowTrigger{.what = "e"});
  CHECK(TakeHeard() == "made show:e ");

  // Ask returns the question as the handler left it. With no handler the place stays empty, and
  // there is no complaint.
  CHECK(dispatcher().Ask(WhereQuestion()).place == "");
  dispatcher().AddHandler(&view, &View::OnWhere);
  CHECK(dispatcher().Ask(WhereQuestion()).place == "here");
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Fixture, "a command that has a handler's name but another class is an error") {
  // The derived classes inherit the command name, so the lookup finds a handler, but the cast to
  // its class fails. OtherSync meets a handler of a service, OtherWhere a temporary one.
  struct OtherSync : SyncTrigger {};
  struct OtherWhere : WhereQuestion {};
  View view;
  dispatcher().AddHandler(&view, &View::OnWhere);
  CHECK_THROWS_AS(dispatcher().Ask(OtherSync()), InvalidCastError);
  CHECK_THROWS_AS(dispatcher().Ask(OtherWhere()), InvalidCastError);
}

TEST_CASE_FIXTURE(Fixture, "a service that was created by a command is destroyed before those that it uses") {
  dispatcher().DispatchCommand(ShowTrigger());
  TakeHeard();
  ioc.ClearInstances();
  MainThread::RunPosted();
  CHECK(TakeHeard() == "gone ~shelf ");
}

TEST_CASE_FIXTURE(Fixture, "if two services of a class exist, the first gets the commands until it is gone") {
  // Makes a Presenter without a command. It subscribes while it is made, as the complaints about
  // the second one show.
  auto make = [this] { return core::IoCUtility::InstantiateWithDependencies<Presenter>(ioc); };
  std::shared_ptr<Presenter> first = make();
  TakeComplaints();
  std::shared_ptr<Presenter> second = make();
  CHECK(TakeComplaints() ==
        "dispatcher already contains subscriber for command gui.show\n"
        "dispatcher already contains subscriber for command gui.hide\n");
  first->Dispose();
  // The first one is still held by its pointer, but Dispose has freed its place. No complaint here
  // also means that the second didn't move up into that place.
  std::shared_ptr<Presenter> third = make();
  CHECK(TakeComplaints() == "");
  dispatcher().DispatchCommand(HideTrigger());
  third->Dispose();
}

TEST_CASE_FIXTURE(
    Fixture, "during a visit to a neighbour, commands don't reach the services of the player's own shop") {
  Connect();
  core::IIoC& neighbour = core::TheGame::temporaryIoC();
  MockCommandServices().RegisterServices(neighbour);
  neighbour.Register<IShelf, Shelf>();
  // The name tells the two shelves apart: a command that reached this one would add "neighbour "
  // to the text.
  neighbour.GetClass<IShelf>().As<Shelf>()->name = "neighbour";
  dispatcher().DispatchCommand(SyncTrigger());
  CHECK(TakeHeard() == "shelf ");
  CHECK(ioc.GetClass<IShelf>() != neighbour.GetClass<IShelf>());

  auto& mock = neighbour.Require<IRKCommandDispatcher>();
  CHECK(mock.syncComplete());
  mock.DispatchCommand(SyncTrigger());
  neighbour.Require<IRKCommandServer>().SendCommandToServer(RKGameStartCommand());
  // Gives a queued command the chance to go out; without a frame, an empty list of sent messages
  // would prove little.
  Frame();
  CHECK(heard == "");
  CHECK(server->sent.empty());
}
