#!/usr/bin/env python3
"""Says which sources are compiled as one: folders.py APART SOURCE…

Most of the time goes into headers, and the files of a folder include much the same. Two that have something of the same
name for themselves do not go together, so nobody needs to think of it. The file APART lists units that did not compile:
their files are left alone. Prints a line for each: unit, blank, source."""
import os
import re
import sys

MOST = 8  # files in one, so that all processors have work until the end


ROOT = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))


def classes():
    """The names that all files share."""
    known = set()
    for part in ('engine', 'services', 'game', 'tests'):
        for folder, _, names in os.walk(os.path.join(ROOT, part)):
            for name in names:
                if name.endswith(('.h', '.cpp')):
                    text = open(os.path.join(folder, name), encoding='utf-8').read()
                    shared = re.sub(r'^namespace \{\n.*?^\} // namespace', '', text, flags=re.S | re.M)
                    known.update(re.findall(r'^(?:class|struct) (\w+)', shared, re.M))
    return known


def own_names(path):
    """What the file keeps for itself, also what macros name after their line. None: it would shape all that follow."""
    text = open(path, encoding='utf-8').read()
    if re.search(r'^(using (enum|namespace)|#define) ', text, re.M):
        return None
    names = set()
    for number, line in enumerate(text.split('\n'), 1):
        if macro := re.match(r'(ANSWER|CHEATS)\(', line):
            names.add(f'{macro[1]} {number}')
        if own := re.match(r'static .*?\b(\w+) *[(={;]', line):
            names.add(own[1])
    for block in re.findall(r'^namespace \{\n(.*?)^\} // namespace', text, re.S | re.M):
        for line in block.split('\n'):
            if not re.match(r'\w', line):
                continue
            line = re.sub(r'^template *<[^>]*>( *requires\b.*?(?= \w+ \w+\())? *', '', line)
            if known := re.match(r'(?:struct|class|enum class|enum|using|ENUM\() *(\w+)', line):
                names.add(known[1])
            elif known := re.match(r'[\w:<>&*, \[\]()]*?[ &*](\w+) *(?:[(=;{\[]|$)', line):
                names.add(known[1])
                names.update(re.findall(r', (\w+)(?: =|\{)', line) if '(' not in line else [])
    return names


def main():
    folders, known = {}, classes()
    apart = open(sys.argv[1], encoding='utf-8').read().split() if os.path.exists(sys.argv[1]) else []
    for path in sys.argv[2:]:
        units = folders.setdefault(os.path.dirname(path), [])
        names = own_names(path)
        if names is None or names & known:
            continue
        fitting = (unit for unit in units if len(unit[0]) < MOST and not unit[1] & names)
        files, taken = next(fitting, None) or units.append(([], set())) or units[-1]
        files.append(path)
        taken |= names
    for folder, units in folders.items():
        for number, (files, _) in enumerate(units):
            name = f'{re.sub(r"[^a-z0-9]+", "_", os.path.relpath(folder, ROOT).lower())}_{number}'
            for path in files if len(files) > 1 and name not in apart else []:
                print(f'{name} {path}')


main()
