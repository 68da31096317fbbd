// A puddle is wet ground with a sheen on it: of the sky, and of what the camera sees anyway, as though all of that stood as far behind the water.
in vec3 ray;
in float deep;
out vec4 result;
uniform sampler2D scene;                // small and blurred, in the order in which lit.frag stores colours
uniform sampler2D sky;                  // see sky.frag
uniform mat4 clipBefore;                // how the scene was seen
uniform vec3 eye;
const float BEHIND = 16, TOP = .95;
void main() {
    vec3 way = normalize(ray), up = vec3(way.x, -way.y, way.z), at = eye + ray;
    vec4 there = vec4(at + up * BEHIND, 1) * clipBefore;
    vec2 wave = sin(at.xz * vec2(5, 7) + at.zx * 3) * vec2(.003, .004), place = there.xy / max(there.w, .01) * .5 + .5 + wave;
    // It is no mirror: what stands upright runs together, and lamps leave long streaks.
    vec3 light = vec3(0);
    for (int i = 0; i < 4; i++) {
        float high = place.y + (i - 1.5) * .03;
        vec3 c = texture(scene, vec2(place.x, min(high, TOP * 2 - high))).rgb;
        light += c * c * .25;
    }
    // The sky lies on all of the water, or a dark house would leave a hole.
    vec3 above = texture(sky, up.xz / (1 + up.y) * .5 + .5 + wave * 4).rgb, sheen = sqrt(mix(light, above * above, .35));
    // From above one looks through it, and sees the stones, dark and wet. Its rim runs as they let it.
    float rough = sin(at.x * 7 + 2 * sin(at.z * 5)) + .6 * sin(at.z * 17 + 2 * sin(at.x * 13)), shore = deep + rough * .035 * min(deep * 4, 1);
    float graze = 1 + way.y, water = smoothstep(.38, .5, shore);
    // Still water is drawn in strokes: some are brighter, and so is the line at which it ends.
    float stroke = sin(at.x * 3.1 + 2 * sin(at.z * 2.3)) * sin(at.z * 4.3 + 1.7 * sin(at.x * 1.9)), line = water * (1 - smoothstep(.5, .56, shore));
    float share = water * (.14 + .6 * graze * graze) * (1 + .3 * smoothstep(.2, .34, stroke) * smoothstep(.6, .7, shore) + .3 * line);
    float wet = smoothstep(0, .45, shore) * .4;
    result = vec4(sheen * (1 + .25 * line) * share, 1 - (1 - share) * (1 - wet));
}
