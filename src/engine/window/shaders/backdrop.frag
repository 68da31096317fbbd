// Shows the painted sky behind everything. Below the horizon its colour there goes on.
in vec3 ray; out vec4 result;
uniform sampler2D sky;
uniform float lightning;
void main() {
    vec3 d = vec3(ray.x, max(ray.y, 0), ray.z);
    vec2 place = d.xz / (length(d) + d.y) * .499 + .5;
    #ifdef FINE
    result = textureLod(sky, place, 0);
    #else
    result = texelFetch(sky, ivec2(place * textureSize(sky, 0)), 0);
    #endif
    // Lightning, strongest low down: what stands there is a dark shape before it. Green first, as in lit.frag.
    if (lightning > 0) {
        float low = 1 - d.y / length(d);
        result.rgb += lightning * (result.rgb * 1.2 + vec3(.2, .16, .3) * low * low);
    }
}
