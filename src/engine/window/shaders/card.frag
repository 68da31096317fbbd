in vec4 color; in vec4 uv; in vec3 room; flat in vec2 edge; flat in vec3 sun; out vec4 result;
uniform sampler2D picture;      // colours come multiplied by their opacity, but for clouds: see WorldTextures
#if defined SOFT || defined MEETS
uniform sampler2D sceneDepth;
uniform vec2 depths;
#endif

// A cloud goes from a cool shade to a warm light: its picture tells where its lobes face, its corners which side of the whole cloud they are on
// (-1 to 1). Green first.
const vec3 shade = vec3(.45, .41, .55), middle = vec3(.8, .75, .92), sunny = vec3(1.32, 1.38, 1.24);
const float side = .34;         // how much that counts beside the lobes
vec3 lit(vec3 facing, float open) {
    float light = dot(facing, sun) * .5 + .5 + room.z * side - (1 - open) * .2;
    return mix(mix(shade, middle, smoothstep(.15, .6, light)), sunny, smoothstep(.62, 1., light));
}

// A blaze: its picture also tells where the hearts of its lobes are, its colour where it is as seen from the heart of the whole fire, its edge
// how hot that is now. From white over yellow, orange and a dark red to smoke; each lobe glows towards the heart and has its crust outside.
// Its smoke is still lit by the embers below when it has burnt out, and `now` goes on to -1. Last comes how much of it is fire.
vec4 burning(vec3 facing, float lobe, float now) {
    float relief = facing.y * .4 + facing.z * .3 + .5;
    vec2 off = (color.gb * 2 - 1) * FARTHEST_FIRE;
    float away = length(off), crust = (relief - .5) * clamp(off.y * 2.2 + .35, -.3, 1);
    float h = now * 2.12 - .5 - away * 1.2 + ((lobe - .5) * .5 - crust * .62) * (2.2 - 1.2 * now);
    vec4 s = smoothstep(vec4(.02, .26, .62, .92), vec4(.24, .56, .9, 1.2), vec4(h)) * smoothstep(.05, .55, now);
    vec3 glow = clamp(vec3(now * .7 + .7, 1 - away * 1.1, 1.15 - relief * 1.7), 0, 1);
    vec3 c = mix(lit(facing, 1) * color.r + vec3(.28, .8, .04) * (glow.x * glow.y * glow.z), vec3(.1, .36, .05), s.x);
    c = mix(c, vec3(.43, 1, .06) * (.74 + .36 * relief), s.y);
    c = mix(c, vec3(.74, 1, .17), s.z);
    return vec4(mix(c, vec3(.98, 1, .88), s.w), s.x);
}

// How much a cloud hides where it is so thick: one sees through its rim, which is the broader the less steep it is.
float veiled(float thick, float steep) { return smoothstep(.04, .04 + 2.5 / steep, thick); }

void main() {
    vec4 t = texture(picture, uv.xy);
    float whole = 1 / max(t.a, .004), steep = abs(edge.x);
    // By these signs Cards.Add tells what kind it is. A blaze is a cloud, too.
    bool isBlaze = edge.x < 0, isFlame = edge.y < 0, isCloud = steep > 1 && !isFlame;
    float fire = 0;
    vec3 facing = vec3(t.rg * 2 - 1, 0);
    facing.z = sqrt(max(0, 1 - dot(facing.xy, facing.xy)));
    if (isBlaze) {
        vec4 c = burning(facing, t.b, steep - CLOUD_EDGE);
        result = vec4(c.rgb * color.a, color.a) * t.a;
        fire = c.a;
    }
    else if (isCloud) result = vec4(lit(facing, t.b) * color.rgb, color.a) * t.a;
    else result = vec4(t.grb * color.rgb, t.a * color.a);
    // Towards the floor or a wall, which would cut it in a line, a cloud wears away to its hearts, and all else thins out.
    // A flame stands on the floor and is not to end in tips there: it melts into its glow.
    // Smoke lies on the floor, so that it only thins out there: worn to its hearts it would hover on their tips.
    vec2 clear = clamp(room.xy, 0, 1);
    float free = min(clear.x, clear.y), heart = steep < CLOUD_EDGE - 1.5 ? clear.y : free;
    float worn = isFlame ? -edge.y : isCloud ? max(edge.y, steep * (1 - heart)) : 0;
    float firm = clamp(t.a * steep - worn, 0, 1);
    // The rim of fire is drawn; what it leaves is as soft as smoke.
    result *= (isCloud ? mix(veiled(t.a - worn / steep, isBlaze ? min(steep, 9.) : steep), firm, fire) : firm) * whole;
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
