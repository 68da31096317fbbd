namespace Game;

// The moment before a box gives up its things: it lands, rattles and glows, and bursts open. The movements are its template's.
public sealed class BoxOpening : Component
{
    const float SuspenseSeconds = 1.3f, BurstSeconds = .75f;      // the sound keeps the same time

    [Stored] public SceneObject suspense, burst;
    [Stored] public Sprite closed, body, lid;

    // How it stands in the hall is called like its picture, with "Shut", "Body" and "Lid". A box without these just goes.
    public void Play(string picture, Action opened)
    {
        (closed.SpriteName, body.SpriteName, lid.SpriteName) = body.HasSprite(picture + "Body")
            ? (picture + "Shut", picture + "Body", picture + "Lid") : (picture, "", "");
        Reset();
        Run(Open(opened));
    }

    public void Reset()
    {
        StopAll();
        suspense.Active = burst.Active = false;
    }

    Steps Open(Action opened)
    {
        suspense.Active = true;
        Util.PlaySound(Cue.BoxOpens, UISound.Trigger.Custom);
        yield return Wait.Seconds(SuspenseSeconds);
        (suspense.Active, burst.Active) = (false, true);
        yield return Wait.Seconds(BurstSeconds);
        opened();
    }
}
