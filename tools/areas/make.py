#!/usr/bin/env python3
"""Makes the game's content out of content/areas: drawings, sprite lists, layouts, tables and texts.

tools/areas/make.py FOLDER         writes all of it there, shaped like content/
tools/areas/make.py --props FILE   a sheet of all props with their names, as SVG or PNG
"""
import pathlib
import subprocess
import sys

from album import write_album
from journey import mistakes
from looks import AreaWriter
from output import Output
from placement import read_all
from story import write_story


def write_all(folder):
    areas = read_all()
    if wrong := list(mistakes(areas)):
        raise SystemExit('\n'.join(f'content/areas: {each}' for each in wrong))
    out = Output(folder)
    for area in areas.values():
        AreaWriter(out, area).write()
        write_album(out, area)
    write_story(out)
    out.tidy()


def write_props(file):
    import props_sheet
    svg = props_sheet.draw_all()
    if file.suffix == '.svg':
        file.write_text(svg)
    else:
        subprocess.run(['rsvg-convert', '--unlimited', '-o', file], input=svg.encode(), check=True)


if __name__ == '__main__':
    if len(sys.argv) == 3 and sys.argv[1] == '--props':
        write_props(pathlib.Path(sys.argv[2]))
    elif len(sys.argv) == 2 and not sys.argv[1].startswith('-'):
        write_all(pathlib.Path(sys.argv[1]))
    else:
        print(__doc__)
