// A puddle mirrors what the camera sees anyway, as though all of it stood as far behind the water: enough for lanterns, eaves and sky.
in vec3 ray;
in float deep;
out vec4 result;
uniform sampler2D scene;                // small, and in the order in which lit.frag stores colours
uniform mat4 viewProjection;
uniform vec3 eye;
const float BEHIND = 16;
void main() {
    vec3 way = normalize(ray), at = eye + ray;
    vec4 there = vec4(at + vec3(way.x, -way.y, way.z) * BEHIND, 1) * viewProjection;
    vec2 wave = sin(at.xz * vec2(5, 7) + at.zx * 3) * vec2(.002, .003);
    vec3 mirrored = texture(scene, there.xy / there.w * .5 + .5 + wave).rgb;
    // One looks through it from above, and through its thin edge.
    float graze = 1 + way.y, share = smoothstep(.5, .515, deep) * mix(.7, 1, smoothstep(.5, .65, deep)) * (.5 + .5 * graze * graze);
    float wet = smoothstep(0, .5, deep) * .26;
    result = vec4(mirrored * share, 1 - (1 - share) * (1 - wet));
}
