"""Cuts the faces of Lato down to the letters that the application writes.

Needs `pip install fonttools brotli`. Run from the root of the repository after `npm install`.
"""

from pathlib import Path

from fontTools.subset import Options, Subsetter, parse_unicodes
from fontTools.ttLib import TTFont

SOURCE = Path("node_modules/lato-font/fonts")
PHONES = Path("packages/norvela/src/assets/fonts")
BROWSERS = Path("public/fonts")
FACES = {"Light": "light", "Regular": "normal", "Medium": "medium", "Bold": "bold", "Black": "black"}
# Latin with its extensions, spaces and dashes, quotes, bullets, super- and subscripts, currencies, arrows, signs.
LETTERS = "20-7E,A0-17F,192,218-21B,2C6,2C7,2D8-2DD,300-304,306-308,30A-30C,326-328,1E80-1E85,1E9E,1EF2,1EF3," \
    "2000-2015,2018-2022,2026,202F,2030,2039,203A,2044,2060,2070,2074-2079,2080-2089,20A0-20BF,2113,2116,2122," \
    "2190-2193,2212,2215,2219,221E,2248,2260,2264,2265,25CF,FEFF"

# Without ligatures: the one of "ti" looks like a mistake in headings.
FEATURES = ["kern", "mark", "mkmk", "ccmp", "locl", "tnum", "lnum"]

for face, folder in FACES.items():
    font = TTFont(SOURCE / f"lato-{folder}" / f"lato-{folder}.woff")
    options = Options(hinting=False, notdef_outline=True, layout_features=FEATURES)
    subsetter = Subsetter(options)
    subsetter.populate(unicodes=parse_unicodes(LETTERS))
    subsetter.subset(font)
    # The licence reserves the name "Lato" for the unchanged font; the application loads faces by file, not by name.
    for record in font["name"].names:
        if record.nameID in (1, 3, 4, 6, 16):
            record.string = str(record).replace("Lato", "Norvela")
    for flavour, target in ((None, PHONES / f"Lato-{face}.ttf"), ("woff2", BROWSERS / f"Lato-{face}.woff2")):
        font.flavor = flavour
        font.save(target)
