void main() { color = vec4(picture().a); }
