# serve_features(TARGET FOLDER): writes serveFeatures(), which calls serveName() of each name.cpp in the folder.

function(serve_features target folder)
    file(GLOB files CONFIGURE_DEPENDS ${folder}/*.cpp)
    foreach(file IN LISTS files)
        cmake_path(GET file STEM name)
        string(SUBSTRING ${name} 0 1 first)
        string(SUBSTRING ${name} 1 -1 rest)
        string(TOUPPER ${first} first)
        string(APPEND declarations "void serve${first}${rest}(Worlds&);\n")
        string(APPEND calls "    serve${first}${rest}(worlds);\n")
    endforeach()
    set(source ${PROJECT_BINARY_DIR}/features.cpp)
    file(CONFIGURE OUTPUT ${source} CONTENT
         "namespace ovri {\nclass Worlds;\n${declarations}void serveFeatures(Worlds& worlds) {\n${calls}}\n}\n")
    target_sources(${target} PRIVATE ${source})
endfunction()
