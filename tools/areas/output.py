"""Files that are written only where they change, so that whoever goes by their dates does no more than is needed."""


class Output:
    def __init__(self, folder):
        self.folder, self.written = folder, set()

    def write(self, path, text):
        file = self.folder / path
        self.written.add(file)
        file.parent.mkdir(parents=True, exist_ok=True)
        if not file.exists() or file.read_text() != text:
            file.write_text(text)

    def tidy(self):
        """Removes what an earlier run has left behind."""
        for file in self.folder.rglob('*.*'):
            if file.is_file() and file not in self.written:
                file.unlink()
