// Makes a quarter of the sun's map out of depths that are drawn twice as finely each way.
#include sunmap.glsl
out int result;
uniform sampler2D depths;
uniform vec2 first;                     // where the quarter begins
void main() {
    // An area twice as wide as the pixel: its neighbours take in the same edges, so that these run smoothly on.
    const vec4 weights[4] = vec4[](vec4(3, 9, 3, 1) / 64, vec4(9, 3, 1, 3) / 64, vec4(1, 3, 9, 3) / 64, vec4(3, 1, 3, 9) / 64);
    ivec2 here = ivec2(gl_FragCoord.xy);
    vec2 texel = 1. / textureSize(depths, 0), from = (vec2(here) - first) * 2 * texel;
    vec4 d[4], low = vec4(1), high = vec4(0);
    for (int i = 0; i < 4; i++) {
        d[i] = textureGather(depths, from + vec2(i & 1, i >> 1) * 2 * texel);
        low = min(low, d[i]); high = max(high, d[i]);
    }
    float nearest = min(min(low.x, low.y), min(low.z, low.w)), farthest = max(max(high.x, high.y), max(high.z, high.w));
    float between = (nearest + farthest) * .5;
    vec2 sum = vec2(0), share = vec2(0), ends = vec2(nearest, farthest);
    for (int i = 0; i < 16; i++) {
        float depth = d[i >> 2][i & 3], weight = weights[i >> 2][i & 3];
        bool isNear = depth <= between;
        vec2 side = vec2(isNear, !isNear) * weight;
        share += side; sum += side * depth;
        if (isNear) ends.x = max(ends.x, depth); else ends.y = min(ends.y, depth);
    }
    // Without a gap between the two it is one face, however slanted.
    if ((ends.y - ends.x) * SHADE_PER_DEPTH < 1) result = joined(sum.x + sum.y, 1, 1);
    else result = joined(sum.x / share.x, sum.y / share.y, share.x);
    // The rim stays empty: what lies beyond the map looks there, and is in the sun.
    if (min(here.x, here.y) == 0 || max(here.x, here.y) == textureSize(depths, 0).x - 1) result = joined(1, 1, 1);
}
