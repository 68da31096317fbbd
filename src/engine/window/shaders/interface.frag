in vec2 texel;
in vec4 ink, inside;
uniform sampler2D picture;
out vec4 pixel;
#ifdef MASKED
uniform sampler2D mask;
uniform vec2 maskRows;   // where its first row lies, and which way the others follow
#endif
void main() {
    pixel = texture(picture, texel) * ink * clamp(min(min(inside.x, inside.y), min(inside.z, inside.w)), 0.0, 1.0);
#ifdef MASKED
    pixel *= texture(mask, vec2(texel.x, maskRows.x + texel.y * maskRows.y)).a;
#endif
}
