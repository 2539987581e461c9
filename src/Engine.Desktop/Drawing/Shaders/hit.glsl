// A white flash in the shape of a sprite, laid over it. Its strength runs from 0 to 1.
uniform float _HitFlash;
// As on the sprite below, which may be dissolving.
uniform float _CutoffHeight = 1.0;
// The sprite's shape may lie in a picture of its own.
uniform sampler2D _AlphaTex;
uniform float _EnableExternalAlpha;

void main()
{
    float shape = _EnableExternalAlpha > 0.5 ? texture(_AlphaTex, at).r * tint.a : picture().a;
    color = grain() < _CutoffHeight ? vec4(shape * _HitFlash) : vec4(0);
}
