add_dependencies(bench_login standin)
target_compile_definitions(bench_login PRIVATE STAND_IN="$<TARGET_FILE:standin>")
target_sources(bench_login PRIVATE ${PROJECT_SOURCE_DIR}/tests/support/TempFolder.cpp)
