#!/usr/bin/env python3
"""Lays out a merge board with so many rows and columns:

    tools/merge/grid.py 7 6 > content/layouts/merge/MergeGrid7x6.xml
"""
import sys

SIDE = 180

if len(sys.argv) != 3:
    sys.exit(__doc__)
rows, cols = map(int, sys.argv[1:])
print(f'''<!-- A board of {rows} rows and {cols} columns. Its squares are {SIDE} wide; scale the whole to fit it into a tray. -->
<MergeBoard size="{cols * SIDE} {rows * SIDE}">
    <Parameters tray="wood"/>

    <Object name="m_Squares" stretch="0">''')
for i in range(rows * cols):
    row, col = divmod(i, cols)
    x, y = (2 * col - cols + 1) * SIDE // 2, (rows - 1 - 2 * row) * SIDE // 2
    print(f'        <Image name="Square_{i}" sprite="MergeBoard[{{tray}}_{"ab"[(row + col) % 2]}]" at="{x} {y}"/>')
print('''    </Object>
    <Object name="m_PropsRoot" stretch="0"><Slot/></Object>
</MergeBoard>''')
