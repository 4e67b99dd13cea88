# cmake -P Digest.cmake HEADER NAME FILE…: the header defines NAME, a text that is another whenever a file is.
set(digests)
math(EXPR last "${CMAKE_ARGC} - 1")
foreach(index RANGE 5 ${last})
    file(SHA1 "${CMAKE_ARGV${index}}" digest)
    string(APPEND digests ${digest})
endforeach()
string(SHA1 digest "${digests}")
file(WRITE "${CMAKE_ARGV3}" "constexpr char ${CMAKE_ARGV4}[] = \"${digest}\";\n")
