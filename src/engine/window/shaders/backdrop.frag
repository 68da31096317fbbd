// Shows the painted sky behind everything. Below the horizon its colour there goes on.
in vec3 ray; out vec4 result;
uniform sampler2D sky;
void main() {
    vec3 d = vec3(ray.x, max(ray.y, 0), ray.z);
    vec2 place = d.xz / (length(d) + d.y) * .499 + .5;
    #ifdef FINE
    result = textureLod(sky, place, 0);
    #else
    result = texelFetch(sky, ivec2(place * textureSize(sky, 0)), 0);
    #endif
}
