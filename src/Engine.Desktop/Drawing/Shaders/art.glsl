// Enlarged pixel art whose pixels do not cover whole pixels of the window: each of these takes the mean of what lies under it.
void main()
{
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 covers = clamp(fwidth(at) * size, 1e-4, 1.0);
    vec2 from = at * size - covers / 2.0;
    ivec2 first = ivec2(floor(from + 1e-3)), second = ivec2(floor(from + covers - 1e-3));
    vec2 share = clamp((vec2(second) - from) / covers, 0.0, 1.0) * vec2(notEqual(first, second)) + vec2(equal(first, second));
    first = max(first, ivec2(0));
    second = min(second, textureSize(_MainTex, 0) - 1);
    color = tint * mix(
        mix(texelFetch(_MainTex, second, 0), texelFetch(_MainTex, ivec2(first.x, second.y), 0), share.x),
        mix(texelFetch(_MainTex, ivec2(second.x, first.y), 0), texelFetch(_MainTex, first, 0), share.x),
        share.y);
}
