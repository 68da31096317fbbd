// All kinds of grain, one after the other, and before them the same at half the size, and so on. They are no picture, as a software
// renderer takes long to find the copy of one and a pixel in it, and does so for each pixel of its own. Four of them lie in one number.
uniform isamplerBuffer grains;

float grain(ivec2 place, int kind, int copy) {
    place = (place & 511) >> copy;
    int at = (kind + 16 << 18 - copy * 2) + (place.y << 9 - copy) + place.x;
    return (texelFetch(grains, at >> 2).r >> (at & 3) * 8 & 255) * (1 / 255.);
}

#ifdef FINE
float blendedGrain(vec2 at, int kind, int copy) {
    vec2 place = at * 512 / (1 << copy) - .5, f = fract(place);
    ivec2 first = ivec2(floor(place)) << copy, next = first + (1 << copy);
    return mix(mix(grain(first, kind, copy), grain(ivec2(next.x, first.y), kind, copy), f.x),
        mix(grain(ivec2(first.x, next.y), kind, copy), grain(next, kind, copy), f.x), f.y);
}
#endif

#ifdef SKINNED
// Blended between its pixels: a figure may fill the picture.
float smoothGrain(vec2 at, int kind) {
    vec2 right = dFdx(at), up = dFdy(at);
    int copy = clamp((floatBitsToInt(max(dot(right, right), dot(up, up))) >> 23) - 126 >> 1, -9, 0) + 9;
    #ifdef FINE
    return blendedGrain(at, kind, copy);
    #else
    return grain(ivec2(floor(at * 512)), kind, copy);
    #endif
}
#endif

// From the copy whose pixels are as large as the screen's: half the exponent of a square is its root's.
float grain(vec2 at, int kind) {
    vec2 right = dFdx(at), up = dFdy(at);
    float size2 = max(dot(right, right), dot(up, up));
    #ifdef FINE
    if (size2 * 512 * 512 < .25) return blendedGrain(at, kind, 0);      // from so near its pixels would be squares
    #endif
    return grain(ivec2(floor(at * 512)), kind, clamp((floatBitsToInt(size2) >> 23) - 126 >> 1, -9, 0) + 9);
}
