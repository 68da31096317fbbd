#include screen.glsl
uniform float bloomStrength, colorStrength;
uniform vec2 sceneTexel;
uniform vec3 darkTint, brightTint, sunbeam;
uniform vec4 addedGlow;
uniform float vignette;
flat out float bloom, saturation;
flat out vec3 shade, brighter, beam;
flat out vec2 texel;
flat out vec4 shine;
flat out float corners;
void main() {
    cover();
    bloom = bloomStrength; saturation = colorStrength; shade = darkTint; brighter = brightTint - darkTint; beam = sunbeam * bloomStrength; texel = sceneTexel;
    shine = addedGlow; corners = vignette;
}
