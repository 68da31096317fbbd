// Lays bodies over the scenery in the sun's map.
#include sunmap.glsl
out int result;
uniform isampler2D kept;
uniform sampler2D depths;
void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    result = texelFetch(kept, here, 0).r;
    // The pixel and its neighbours, which count less the farther away they are: as each of the four looks takes in the pixel itself.
    vec2 texel = 1. / textureSize(depths, 0), at = vec2(here) * texel;
    float share = 0, body = 0;
    for (int i = 0; i < 4; i++) {
        vec4 d = textureGather(depths, at + vec2(i & 1, i >> 1) * texel), isThere = vec4(lessThan(d, vec4(1))) / 16;
        share += dot(isThere, vec4(1)); body += dot(isThere, d);
    }
    if (share == 0) return;
    body /= share;
    vec3 still = parted(result);
    if (body < still.x) result = joined(body, still.z > .5 ? still.x : still.y, share);
    else if (body < still.y) result = joined(still.x, share > .5 ? body : still.y, share > .5 ? still.z : still.z + (1 - still.z) * share);
}
