"""The steps of art/make, and the file helpers that the producers may share."""
