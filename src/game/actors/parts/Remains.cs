using System.Numerics;

namespace Game;

// What is left where a body has been taken away. It is heard once, lies there for a while, and shrinks to nothing.
public sealed class Remains : Component
{
    const float ShrinkTime = .6f;

    [Stored] public float seconds = 3;
    [Stored] public SceneObject? wreck;

    protected override void Started() => Run(Lie());

    Steps Lie()
    {
        yield return Wait.Frame;        // its sounds are made in the first
        var sounds = Object.Get<EventSound>();
        if (sounds != null && sounds.GetAudioSource(SoundTag.Explosion) is var sound && sound != null) sound.Play();
        yield return Wait.Seconds(seconds);
        for (float left = ShrinkTime; wreck != null && left > 0; left -= Clock.Delta)
        {
            wreck.LocalScale = Vector3.One * (left / ShrinkTime);
            yield return Wait.Frame;
        }
        Object.Destroy();
    }
}
