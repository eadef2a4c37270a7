void main() { ember(); }
