# The content the game reads is baked from content/ whenever it is built; only what changed is baked again.
# Mistakes in tables are named; only a strict build stops at them, so that anybody can try something out.
find_package(Python3 REQUIRED COMPONENTS Interpreter)
add_custom_target(content ALL
    COMMAND ${Python3_EXECUTABLE} ${CMAKE_SOURCE_DIR}/tools/economy/check.py $<IF:$<BOOL:${PLINKET_WERROR}>,,--warn>
    COMMAND bake ${CMAKE_SOURCE_DIR}/content ${CMAKE_SOURCE_DIR}/node_modules
            ${CMAKE_BINARY_DIR}/content ${CMAKE_SOURCE_DIR}/build/bake-cache
    COMMENT "Baking content" VERBATIM)
foreach(program plinket plinket_tests plinket_bench film)
    if(TARGET ${program})
        add_dependencies(${program} content)
    endif()
endforeach()
