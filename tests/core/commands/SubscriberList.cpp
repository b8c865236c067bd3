/*
 * Sorts a list of empty classes and compares the resulting names, so that nothing but the names
 * and the order of adding decides.
 */
#include "core/commands/SubscriberList.h"

#include <doctest/doctest.h>

using namespace commands;

namespace {

struct Hears {
  static void BindHandlers(Handlers&) {}
};
struct Router : Hears {};
struct Shelves : Hears {};
struct Window : Hears {};
struct Bubble : Hears {};
struct IClock {};

}  // namespace

TEST_CASE("subscribers are sorted by a list of class names; classes that aren't in the list follow") {
  SubscriberList list;
  list.OnDemand<Window>();
  list.AtStart<Shelves, Shelves>();
  list.OnDemand<Bubble>();
  list.AtStart<IClock>();
  list.AtStart<Router, Router>();

  constexpr std::string_view order[] = {"Router", "Clock", "Shelves"}, renamed[] = {"Router", "Shelf"};
  list.SortBy(order);
  CHECK_THROWS_AS(list.SortBy(renamed), ArgumentError);

  std::string names;
  for (const SubscriberList::Entry& entry : list.all()) (names += entry.name) += ' ';
  CHECK(names == "Router IClock Shelves Window Bubble ");
}
