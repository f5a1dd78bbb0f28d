# The content the game reads is baked from content/ whenever it is built; only what changed is baked again.
# Mistakes in tables are named; only a strict build stops at them, so that anybody can try something out.

# Areas are written as lists of what stands where; a program makes drawings, layouts, tables and texts of them.
set(areas ${CMAKE_BINARY_DIR}/areas)
file(GLOB_RECURSE areaSources CONFIGURE_DEPENDS
    ${CMAKE_SOURCE_DIR}/content/areas/* ${CMAKE_SOURCE_DIR}/tools/areas/*.py ${CMAKE_SOURCE_DIR}/tools/areas/*.tsv)
add_custom_command(OUTPUT ${areas}.made
    COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/tools/areas/make.py ${areas}
    COMMAND ${CMAKE_COMMAND} -E touch ${areas}.made
    DEPENDS ${areaSources} ${CMAKE_SOURCE_DIR}/tools/economy/chapters.py
    COMMENT "Making areas" VERBATIM)

# Finished pages are kept for the whole machine: they take minutes, and every copy of the game needs the same ones.
if(DEFINED ENV{XDG_CACHE_HOME})
    set(bakeCache $ENV{XDG_CACHE_HOME}/plinket)
elseif(DEFINED ENV{HOME})
    set(bakeCache $ENV{HOME}/.cache/plinket)
else()
    set(bakeCache ${CMAKE_SOURCE_DIR}/build/bake-cache)
endif()

add_custom_target(content ALL
    COMMAND ${Python3_EXECUTABLE} ${CMAKE_SOURCE_DIR}/tools/economy/check.py $<IF:$<BOOL:${PLINKET_WERROR}>,,--warn>
    COMMAND bake ${CMAKE_SOURCE_DIR}/content ${CMAKE_SOURCE_DIR}/node_modules
            ${CMAKE_BINARY_DIR}/content ${bakeCache} ${areas}
    DEPENDS ${areas}.made
    COMMENT "Baking content" VERBATIM)
foreach(program plinket plinket_tests plinket_bench film)
    if(TARGET ${program})
        add_dependencies(${program} content)
    endif()
endforeach()
