// Lays bodies over the scenery in the sun's map.
#include sunmap.glsl
out int result;
uniform isampler2D kept;
uniform sampler2D depths;
void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    result = texelFetch(kept, here, 0).r;
    // The four depths around the pixel's corner: they are drawn half a pixel aside, so that this is its middle.
    vec4 d = textureGather(depths, vec2(here) / textureSize(depths, 0)), isThere = vec4(lessThan(d, vec4(1))) / 4;
    float share = dot(isThere, vec4(1)), body = dot(isThere, d);
    if (share == 0) return;
    body /= share;
    vec3 still = parted(result);
    if (body < still.x) result = joined(body, still.z > .5 ? still.x : still.y, share);
    else if (body < still.y) result = joined(still.x, share > .5 ? body : still.y, share > .5 ? still.z : still.z + (1 - still.z) * share);
}
