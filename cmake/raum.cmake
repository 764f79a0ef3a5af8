# A room is a shared library of its own, made of all sources in its folder, so that logs and tables exist once in the
# program. Others reach its headers as "room/header.h", and only when they name the room under SIEHT: each room's
# headers lie behind an include folder of their own.
function(raum name)
  cmake_parse_arguments(R "" "" "SIEHT;BRAUCHT" ${ARGN})
  file(GLOB_RECURSE quellen CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/src/${name}/*.cpp)
  set(tuer ${PROJECT_BINARY_DIR}/raeume/${name})
  file(MAKE_DIRECTORY ${tuer})
  file(CREATE_LINK ${PROJECT_SOURCE_DIR}/src/${name} ${tuer}/${name} SYMBOLIC)
  add_library(${name} SHARED ${quellen})
  target_include_directories(${name} PUBLIC ${tuer})
  target_link_libraries(${name} PUBLIC ${R_SIEHT} PRIVATE ${R_BRAUCHT})
endfunction()
