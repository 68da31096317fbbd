/*
 * Shows the pictures of Texturelist in turn on the object's renderer, starting over after the
 * last.
 */
namespace Game;

// A flip book; it rests while the object is not drawn.
public class TextureAni : Component
{
    [Stored] public Texture[] Texturelist = [];
    [Stored] public float AniSpeed = 1;                     // seconds a picture

    int iIndex;
    float _followTime;

    protected override void Tick()
    {
        // The check for an empty list also keeps the remainder below from dividing by zero.
        if (Object.Get<Renderer>() is var renderer && renderer == null || !renderer.Visible || Texturelist.Length == 0) return;
        // The tick that fills the time only adds to it; the picture changes in the next one.
        if (_followTime < AniSpeed)
        {
            _followTime += Clock.Delta;
            return;
        }
        (iIndex, _followTime) = ((iIndex + 1) % Texturelist.Length, 0);
        if (renderer.Material is var material && material != null) material.Texture = Texturelist[iIndex];
    }
}

public sealed class TextureAni2 : TextureAni;
