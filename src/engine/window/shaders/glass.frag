// Over what shimmer.frag shows of whoever hides himself, close by: his nearest faces, in light alone, as on a figure of glass. They have no colours,
// so that nothing of what he wears can be made out. See lit.vert.
in vec3 ray, normal;
in vec4 haze;
flat in float opacity;
out vec4 result;
void main() {
    vec3 n = normalize(normal), look = normalize(ray), mirrored = reflect(look, n);
    float slant = clamp(1 + dot(n, look), 0, 1), edge = slant * slant * slant;
    float gleam = smoothstep(.8, .95, dot(mirrored, normalize(vec3(.3, 1, .2) - look * .8)));
    float shade = .3 * clamp(.2 - n.y, 0, 1) * (1 - edge);
    vec3 bubble = .78 + .22 * cos(n.y * 4 + n.x * 3 + vec3(2.1, 0, 4.2));       // green first, as in lit.frag
    result = vec4(bubble * (edge * .4 + gleam * .28) * haze.a, shade) * opacity;
}
