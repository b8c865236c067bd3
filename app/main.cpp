#include <cstdio>

int main() {
  std::puts("The game doesn't start yet: so far there is only the ground it will stand on.");
}
