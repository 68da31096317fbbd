namespace Game;

// The moment before a box gives up its things: it lands on the hall's plinth, rattles and bursts open, and they rise out of it.
public sealed class BoxOpening : Component
{
    const float SuspenseSeconds = 1.3f, BurstSeconds = 1.05f;      // the sound bursts at the same time

    [Stored] public SceneObject burst;
    [Stored] public Sprite[] prizes = [];
    [Stored] public SceneObject words;
    [Stored] public Label uiName, uiCount;
    [Stored] public Picture? hall;

    BoxStage? stage;

    // A single thing is named as soon as it is out.
    public void Play(string picture, GachaSlot[] things, Action opened)
    {
        Reset();
        for (int i = 0; i < prizes.Length; i++) prizes[i].SpriteName = i < things.Length ? things[i].uiImage.SpriteName : "";
        words.Active = things.Length == 1;
        (uiName.Text, uiCount.Text) = (things[0].uiName.Text, things[0].uiCount.Text);
        stage = Scene.First<BoxStage>(hidden: true);
        if (stage != null && hall != null) hall.Texture = stage.Set(picture[(picture.LastIndexOf('/') + 1)..]);
        Run(Open(opened));
    }

    public void Reset()
    {
        StopAll();
        burst.Active = false;
        if (hall != null) hall.Texture = null;
        if (stage != null) stage.Clear();
    }

    Steps Open(Action opened)
    {
        Util.PlaySound(Cue.BoxOpens, UISound.Trigger.Custom);
        yield return Wait.Seconds(SuspenseSeconds);
        burst.Active = true;
        if (stage != null) stage.Open();
        yield return Wait.Seconds(BurstSeconds);
        words.Active = false;
        opened();
    }

    protected override void Deactivated() => Reset();
}
