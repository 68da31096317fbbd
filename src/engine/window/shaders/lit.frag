in vec4 rayU, normalV, color, ambient, haze;
out vec4 result;
uniform vec3 toSun, sun;
uniform vec4 rim, tint;                 // the rim's colour and how closely it keeps to the outline; what the paint is multiplied with
uniform mat4 sunProjection;             // from the eye, not from the origin
uniform sampler2D grainMap, sunMap, groundMap;
uniform vec4 groundArea;                // scale and offset from there to the picture of the ground
uniform float exposure, sunPixels;

// 1 in the sun, 0 in shade, blended over one shadow pixel. A gather fetches the four pixels around at once.
float lit(vec3 at) {
    vec2 f = fract(at.xy * sunPixels - .5);
    vec4 s = step(at.zzzz, textureGather(sunMap, at.xy));
    vec2 m = mix(s.wx, s.zy, f.x);
    return mix(m.x, m.y, f.y);
}

// The same with a soft edge.
float softlyLit(vec3 at) {
    vec2 d = vec2(.7, .3) / sunPixels;
    return (lit(at + vec3(d, 0)) + lit(at - vec3(d, 0)) + lit(at + vec3(-d.y, d.x, 0)) + lit(at + vec3(d.y, -d.x, 0))) * .25;
}

// Lamps near the camera: place from the eye and 1 / reach, then color.
uniform vec4 lamps[8];
uniform float lampCount;

vec3 lampLight(vec3 at, vec3 n) {
    vec3 sum = vec3(0);
    for (int i = 0; i < int(lampCount); i++) {
        vec3 way = lamps[i * 2].xyz - at;
        float far2 = dot(way, way), near = max(1 - far2 * lamps[i * 2].w * lamps[i * 2].w, 0);
        sum += lamps[i * 2 + 1].rgb * near * near * near * (dot(n, way) * inversesqrt(far2 + .0001) * .5 + .5);
    }
    return sum;
}

#ifdef VEILED
uniform vec4 veil;                      // opacity, how much is not there yet, strength of the overlay, of the flames
uniform float flow;                     // how far the overlay has moved
uniform sampler2D overlay;
uniform vec3 overTint;
#endif

void main() {
    #ifdef OUTLINE
    result = tint.grba;
    return;
    #endif
    // Between the corners of a bevel the blended normal gets shorter: that tells edges from faces for free.
    float length2 = dot(normalV.xyz, normalV.xyz);
    vec3 n = normalV.xyz * inversesqrt(length2);
    float edge = clamp((1 - length2) * 1.2, 0, .6);
    vec3 albedo = color.rgb, around = ambient.rgb;
    #ifdef SKINNED
    albedo *= tint.rgb;
    edge *= .5;                         // a body's bevels are hardly a pixel wide
    #endif
    #ifdef GROUND
    vec4 here = texture(groundMap, rayU.xz * groundArea.xy + groundArea.zw);
    around = here.rgb * here.rgb * BAKE_RANGE;
    albedo *= .25 + here.a * 1.5;
    #elif defined(GRAIN)
    vec4 g = texture(grainMap, vec2(rayU.w, normalV.w) * .5) - .5;
    g.x = (ambient.a < 1 ? g.x : ambient.a < 2 ? g.y : ambient.a < 3 ? g.z : g.w) * fract(ambient.a);
    albedo *= 1 + g.x * 1.5;
    edge *= 1 + g.x * 2;
    #endif
    albedo += (albedo * .6 + .03) * edge;
    #ifdef VEILED
    float noise = texture(grainMap, vec2(rayU.w, normalV.w) * .35).r;
    if (noise < veil.y * 1.1) discard;
    vec3 over = texture(overlay, vec2(rayU.w, normalV.w + flow) * 1.3).rgb * overTint;
    albedo = mix(albedo, over * over, veil.z);
    #endif

    // The sun, unless the bake has found that it never gets here.
    float facing = dot(n, toSun), direct = 0;
    #ifndef SHADE
    direct = max(facing, 0);
    #ifdef SUNMAP
    #ifdef SKINNED
    const float clearance = .055;       // a body's shadow is cast by a coarser copy, which stands out of it here and there
    #else
    const float clearance = .03;
    #endif
    vec3 inMap = (vec4(rayU.xyz + n * clearance, 1) * sunProjection).xyz;
    #ifdef FINE
    direct *= softlyLit(inMap);
    #else
    direct *= lit(inMap);
    #endif
    #endif
    #endif
    around += lampLight(rayU.xyz, n);
    vec3 light = albedo * (around + sun * direct);

    #ifdef GLOSS
    // The mirrored view: does it meet the sun, does it rise to the bright half of the room?
    vec3 view = normalize(rayU.xyz);
    float nv = min(dot(n, view), 0), graze = 1 + nv;
    float shine = max(dot(view, toSun) - 2 * nv * facing, 0), mirror = view.y - 2 * nv * n.y;
    #ifdef SKINNED
    // The rim levels off before the outline: a peak in the last pixel would sparkle.
    graze = min(graze, .62);
    light += rim.rgb * (around + .04) * (pow(graze, rim.a) * (n.y * .4 + .6) * .4);
    #endif
    graze *= graze;
    shine *= shine; shine *= shine; shine *= shine;
    float gloss = color.a > 1.001 ? 0 : color.a;        // what glows mirrors nothing
    light += gloss * (sun * (direct * shine * shine * .25) + around * (clamp(mirror + .4, 0, 1) * (.2 + graze * 1.1)));
    #endif
    float glow = max(color.a - 1, 0) * 4;
    #ifdef SKINNED
    glow *= tint.g * tint.g * tint.g;   // the lamps of a body that is burnt out are dead
    #endif
    light += color.rgb * glow * 4;

    #ifdef VEILED
    light += over * over * vec3(3, 1, .25) * veil.w + vec3(.2, .9, 2) * smoothstep(veil.y * 1.1 + .06, veil.y * 1.1, noise) * step(.001, veil.y);
    #endif

    #ifdef FOG
    light = light * haze.a + haze.rgb;
    #endif

    // Tone curve: steep in the middle, soft shoulder; the square root takes it back to screen values.
    light *= exposure;
    vec3 toned = light * (light * 2.0 + .35) / (light * (light * 1.9 + .9) + .45);
    // Green is stored first: the edge smoothing reads brightness with a gather, which only sees the first channel.
    result = vec4(sqrt(toned).grb, clamp(light.g * .5 - .5, 0, 1) + glow * .5);
    #ifdef VEILED
    result *= veil.x;
    result.a = veil.x;
    #endif
}
