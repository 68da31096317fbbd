// Lays bodies, whose depths are drawn twice as finely each way, over the scenery in the sun's map.
#include sunmap.glsl
out int result;
uniform isampler2D kept;
uniform sampler2D depths;
void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    result = texelFetch(kept, here, 0).r;
    // The four by four depths on and around the pixel, the outer ones counting less.
    vec2 texel = 1. / textureSize(depths, 0), at = vec2(here * 2) * texel;
    float share = 0, body = 0;
    for (int i = 0; i < 4; i++) {
        vec2 side = vec2(i & 1, i >> 1), low = (1 + 2 * side) / 8, high = .5 - low;
        vec4 d = textureGather(depths, at + side * 2 * texel);
        vec4 weight = vec4(low.x * high.y, high.x * high.y, high.x * low.y, low.x * low.y) * vec4(lessThan(d, vec4(1)));
        share += dot(weight, vec4(1)); body += dot(weight, d);
    }
    if (share == 0) return;
    body /= share;
    vec3 still = parted(result);
    if (body < still.x) result = joined(body, still.z > .5 ? still.x : still.y, share);
    else if (body < still.y) result = joined(still.x, share > .5 ? body : still.y, share > .5 ? still.z : still.z + (1 - still.z) * share);
}
