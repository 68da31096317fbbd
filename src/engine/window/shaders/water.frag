// A puddle mirrors what the camera sees anyway, as though all of it stood as far behind the water: enough for lanterns, eaves and sky.
in vec3 ray;
in float deep;
out vec4 result;
uniform sampler2D scene;                // of the picture before this one, in the order in which lit.frag stores colours
uniform sampler2D sky;                  // see sky.frag
uniform mat4 clipBefore;                // how that was seen
uniform vec3 eye;
const float BEHIND = 16;
void main() {
    vec3 way = normalize(ray), at = eye + ray;
    vec4 there = vec4(at + vec3(way.x, -way.y, way.z) * BEHIND, 1) * clipBefore;
    // Rings of a breath of wind, as well as the long swell: without them it would be a picture that lies on the stones. Far away they would be stripes.
    float near = clamp(3 / length(ray), 0, .8);
    vec2 wave = (sin(at.xz * vec2(5, 7) + at.zx * 3) + .8 * sin(at.zx * vec2(23, 17) - at.xz * 9)) * vec2(.003, .0045) * near;
    vec2 place = there.xy / max(there.w, .01) * .5 + .5 + wave, blur = vec2(.0015, .0026);
    vec3 mirrored = (texture(scene, place + blur).rgb + texture(scene, place - blur).rgb) * .5;
    // What lies above the picture is not there to be mirrored: the sky stands in for it. Its sheen lies on all of the water, or a dark
    // house in it would leave a hole.
    vec3 up = vec3(way.x, -way.y, way.z), above = texture(sky, up.xz / (1 + up.y) * .5 + .5 + wave * 4).rgb;
    mirrored = mix(mirrored, above, max(smoothstep(.85, 1.05, place.y), .2));
    // One looks through it from above, and through its thin edge, which is a bright line. The stones around have drunk of it.
    float graze = 1 + way.y, sharp = max(fwidth(deep), .025), water = smoothstep(.5 - sharp, .5 + sharp, deep);
    float line = water * (1 - smoothstep(.51 + sharp, .55 + sharp * 2, deep));
    float share = water * (.3 + .6 * graze * graze), wet = smoothstep(0, .42, deep) * .42;
    result = vec4(mirrored * share + above * line * (.14 + .08 * sin(at.x * 3 + at.z * 2)), 1 - (1 - share) * (1 - wet));
}
