in vec2 at; out vec4 result;
uniform mat4 unproject; uniform vec3 eye, toSun, skyTop, skyLow, fog, fogSun, sun;
uniform sampler2D grainMap; uniform float exposure;
void main() {
    vec4 p = vec4(at * 2 - 1, 1, 1) * unproject;
    vec3 d = normalize(p.xyz / p.w - eye);
    float up = max(d.y, 0);
    float into = max(dot(d, toSun), 0);
    vec3 c = mix(skyLow, skyTop, sqrt(up));
    c = mix(c, mix(fog, fogSun, into * into * into), exp2(-up * 9));
    vec2 cloud = d.xz / (up + .25);
    float puff = textureLod(grainMap, cloud * .11, 0).r * .6 + textureLod(grainMap, cloud * vec2(.3, .43), 0).r * .4;
    c = mix(c, mix(skyLow * 1.2, fogSun * 1.4, into * into), smoothstep(.52, .8, puff) * smoothstep(0, .3, up) * .5);
    // The sun's disc, and three halos by ever higher powers. Squaring is far cheaper than pow in software.
    float wide = into * into; wide *= wide; wide *= wide;
    float middle = wide * wide; middle *= middle * wide;
    float close = middle * middle; close *= close * middle; close *= close;
    c += sun * (smoothstep(.9994, .9999, into) * 2 + close * .4 + middle * .08 + wide * .04);
    c *= exposure;
    vec3 toned = c * (c * 2.0 + .35) / (c * (c * 1.9 + .9) + .45);
    result = vec4(sqrt(toned).grb, clamp(c.g * .5 - .5, 0, 1));
}
