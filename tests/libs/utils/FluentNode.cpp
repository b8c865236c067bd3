/*
 * Runs each operation of a linked chain on a fresh chain A, B, C and compares three things: the
 * node it returns or the error it raises, the values handed to the callback, and the chain that is
 * left. The table holds one operation per row, and the loop below it does the checking.
 */
#include "libs/utils/FluentNode.h"

#include <doctest/doctest.h>

#include <functional>

namespace utils {
namespace {

using Node = FluentNode<char>;

std::string Text(Node& start) {
  std::string text;
  for (char value : start.GetElementsStartsFromThis()) text += value;
  return text;
}

TEST_CASE("the nodes of a chain can be skipped, visited, removed and added") {
  // Each `call` gets the first node of a new chain A, B, C.
  struct Row {
    const char* name;
    std::function<Node&(Node&, std::function<void(char)>)> call;
    const char* result;  // the value of the returned node, or the error's message
    const char* visited = "";
    const char* chain = "ABC";
  };
  // Iterate() starts with the node itself and returns the one after the last visited: two steps
  // see A and B and give C, or B if asked to stay. At the end of the chain it gives the last node.
  // Skip() and Remove() count only the nodes after the start, hence "real: 2" for a chain of
  // three. A call that asks for too much does its work before it raises the error: "remove too
  // many" has already taken out B and C.
  const Row rows[] = {
      {"skip none", [](Node& a, auto) -> Node& { return a.Skip(0); }, "A"},
      {"skip", [](Node& a, auto) -> Node& { return a.Skip(2); }, "C"},
      {"skip too many", [](Node& a, auto) -> Node& { return a.Skip(3); },
       "Not enough elements to skip. Expect: 3 real: 2"},
      {"skip safely", [](Node& a, auto) -> Node& { return a.SkipSafe(5); }, "C"},
      {"iterate", [](Node& a, auto see) -> Node& { return a.Iterate(2, see); }, "C", "AB"},
      {"iterate and stay", [](Node& a, auto see) -> Node& { return a.Iterate(2, see, true); }, "B", "AB"},
      {"iterate to the end", [](Node& a, auto see) -> Node& { return a.Iterate(3, see); }, "C", "ABC"},
      {"iterate too far", [](Node& a, auto see) -> Node& { return a.Iterate(4, see); },
       "Not enough elements to iterate. Expect: 4 real: 3", "ABC"},
      {"iterate safely", [](Node& a, auto see) -> Node& { return a.IterateSafe(4, see); }, "C", "ABC"},
      {"iterate backwards", [](Node& a, auto see) -> Node& { return a.Iterate(-1, see); }, "Must be >= 0"},
      {"remove", [](Node& a, auto see) -> Node& { return a.Remove(1, see); }, "A", "B", "AC"},
      {"remove none", [](Node& a, auto see) -> Node& { return a.Remove(0, see); }, "A"},
      {"remove too many", [](Node& a, auto see) -> Node& { return a.Remove(5, see); },
       "Not enough elements to remove. Expect: 5 real: 2", "BC", "A"},
      {"remove safely", [](Node& a, auto) -> Node& { return a.RemoveSafe(5); }, "A", "", "A"},
      {"add", [](Node& a, auto) -> Node& { return a.Add('x'); }, "x", "", "AxBC"},
      {"add several", [](Node& a, auto) -> Node& { return a.AddRange(std::string("xy")); }, "y", "", "AxyBC"},
      {"add nothing", [](Node& a, auto) -> Node& { return a.AddRange(std::string()); }, "A"},
  };
  for (const Row& row : rows) {
    CAPTURE(row.name);
    Node chain('A');
    chain.AddRange(std::string("BC"));
    // Kept outside the try block, so that what was visited before an error can still be checked.
    std::string result, visited;
    try {
      result = row.call(chain, [&](char value) { visited += value; }).Value;
    } catch (const OutOfRangeError& error) {
      result = error.message();
    }
    CHECK(result == row.result);
    CHECK(visited == row.visited);
    // Read from the first node, not from the returned one, so the whole chain is compared.
    CHECK(Text(chain) == row.chain);
  }
}

}  // namespace
}  // namespace utils
