target_compile_definitions(bench_screens PRIVATE TOURS_FOLDER="${PROJECT_SOURCE_DIR}/tests/tours")
