"""One drawing with all props, and what they are called in placement files."""
import hashlib
import re

from placement import draw
from props import PROPS

WIDTH, CELL = 2400, 184


def inline(svg):
    """Names of gradients stay apart when drawings are put together."""
    mark = hashlib.md5(svg.encode()).hexdigest()[:6]
    return re.sub(r'(id="|url\(#)', rf'\g<1>{mark}', svg)


def draw_all():
    x, y, text = 20, 20, ''
    for name, (_, (l, t, r, b)) in PROPS.items():
        zoom = min(1, 165 / max(r - l, b - t))
        if x + CELL > WIDTH:
            x, y = 20, y + 212
        picture = inline(draw(name)).replace(f'width="{r - l:g}" height="{b - t:g}"', f'width="{(r - l) * zoom:g}" height="{(b - t) * zoom:g}"', 1)
        text += (f'<g transform="translate({x} {y})">{picture}'
                 f'<text y="186" font-size="15" font-family="sans-serif" fill="#45204A">{name}</text></g>')
        x += CELL
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH}" height="{y + 220}">'
            f'<rect width="{WIDTH}" height="{y + 220}" fill="#CFE9D6"/>{text}</svg>')
