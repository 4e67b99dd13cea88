# The program finds its engines in ../lib and its files in a folder "packaged" above it, as in the build. So it is
# installed as one tree of that shape, with a link to it in bin.

set(name corvane-configurator)
set(tree lib/${name})

install(TARGETS configurator DESTINATION ${tree}/bin)
foreach(engine webengine mediaengine)
    if(TARGET ${engine})
        install(TARGETS ${engine} DESTINATION ${tree}/lib)
    endif()
endforeach()
install(DIRECTORY packaged DESTINATION ${tree})
install(FILES packaged/images/icon.svg DESTINATION share/icons/hicolor/scalable/apps RENAME ${name}.svg)

install(CODE "set(name ${name})\nset(tree ${tree})")
install(SCRIPT cmake/InstallLaunchers.cmake)
