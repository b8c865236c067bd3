#pragma once

#include <string>

// A test case fails when an error goes to the log, unless it says that it means one with this text:
//
//   ExpectErrors expected("no place in the bag");
class ExpectErrors {
 public:
  explicit ExpectErrors(std::string part);
  ~ExpectErrors();
  ExpectErrors(const ExpectErrors&) = delete;
  ExpectErrors& operator=(const ExpectErrors&) = delete;
};
