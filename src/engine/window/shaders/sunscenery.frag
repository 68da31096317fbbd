// Makes a quarter of the sun's map out of depths that are drawn four times as finely each way.
#include sunmap.glsl
out int result;
uniform sampler2D depths;
uniform vec2 first;                     // where the quarter begins
void main() {
    // Every second depth of an area twice as wide as the pixel: its neighbours take in the same edges, so that these run smoothly on.
    const vec4 weights = vec4(1, 3, 3, 1) / 8;
    ivec2 here = ivec2(gl_FragCoord.xy), from = (here - ivec2(first)) * 4 - 2;
    float d[16], nearest = 1, farthest = 0;
    for (int i = 0; i < 16; i++) {
        d[i] = texelFetch(depths, clamp(from + ivec2((i & 3) * 2 + (i >> 2 & 1), (i >> 2) * 2), ivec2(0), textureSize(depths, 0) - 1), 0).r;
        nearest = min(nearest, d[i]); farthest = max(farthest, d[i]);
    }
    float between = (nearest + farthest) * .5;
    vec2 sum = vec2(0), share = vec2(0), ends = vec2(nearest, farthest);
    for (int i = 0; i < 16; i++) {
        bool isNear = d[i] <= between;
        vec2 side = vec2(isNear, !isNear) * weights[i & 3] * weights[i >> 2];
        share += side; sum += side * d[i];
        if (isNear) ends.x = max(ends.x, d[i]); else ends.y = min(ends.y, d[i]);
    }
    // Without a gap between the two it is one face, however slanted.
    if ((ends.y - ends.x) * SHADE_PER_DEPTH < 1) result = joined(sum.x + sum.y, 1, 1);
    else result = joined(sum.x / share.x, sum.y / share.y, share.x);
    // The rim stays empty: what lies beyond the map looks there, and is in the sun.
    if (min(here.x, here.y) == 0 || max(here.x, here.y) == textureSize(depths, 0).x / 2 - 1) result = joined(1, 1, 1);
}
