import collections
import random

from .tables import family, rank

COINS_BY_RANK = [0, 1, 2, 5, 15, 50]
STARS_BY_RANK = [0, 0, 1, 2, 4, 10]
STARS_OF_SHORT_LINES = [0, 1, 2, 4, 10]
SHORT_LINES = ('Thanksgiving', 'Valentine', 'Easter')
COIN, STAR = 1, 7    # as prizes


class Piece:
    """A prop on the board, and the number of what covers it."""
    __slots__ = 'prop', 'cover'

    def __init__(self, prop, cover=0):
        self.prop, self.cover = prop, cover

    def is_free(self, prop):
        return self.prop == prop and not self.cover


class Game:
    """The board and the purse. What a merge sets off is up to the theme."""
    coins, stars, chests = 2, 4, 3    # families
    bare = ()                         # families without a web under their box
    board_size = 5, 5

    def __init__(self, tables, seed, board=''):
        self.tables, self.chance = tables, random.Random(seed)
        self.rows, self.columns = self.board_size
        self.pieces = {}     # by row and column
        self.store = []      # what found no room
        self.prizes = collections.Counter()
        self.boxes = 0       # used so far
        self.reached = {}    # marks on the way, and after how many boxes
        self.lay(board)

    def lay(self, board):
        for place, (prop, cover, _) in self.tables.layout(board).items():
            if prop and place[0] < self.rows:
                self.pieces[place] = Piece(prop, cover)

    # --- The board

    def is_shut(self, place):
        return self.tables.covers.get(self.pieces[place].cover) in ('Packingbox', 'SandBlock', 'Clod')

    def is_usable(self, place):
        return True

    def free(self):
        places = ((row, column) for row in range(self.rows) for column in range(self.columns))
        return [place for place in places if place not in self.pieces and self.is_usable(place)]

    def beside(self, place):
        row, column = place
        around = (row - 1, column), (row, column + 1), (row + 1, column), (row, column - 1)
        return [other for other in around if other in self.pieces and self.is_usable(other)]

    def shut_beside(self, place):
        return sum(self.is_shut(other) for other in self.beside(place))

    def put(self, prop, near=None):
        free = self.free()
        if not free:
            self.store.append(prop)
            return
        if near:
            free.sort(key=lambda place: max(abs(place[0] - near[0]), abs(place[1] - near[1])))
        self.pieces[free[0]] = Piece(prop)

    def knock(self, place):
        """A merge breaks the boxes beside it."""
        web, pile = 2, 4
        for other in filter(self.is_shut, self.beside(place)):
            piece = self.pieces[other]
            under = pile if self.tables.covers[piece.cover] == 'SandBlock' else web
            piece.cover = 0 if family(piece.prop) in self.bare else under

    # --- Merging

    def pairs(self):
        """The places of all that could be merged, by prop."""
        places = collections.defaultdict(list)
        for place, piece in self.pieces.items():
            if piece.prop in self.tables.next and not self.is_shut(place) and self.is_usable(place):
                places[piece.prop].append(place)
        return {prop: alike for prop, alike in places.items() if len(alike) > 1 and self.loose(alike)}

    def loose(self, places):
        return [place for place in places if not self.pieces[place].cover]

    def ways_to_merge(self, keeps):
        """Each with its worth, and from where onto what; it ends up there, or wherever most boxes stand around."""
        quiet = max(((self.shut_beside(place), place) for place in self.free()), default=(0, None))
        for prop, places in self.pairs().items():
            if keeps and keeps(prop, places):
                continue
            loose = self.loose(places)
            for onto in places:
                moved = next((place for place in loose if place != onto), None)
                if not moved:
                    continue
                is_webbed, boxes, end = bool(self.pieces[onto].cover), self.shut_beside(onto), onto
                if not is_webbed and quiet[0] > boxes:    # both can be carried there first
                    boxes, end = quiet
                yield 10 * boxes + 5 * is_webbed - rank(prop) * .1, moved, onto, end

    def merge(self, keeps=None):
        """False: nothing can be merged, or all of it is to be kept."""
        best = max(self.ways_to_merge(keeps), key=lambda way: way[0], default=None)
        if not best:
            return False
        _, moved, onto, end = best
        made = self.tables.next[self.pieces[onto].prop]
        del self.pieces[moved], self.pieces[onto]
        self.pieces[end] = Piece(made)
        self.knock(end)
        self.has_made(made, end)
        return True

    def has_made(self, prop, place):
        pass

    def best(self):
        return max((mark for mark in self.reached if isinstance(mark, int)), default=0)

    def is_new_best(self, prop):
        if rank(prop) - 1 <= self.best():
            return False
        self.reached[rank(prop) - 1] = self.boxes
        return True

    def bring_extras(self, row, place, is_first):
        only_at_first = 40101
        for prop in self.tables.numbers('MergeAdditionalOutput', row, 3):
            if prop != only_at_first or is_first:
                self.put(prop, place)

    # --- Cashing in

    def cash(self, is_tight):
        for place, piece in list(self.pieces.items()):
            if piece.cover or place not in self.pieces or not self.is_usable(place):
                continue
            prop = piece.prop
            is_ripe = family(prop) in (self.coins, self.stars, self.chests) and (is_tight or prop in self.tables.last)
            if is_ripe and self.pay(prop) or self.tap(prop, place, is_tight):
                self.pieces.pop(place, None)

    def pay(self, prop):
        if family(prop) == self.coins:
            self.prizes[COIN] += COINS_BY_RANK[rank(prop)]
        elif family(prop) == self.chests:
            self.win('ChestPropRewardData', prop)
        elif family(prop) == self.stars:
            stars = (STARS_OF_SHORT_LINES if self.tables.theme in SHORT_LINES else STARS_BY_RANK)[rank(prop)]
            self.prizes[STAR] += stars
            return stars > 0
        else:
            return False
        return True

    def win(self, table, row, column=3):
        self.prizes.update(self.tables.things(table, row, column))

    def tap(self, prop, place, is_tight):
        """True: it is used up by that."""
        return False

    def open(self, prop, place):
        """A bag: what is in it takes its place."""
        del self.pieces[place]
        for held in self.tables.things('CanGenerateProp', prop):
            self.put(held, place)

    # --- The course of the event

    def supply(self):
        return 10101 + self.tables.draw(self.chance, 'GeneratePropWeights', self.best() + 1)

    def is_over(self):
        return False

    def play(self, most_boxes):
        """Until the boxes are used up. False: there is nothing left that could be done."""
        while not self.is_over():
            while self.merge():
                pass
            self.cash(len(self.free()) < 3)
            if self.is_over():
                break
            if self.pairs():
                continue
            free = self.free()
            if not free:
                return False
            if self.store and len(free) > 1:
                self.pieces[free[0]] = Piece(self.store.pop())
            elif self.boxes < most_boxes:
                self.boxes += 1
                self.pieces[free[0]] = Piece(self.supply())
            else:
                break
        self.cash(True)
        for prop in [piece.prop for piece in self.pieces.values() if not piece.cover] + self.store:
            self.pay(prop)
        return True
