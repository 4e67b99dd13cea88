# Runs while installing, when the prefix is known: the link in bin, and the desktop entry that names it.

get_filename_component(prefix "${CMAKE_INSTALL_PREFIX}/" ABSOLUTE)
string(REGEX REPLACE "/$" "" prefix "${prefix}")
set(root "$ENV{DESTDIR}${prefix}")
set(command "${prefix}/bin/${name}")
set(entry "${prefix}/share/applications/${name}.desktop")
list(APPEND CMAKE_INSTALL_MANIFEST_FILES "${command}" "${entry}")

file(MAKE_DIRECTORY "${root}/bin")
file(CREATE_LINK "../${tree}/bin/configurator" "$ENV{DESTDIR}${command}" SYMBOLIC)

if(command MATCHES "[^-A-Za-z0-9_./]") # only then: xdg-open can't read quotes where it knows no desktop
    string(REGEX REPLACE [[(["`$])]] [[\\\\\1]] command "${command}")
    string(REPLACE "%" "%%" command "${command}")
    set(command "\"${command}\"")
endif()
message(STATUS "Installing: $ENV{DESTDIR}${entry}")
configure_file("${CMAKE_CURRENT_LIST_DIR}/${name}.desktop.in" "$ENV{DESTDIR}${entry}" @ONLY)

# Desktops look a link's scheme up in an index. A package that is being staged leaves that to its installer.
if("$ENV{DESTDIR}" STREQUAL "")
    execute_process(COMMAND update-desktop-database "${root}/share/applications" RESULT_VARIABLE failure)
    if(failure)
        message(WARNING "Links may not find the program: update-desktop-database (desktop-file-utils) did not run.")
    endif()
endif()
