"""Mistakes, each with the place that is being looked at."""
faults = []
place = ''


def at(where):
    global place
    place = where


def need(is_right, what):
    if not is_right:
        faults.append(f'{place}: {what}')
    return is_right
