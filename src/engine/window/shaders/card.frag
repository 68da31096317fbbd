in vec4 color; in vec4 uv; in vec3 room; flat in vec2 edge; out vec4 result;
uniform sampler2D picture;      // colours come multiplied by their opacity
#if defined SOFT || defined MEETS
uniform sampler2D sceneDepth;
uniform vec2 depths;
#endif

// A cloud is drawn in three tones, whose borders follow its lobes: its picture tells how each of them is turned to the light (1 faces it),
// its corners which side of the whole cloud they are on (-1 to 1). Green first.
const vec3 shade = vec3(.72, .69, .84), middle = vec3(.97, .95, 1.04), sunny = vec3(1.22);
const vec2 toneBegins = vec2(.49, .85), toneIsFull = vec2(.58, .95);     // the middle and the sunny one
const float side = .6;          // how much that counts beside the lobes
vec3 lit(float relief) {
    vec2 tone = smoothstep(toneBegins, toneIsFull, vec2(relief + room.z * side));
    return mix(mix(shade, middle, tone.x), sunny, tone.y) * (.74 + .4 * relief);
}

// A blaze: its picture also tells where the hearts of its lobes are, its colour where it is as seen from the heart of the whole fire, its edge
// how hot that is now. From white over yellow, orange and a dark red to smoke; each lobe glows towards the heart and has its crust outside.
vec4 heat(float relief, float lobe, float now) {
    vec2 off = (color.gb * 2 - 1) * FARTHEST_FIRE;
    float crust = (relief - .5) * clamp(off.y * 2.2 + .35, -.3, 1);
    float h = now * 2.12 - .5 - length(off) * 1.2 + ((lobe - .5) * .5 - crust * .62) * (2.2 - 1.2 * now);
    return smoothstep(vec4(.02, .26, .62, .92), vec4(.24, .56, .9, 1.2), vec4(h)) * smoothstep(.05, .55, now);
}
vec3 burning(float relief, vec4 s) {
    vec3 c = mix(lit(relief) * color.r * (.76 + .3 * relief), vec3(.07, .5, .03), s.x);
    c = mix(c, vec3(.34, 1, .05) * (.74 + .36 * relief), s.y);
    c = mix(c, vec3(.74, 1, .17), s.z);
    return mix(c, vec3(.98, 1, .88), s.w);
}

// How much a cloud hides where it is so thick: its rim is a thin tone that one sees through.
float drawn(float thick) {
    vec2 tone = smoothstep(vec2(.09, .14), vec2(.15, .27), vec2(thick));
    return tone.x * .45 + tone.y * .55;
}

void main() {
    vec4 t = texture(picture, uv.xy);
    float whole = 1 / max(t.a, .004), steep = abs(edge.x);
    // By these signs Cards.Add tells what kind it is. A blaze is a cloud, too.
    bool isBlaze = edge.x < 0, isFlame = edge.y < 0, isCloud = steep > 1 && !isFlame;
    vec4 hot = isBlaze ? heat(t.r * whole, t.g * whole, steep - CLOUD_EDGE) : vec4(0);
    if (isBlaze) result = vec4(burning(t.r * whole, hot) * color.a, color.a) * t.a;
    else if (isCloud) result = vec4(lit(t.r * whole) * color.rgb, color.a) * t.a;
    else result = vec4(t.grb * color.rgb, t.a * color.a);
    // Towards the floor or a wall, which would cut it in a line, a cloud wears away to its hearts, and all else thins out.
    // A flame stands on the floor and is not to end in tips there: it melts into its glow.
    float free = clamp(min(room.x, room.y), 0, 1), worn = isFlame ? -edge.y : isCloud ? max(edge.y, steep * (1 - free)) : 0;
    float firm = clamp(t.a * steep - worn, 0, 1);
    result *= (isCloud ? mix(drawn(t.a - worn / steep), firm, hot.x) : firm) * whole;
    result *= isCloud ? min(1, free * 3) : free;
    #if defined SOFT || defined MEETS
    float solid = depths.y / (texelFetch(sceneDepth, ivec2(gl_FragCoord.xy), 0).r * 2 - 1 - depths.x);
    #endif
    #ifdef MEETS
    // A shell ends at what is solid, in a bright line: a few pixels wide, however flat the two meet, and none where one merely hides the other.
    float deep = solid - uv.w, width = min(.05 + .004 * uv.w, fwidth(deep) * 2.4 + 1e-4);
    vec4 line = vec4(mix(color.rgb / max(color.a, .01), vec3(1), .65), 1);
    result = mix(result * step(0, deep), line, 1 - smoothstep(.6, 1, abs(deep) / width));
    #endif
    #ifdef SOFT
    // In place of the depth test: it thins out as it enters what is solid, so that no floor or wall cuts it in a line.
    result *= smoothstep(-.6, .5, (solid - uv.w) * uv.z);
    #endif
}
