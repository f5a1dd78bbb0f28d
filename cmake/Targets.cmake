find_package(Python3 REQUIRED COMPONENTS Interpreter)

# A target is a folder: every .cpp below it belongs to it, so adding a file needs no edit here.
#
# Libraries are sets of object files: components, forms and features register themselves from their own files, and an
# archive would leave out those that nobody mentions. A program therefore names every library it holds.
function(plinket_target name kind)
    cmake_parse_arguments(ARG "" "" "SOURCES;WITHOUT;LINK" ${ARGN})
    list(TRANSFORM ARG_SOURCES APPEND /*.cpp)
    file(GLOB_RECURSE files CONFIGURE_DEPENDS ${ARG_SOURCES})
    foreach(folder ${ARG_WITHOUT}) # a target of its own
        list(FILTER files EXCLUDE REGEX "/${folder}/")
    endforeach()
    if(NOT files)
        add_library(${name} INTERFACE)
        target_link_libraries(${name} INTERFACE ${ARG_LINK})
        return()
    endif()
    if(kind STREQUAL "program")
        add_executable(${name} ${files})
    else()
        add_library(${name} OBJECT ${files})
    endif()
    target_link_libraries(${name} PUBLIC ${ARG_LINK})
    target_precompile_headers(${name} PRIVATE ${precompiled})
    if(PLINKET_FOLDERS)
        plinket_join_folders(${name} ${files})
    endif()
endfunction()

# The files of a folder are compiled as one, in half the time; but each change then takes some seconds longer.
function(plinket_join_folders name)
    execute_process(COMMAND ${Python3_EXECUTABLE} ${CMAKE_SOURCE_DIR}/tools/folders.py ${CMAKE_BINARY_DIR}/apart ${ARGN}
        OUTPUT_VARIABLE lines COMMAND_ERROR_IS_FATAL ANY)
    string(REGEX MATCHALL "[^\n]+" lines "${lines}")
    foreach(line ${lines})
        string(REGEX MATCH "([^ ]+) (.+)" parts "${line}")
        set_source_files_properties(${CMAKE_MATCH_2} PROPERTIES UNITY_GROUP ${CMAKE_MATCH_1})
    endforeach()
    set_target_properties(${name} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
endfunction()

function(plinket_library name)
    plinket_target(${name} library ${ARGN})
endfunction()

function(plinket_program name)
    plinket_target(${name} program ${ARGN})
endfunction()
