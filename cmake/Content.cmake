# The content the game reads is baked from content/ whenever it is built; only what changed is baked again.
