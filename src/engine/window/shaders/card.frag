in vec4 color; in vec4 uv; in float rise; flat in vec2 edge; out vec4 result;
uniform sampler2D picture;      // colours come multiplied by their opacity
#ifdef SOFT
uniform sampler2D sceneDepth;
uniform vec2 depths;
#endif
void main() {
    vec4 t = texture(picture, uv.xy);
    result = vec4(t.grb * color.rgb, t.a * color.a);
    result *= clamp(t.a * edge.x - edge.y, 0, 1) / max(t.a, .004);
    result *= clamp(rise, 0, 1);        // thins out towards the floor, which would cut it in a line
    #ifdef SOFT
    // In place of the depth test: it thins out as it enters what is solid, so that no floor or wall cuts it in a line.
    float solid = depths.y / (texelFetch(sceneDepth, ivec2(gl_FragCoord.xy), 0).r * 2 - 1 - depths.x);
    result *= smoothstep(-.6, .5, (solid - uv.w) * uv.z);
    #endif
}
