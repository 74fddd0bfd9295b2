pkg_check_modules(SDL_TTF REQUIRED IMPORTED_TARGET SDL2_ttf)
target_link_libraries(bench_text PRIVATE PkgConfig::SDL_TTF)
