// Paints the whole sky into a picture: the zenith in the middle, the horizon a circle that touches its sides.
in vec2 at; out vec4 result;
uniform vec3 toSun, skyTop, skyLow, fog, fogSun, sun;
uniform float exposure;
#include grain.glsl
void main() {
    vec2 p = at * 2 - 1;
    vec3 d = normalize(vec3(p.x * 2, 1 - dot(p, p), p.y * 2));
    float up = max(d.y, 0);
    float into = max(dot(d, toSun), 0);
    vec3 c = mix(skyLow, skyTop, sqrt(up));
    c = mix(c, mix(fog, fogSun, into * into * into), exp2(-up * 9));
    vec2 cloud = d.xz / (up + .25);
    float puff = grain(cloud * .11, 0, 0) * .6 + grain(cloud * vec2(.3, .43), 0, 0) * .4;
    c = mix(c, mix(skyLow * 1.2, fogSun * 1.4, into * into), smoothstep(.52, .8, puff) * smoothstep(0, .3, up) * .5);
    c += sun * (smoothstep(.9994, .9999, into) * 2 + pow(into, 400) * .4 + pow(into, 40) * .08 + pow(into, 8) * .04);
    c *= exposure;
    vec3 toned = c * (c * 2.0 + .35) / (c * (c * 1.9 + .9) + .45);
    result = vec4(sqrt(toned).grb, clamp(c.g * .5 - .5, 0, 1));
}
