// Options that the sanitizers read before main, in every program that is built with them.

extern "C" const char* __asan_default_options() {
  return "detect_stack_use_after_return=1:strict_init_order=1:"
         "allocator_release_to_os_interval_ms=-1:"  // keeps freed memory for the next test
         "external_symbolizer_path=/usr/lib/llvm-19/bin/llvm-symbolizer";
}

extern "C" const char* __ubsan_default_options() { return "print_stacktrace=1"; }

// Hides leaks in libraries that aren't ours: one "leak:NAME\n" for each, where NAME is part of a function's
// or library's name.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus-1.so\n"; }
