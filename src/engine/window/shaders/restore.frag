// Puts back the depth of the scenery where bodies had been drawn over it.
uniform sampler2D kept;
void main() { gl_FragDepth = texelFetch(kept, ivec2(gl_FragCoord.xy), 0).r; }
