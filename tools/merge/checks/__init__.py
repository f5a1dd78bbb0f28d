"""What must hold in the tables of the merge events."""
