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
    // The long swell alone: shorter waves would smear lanterns into streaks.
    float near = clamp(3 / length(ray), 0, .8);
    vec2 wave = sin(at.xz * vec2(5, 7) + at.zx * 3) * vec2(.002, .0028) * near;
    vec2 place = there.xy / max(there.w, .01) * .5 + .5 + wave, blur = vec2(.0008, .0014);
    // What lies above the picture is not there to be mirrored: a plain sky would be a patch of paint, so what stands below the upper edge comes once more.
    float beyond = max(place.y - .97, 0);
    place.y -= beyond * 1.4;
    vec3 mirrored = (texture(scene, place + blur).rgb + texture(scene, place - blur).rgb) * .5;
    // The sky's sheen lies on all of the water, or a dark house in it would leave a hole.
    vec3 up = vec3(way.x, -way.y, way.z), above = texture(sky, up.xz / (1 + up.y) * .5 + .5 + wave * 4).rgb;
    mirrored = mix(mirrored, above, .12 + .3 * min(beyond, 1));
    // One looks through it from above, and through its thin edge. The stones around have drunk of it, and are dark below it.
    // Its rim runs as the stones let it, and is thin: a sharp one would cut out what it mirrors as a disc.
    float rough = sin(at.x * 7 + 2 * sin(at.z * 5)) + .6 * sin(at.z * 17 + 2 * sin(at.x * 13)), shore = deep + rough * .035 * min(deep * 4, 1);
    float graze = 1 + way.y, water = smoothstep(.38, .52, shore);
    float share = water * (.56 + .36 * graze * graze), wet = smoothstep(0, .42, shore) * .46;
    result = vec4(mirrored * mix(.7, .92, graze) * share, 1 - (1 - share) * (1 - wet));
}
