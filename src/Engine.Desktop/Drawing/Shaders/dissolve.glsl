// 1 shows everything, 0 nothing.
uniform float _CutoffHeight = 1.0;

void main() { color = grain() < _CutoffHeight ? picture() : vec4(0); }
