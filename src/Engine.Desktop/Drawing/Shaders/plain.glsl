void main() { color = picture(); }
