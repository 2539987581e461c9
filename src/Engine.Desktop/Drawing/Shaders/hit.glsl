// A white flash in the shape of a sprite, laid over it. Its strength runs from 0 to 1.
uniform float _HitFlash;
// As on the sprite below, which may be dissolving.
uniform float _CutoffHeight = 1.0;

void main() { color = grain() < _CutoffHeight ? vec4(picture().a * _HitFlash) : vec4(0); }
