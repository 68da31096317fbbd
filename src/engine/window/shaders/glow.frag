// A small picture of what glows, and in its last channel the sunbeams: steps through the air asking the sun map what is lit.
// They are kept as strong as they would be over their whole reach: the last step knows how much of that lies before each pixel.
in vec2 at; out vec4 result;
uniform sampler2D scene, sceneDepth;
uniform isampler2D sunMap;
uniform mat4 unproject, sunProjection; uniform vec3 eye, toSun; uniform float shafts;
uniform vec2 texel;
void main() {
    vec4 s = vec4(0);
    for (int i = 0; i < 4; i++) {
        vec4 t = texture(scene, at + texel * (vec2(i & 1, i >> 1) * 2 - 1));
        s += vec4(t.rgb * t.rgb, 1) * max(t.a - ALL_AIR, 0);
    }
    vec3 glow = s.grb * (.25 / ALL_GLOW);
    float beams = 0;
    #ifdef SHAFTS
    // As far as one sees here or close by: the air beside a near figure is lit like that behind him.
    float deep = texture(sceneDepth, at).r;
    for (int i = 0; i < 4; i++) deep = max(deep, texture(sceneDepth, at + texel * (vec2(i & 1, i >> 1) * 2 - 1) * 12).r);
    vec4 p = vec4(vec3(at, deep) * 2 - 1, 1) * unproject;
    vec3 ray = p.xyz / p.w - eye;
    float far = length(ray);
    // The first metres stay clear: a beam that close is a veil over the nearest figure.
    float from = min(far, BEAMS_FROM), to = min(far, BEAMS_TO);
    ray /= far;
    vec3 a = (vec4(eye + ray * from, 1) * sunProjection).xyz, b = (vec4(eye + ray * to, 1) * sunProjection).xyz;
    // Nine neighbours start at nine different depths; the 3 x 3 blur that follows averages exactly those.
    vec2 cell = mod(floor(gl_FragCoord.xy), 3);
    float offset = (cell.x * 3 + cell.y + .5) / 9;
    float sum = 0;
    for (int i = 0; i < STEPS; i++) {
        vec3 q = mix(a, b, (i + offset) / STEPS);
        sum += step(q.z - .5, textureLod(sunMap, q.xy, 0).r / 4294967296.);
    }
    float into = dot(ray, toSun) * .5 + .5;
    beams = sum / STEPS * (BEAMS_TO - BEAMS_FROM) * shafts * (.3 + into * into);
    #endif
    result = sqrt(vec4(glow * .5, beams));
}
