"""Pictures: placeholders, SVG drawings, files and atlases."""

import io
import zlib
from xml.parsers import expat
from xml.sax.saxutils import quoteattr

import cairo
import gi
from PIL import Image, ImageDraw, ImageFont

from .errors import PROJECT, ContentError

gi.require_version("Rsvg", "2.0")
from gi.repository import GLib, Rsvg  # noqa: E402

ATLAS_LIMIT = 2048
FONT = "/usr/share/fonts/opentype/dosis/Dosis-SemiBold.otf"


def encode(picture, extension=".png"):
    data = io.BytesIO()
    if extension == ".jpg":
        picture.convert("RGB").save(data, "JPEG", quality=92, subsampling=0)
    else:
        picture.save(data, "PNG", compress_level=6)
    return data.getvalue()


def decode(data):
    return Image.open(io.BytesIO(data)).convert("RGBA")


def text_box(text, width, height, with_text=True):
    """A flat box, in a colour of its own for each text."""
    hue = zlib.crc32(text.encode()) % 360
    picture = Image.new("RGBA", (width, height), f"hsl({hue}, 35%, 45%)")
    draw = ImageDraw.Draw(picture)
    if min(width, height) > 8:
        draw.rectangle((0, 0, width - 1, height - 1), outline=f"hsl({hue}, 40%, 70%)")
    if with_text and height >= 14 and width >= 24:
        font = ImageFont.truetype(FONT, max(9, min(20, height // 3, 2 * width // len(text))))
        draw.text((width / 2, height / 2), text, "white", font, anchor="mm")
    return picture


def draw_svg(size, shown_path):
    """An SVG drawing, stretched to a size."""
    data = (PROJECT / shown_path).read_bytes()
    try:
        expat.ParserCreate().Parse(data, True)
        handle = Rsvg.Handle.new_from_data(data)
    except expat.ExpatError as error:
        raise ContentError(f"{shown_path}:{error.lineno}", expat.errors.messages[error.code]) from None
    except GLib.Error as error:
        raise ContentError(f"{shown_path}:1", error.message) from None
    surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, *size)
    area = Rsvg.Rectangle()
    area.x, area.y, area.width, area.height = 0, 0, *size
    handle.render_document(cairo.Context(surface), area)
    return from_surface(surface)


def from_surface(surface):
    """A cairo surface as a picture."""
    size = surface.get_width(), surface.get_height()
    return Image.frombuffer("RGBa", size, bytes(surface.get_data()), "raw", "BGRa", surface.get_stride()).convert(
        "RGBA"
    )


def pack(pictures):
    """Places for the pictures ({name: picture}) on the smallest sheet that holds them all: shelves from high to
    low, two pixels between neighbours."""
    order = sorted(pictures, key=lambda name: (-pictures[name].height, -pictures[name].width, name))
    widest = max(picture.width for picture in pictures.values()) + 2
    best = None
    for width in range(widest, ATLAS_LIMIT + 1, 32):
        x = y = shelf = 0
        places = {}
        for name in order:
            picture = pictures[name]
            if x + picture.width + 2 > width:
                x, y, shelf = 0, y + shelf, 0
            places[name] = (x + 1, y + 1)
            x += picture.width + 2
            shelf = max(shelf, picture.height + 2)
        height = y + shelf
        if height <= ATLAS_LIMIT and (best is None or width * height < best[0] * best[1]):
            best = width, height, places
    return best


def atlas(picture_file, pictures, place):
    """The sheet of the pictures ({name: picture}), and its description."""
    packed = pack(pictures)
    if not packed:
        raise ContentError(place, f"the atlas is larger than {ATLAS_LIMIT} × {ATLAS_LIMIT}: split it")
    width, height, places = packed
    sheet = Image.new("RGBA", (width, height))
    lines = ['<?xml version="1.0" encoding="UTF-8"?>', f"<atlas picture={quoteattr(picture_file)}>"]
    for name in sorted(pictures):
        picture, (x, y) = pictures[name], places[name]
        for dx, dy in ((-1, -1), (1, -1), (-1, 1), (1, 1), (-1, 0), (1, 0), (0, -1), (0, 1), (0, 0)):
            sheet.paste(picture, (x + dx, y + dy))  # so that the edge pixels are repeated around the picture
        lines.append(
            f'  <part name={quoteattr(name)} x="{x}" y="{y}" width="{picture.width}" height="{picture.height}"/>'
        )
    return sheet, "\n".join([*lines, "</atlas>", ""]).encode()


def contact_sheet(pictures, scale=1, width=1600, background="#0B2653"):
    """Many pictures with their names in one, to look at."""
    pictures = [
        (name, picture.resize((picture.width * scale, picture.height * scale))) for name, picture in pictures
    ]
    places, x, y, row = [], 10, 10, 0
    for name, picture in pictures:
        if x + picture.width + 10 > width and x > 10:
            x, y, row = 10, y + row + 24, 0
        places.append((x, y))
        x += max(picture.width, 60) + 12
        row = max(row, picture.height)
    sheet = Image.new("RGBA", (width, y + row + 30), background)
    draw = ImageDraw.Draw(sheet)
    for (name, picture), place in zip(pictures, places):
        sheet.alpha_composite(picture.convert("RGBA"), place)
        draw.text((place[0], place[1] + picture.height + 2), name, "#8fb8d8", ImageFont.truetype(FONT, 12))
    return sheet.convert("RGB")
