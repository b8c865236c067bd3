#pragma once

#include <memory>
#include <utility>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace utils {

// One link of a chain, such as the visible elements of a scrolling list. It owns the links after it. Calls
// can be chained: `link.Skip(2).Add(value)`.
template <class T>
class FluentNode {
 public:
  explicit FluentNode(T value) : Value(std::move(value)) {}
  ~FluentNode() { RemoveConnection(); }

  T Value;
  FluentNode* NextNode() const { return _nextNode.get(); }

  // The values from this link to the end, for a loop. The loop may change the links after the current one.
  class Elements {
   public:
    explicit Elements(FluentNode* node) : _node(node) {}
    Elements begin() const { return *this; }
    Elements end() const { return Elements(nullptr); }
    T& operator*() const { return _node->Value; }
    Elements& operator++() {
      _node = _node->NextNode();
      return *this;
    }
    bool operator==(const Elements&) const = default;

   private:
    FluentNode* _node;
  };
  Elements GetElementsStartsFromThis() { return Elements(this); }

  // Calls `action` with `count` values, beginning with this one. Returns the link after them, or the last of
  // them if `stay` is set or no link follows. If the chain is too short, Iterate raises an error, and
  // IterateSafe returns the last link.
  template <class Action>
  FluentNode& Iterate(int count, Action action, bool stay = false) {
    return Walk(count, action, stay, true);
  }
  template <class Action>
  FluentNode& IterateSafe(int count, Action action, bool stay = false) {
    return Walk(count, action, stay, false);
  }

  // Returns the link that is `count` links further on. If the chain is too short, Skip raises an error, and
  // SkipSafe returns the last link.
  FluentNode& Skip(int count) { return Walk(count, true); }
  FluentNode& SkipSafe(int count) { return Walk(count, false); }

  // Inserts values after this link, and returns the last new link.
  FluentNode& Add(T value) {
    auto added = std::make_unique<FluentNode>(std::move(value));
    added->_nextNode = std::move(_nextNode);
    _nextNode = std::move(added);
    return *_nextNode;
  }
  template <class Values>
  FluentNode& AddRange(const Values& values) {
    FluentNode* last = this;
    for (const T& value : values) last = &last->Add(value);
    return *last;
  }

  // Removes the `count` links after this one, and calls `removeAction` with each value. If there are fewer,
  // all are removed, and Remove then raises an error.
  template <class Action = void (*)(T&)>
  FluentNode& Remove(int count, Action removeAction = [](T&) {}) {
    return Expect(count, TakeOut(count, removeAction), "remove");
  }
  template <class Action = void (*)(T&)>
  FluentNode& RemoveSafe(int count, Action removeAction = [](T&) {}) {
    TakeOut(count, removeAction);
    return *this;
  }
  // Drops all links after this one.
  void RemoveConnection() {
    while (_nextNode) _nextNode = std::move(_nextNode->_nextNode);
  }

 private:
  static void RequireNatural(int count) {
    if (count < 0) throw OutOfRangeError("Must be >= 0", "count");
  }
  FluentNode& Expect(int count, int real, const char* what) {
    if (count != real)
      throw OutOfRangeError(Format("Not enough elements to {0}. Expect: {1} real: {2}", what, count, real),
                            "count");
    return *this;
  }

  template <class Action>
  FluentNode& Walk(int count, Action& action, bool stay, bool all) {
    RequireNatural(count);
    FluentNode* node = this;
    for (int visited = 0; visited < count;) {
      action(node->Value);
      ++visited;
      if (visited == count && stay) break;
      if (node->_nextNode)
        node = node->NextNode();
      else if (all)
        return node->Expect(count, visited, "iterate");
      else
        break;
    }
    return *node;
  }
  FluentNode& Walk(int count, bool all) {
    RequireNatural(count);
    FluentNode* node = this;
    int steps = 0;
    for (; steps < count && node->_nextNode; ++steps) node = node->NextNode();
    return all ? node->Expect(count, steps, "skip") : *node;
  }
  template <class Action>
  int TakeOut(int count, Action& removeAction) {
    RequireNatural(count);
    int removed = 0;
    for (; removed < count && _nextNode; ++removed) {
      std::unique_ptr<FluentNode> node = std::move(_nextNode);
      _nextNode = std::move(node->_nextNode);
      removeAction(node->Value);
    }
    return removed;
  }

  std::unique_ptr<FluentNode> _nextNode;
};

}  // namespace utils
