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
    vec2 wave = sin(at.xz * vec2(5, 7) + at.zx * 3) * vec2(.002, .003) * clamp(2 / length(ray), 0, .7);      // far away they would be stripes
    vec2 place = there.xy / max(there.w, .01) * .5 + .5 + wave, blur = vec2(.0015, .0026);
    vec3 mirrored = (texture(scene, place + blur).rgb + texture(scene, place - blur).rgb
        + texture(scene, place + vec2(blur.x, -blur.y)).rgb + texture(scene, place + vec2(-blur.x, blur.y)).rgb) * .25;
    // What lies above the picture is not there to be mirrored: the sky stands in for it.
    vec3 up = vec3(way.x, -way.y, way.z);
    mirrored = mix(mirrored, texture(sky, up.xz / (1 + up.y) * .5 + .5 + wave * 4).rgb, smoothstep(.85, 1.05, place.y));
    // One looks through it from above, and through its thin edge. The stones around have drunk of it.
    float graze = 1 + way.y, share = smoothstep(.36, .64, deep) * (.34 + .5 * graze * graze), wet = smoothstep(0, .5, deep) * .28;
    result = vec4(mirrored * share, 1 - (1 - share) * (1 - wet));
}
