// All kinds of grain, four by four in one picture, each of which repeats by itself.
uniform sampler2D grainMap;

float grain(vec2 at, int kind, int copy) {
    ivec2 place = (ivec2(floor(at * 512)) & 511) + ivec2(kind & 3, kind >> 2) * 512;
    return texelFetch(grainMap, place >> copy, copy).r;
}

// From the copy whose pixels are as large as the screen's: half the exponent of a square is its root's.
float grain(vec2 at, int kind) {
    vec2 right = dFdx(at), up = dFdy(at);
    float size2 = max(dot(right, right), dot(up, up));
    return grain(at, kind, clamp((floatBitsToInt(size2) >> 23) - 126 >> 1, -9, 0) + 9);
}
