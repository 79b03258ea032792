"""The number fonts: digits with a dark edge, white and light blue."""

from builder import makes
from style.canvas import Canvas
from style.colours import ICE, WHITE, Ramp
from style.lettering import face, word

CHARACTERS = "0123456789+-"
CELL = 42  # pixels for each character in the picture
SIZE, LINE = 50, 60
FONT = "Exo-ExtraBold.ttf"
BLUE = Ramp(0x0A3C88, 0x1C86D8, 0x62CCFF, 0xC8F4FF, 0xFFFFFF)


@makes("exoBoldNumbers{,Blue}")
def digits(item):
    canvas = Canvas(*item.size)
    ramp = BLUE if item.name.endswith("Blue") else ICE
    for number, character in enumerate(CHARACTERS):
        mask = word(canvas, character, number * CELL + CELL / 2, LINE / 2, SIZE, font=FONT)
        canvas.outline(mask, 3)
        canvas.solid(mask, ramp, bevel=4, brightness=0.82, contrast=0.5)
        canvas.rim(mask, WHITE, 1, 0.5)
    return canvas.picture()


@makes("exoBoldNumbers{,Blue}.fnt")
def description(item):
    lines = [f'<font size="{SIZE}" lineHeight="{LINE}" ascent="{round(LINE / 2 + 18)}">']
    for number, character in enumerate(CHARACTERS):
        advance = round(face(FONT, SIZE).getlength(character)) + 1
        codes = [ord(character)] + ([0x2212] if character == "-" else [])  # the true minus looks alike
        for code in codes:
            lines.append(
                f'  <character code="{code}" x="{number * CELL}" y="0" width="{CELL}" height="{LINE}"'
                f' offsetX="{(advance - CELL) // 2}" offsetY="0" advance="{advance}"/>'
            )
    return "\n".join([*lines, "</font>", ""]).encode()
