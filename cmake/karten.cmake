# The pictures of the cards, cut out of a deck with German indices and named as the program asks for them: "Pik As.png".
set(deck_datei /usr/share/aisleriot/cards/berlin.svgz)
set(deck ${PROJECT_BINARY_DIR}/berlin.svg)
set(ordner ${PROJECT_BINARY_DIR}/karten)
file(MAKE_DIRECTORY ${ordner})
set(karte_sh ${PROJECT_SOURCE_DIR}/cmake/karte.sh)

add_custom_command(OUTPUT ${deck} COMMAND sh -c "gzip -dc ${deck_datei} > ${deck}" DEPENDS ${deck_datei} VERBATIM)

set(farben Treff:club Karo:diamond Herz:heart Pik:spade)
set(raenge As:1 Koenig:king Dame:queen Bube:jack 10:10 9:9 8:8 7:7 6:6 5:5 4:4 3:3 2:2)
set(bilder "")
foreach(farbe ${farben})
  string(REPLACE ":" ";" farbe ${farbe})
  list(GET farbe 0 farbname)
  list(GET farbe 1 farb_id)
  foreach(rang ${raenge})
    string(REPLACE ":" ";" rang ${rang})
    list(GET rang 0 rangname)
    list(GET rang 1 rang_id)
    set(bild "${ordner}/${farbname} ${rangname}.png")
    add_custom_command(OUTPUT ${bild} COMMAND sh ${karte_sh} ${deck} ${farb_id}_${rang_id} ${bild}
                       DEPENDS ${deck} ${karte_sh} VERBATIM)
    list(APPEND bilder ${bild})
  endforeach()
endforeach()

# Card backs, upright and lying on their side, and the icon of the windows are drawings of our own.
foreach(name ruecken rueckenow spade_neu)
  set(zeichnung ${PROJECT_SOURCE_DIR}/daten/karten/${name}.svg)
  set(bild ${ordner}/${name}.png)
  add_custom_command(OUTPUT ${bild} COMMAND rsvg-convert ${zeichnung} -o ${bild} DEPENDS ${zeichnung} VERBATIM)
  list(APPEND bilder ${bild})
endforeach()

add_custom_target(kartenbilder ALL DEPENDS ${bilder})
