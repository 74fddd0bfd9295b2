find_package(Protobuf REQUIRED)

protobuf_generate_cpp(sources headers protocol.proto)
add_library(compared_protocol STATIC ${sources})
target_link_libraries(compared_protocol PUBLIC protobuf::libprotobuf)
target_compile_definitions(compared_protocol PUBLIC NDEBUG)
target_include_directories(compared_protocol SYSTEM PUBLIC ${CMAKE_CURRENT_BINARY_DIR})
target_link_libraries(bench_protocol PRIVATE compared_protocol)
set_source_files_properties(protocol.cpp PROPERTIES SKIP_PRECOMPILE_HEADERS ON)
