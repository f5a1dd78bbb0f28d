from .game import Game
from .tables import family, rank


class Gate(Game):
    """Four gardens, one behind the other. What was made so far opens the gate between them."""
    coins, stars, chests, bare = 3, 4, 5, (6,)
    GATE, LAST_GARDEN = 70101, 4
    OPENS_AT = {1: 8, 2: 10, 3: 11}
    SIZES = {2: (8, 5), 3: (8, 6), 4: (8, 6)}
    BASKETS = 10113, 20110

    def __init__(self, tables, seed):
        self.garden = 1
        super().__init__(tables, seed, '_1')

    def has_made(self, prop, place):
        if family(prop) == 1:
            self.bring_extras(prop, place, self.is_new_best(prop))
        elif family(prop) == 2:
            self.bring_extras(prop, place, True)

    def tap(self, prop, place, is_tight):
        if family(prop) == 8:    # a booster
            self.prizes[prop // 100 % 100 + 1] += 1
            return True
        if prop in self.BASKETS or family(prop) == 6 and (is_tight or prop in self.tables.last):
            self.open(prop, place)
        return False

    def cash(self, is_tight):
        if self.garden < self.LAST_GARDEN and self.best() >= self.OPENS_AT[self.garden]:
            self.go_on()
        else:
            super().cash(is_tight)

    def go_on(self):
        self.reached[f'gate {self.garden}'] = self.boxes
        self.store += [piece.prop for piece in self.pieces.values() if piece.prop != self.GATE]
        self.store.sort(key=lambda prop: (-rank(prop), -prop))
        self.pieces.clear()
        self.garden += 1
        self.rows, self.columns = self.SIZES[self.garden]
        self.lay(f'_{self.garden}')
