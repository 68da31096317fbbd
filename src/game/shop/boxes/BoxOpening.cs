namespace Game;

// The moment before a box gives up its things: it lands on the hall's plinth, rattles and bursts open, and they rise out of it.
public sealed class BoxOpening : Component
{
    const float SuspenseSeconds = 1.3f;      // the sound bursts at the same time
    const float BurstSeconds = 1.05f, ShelfSeconds = .1f;

    static readonly string[] grades = ["Color_Gray", "Color_Green", "Color_Sky", "Color_Purple", "Color_Yellow"];

    [Stored] public SceneObject hush, burst;
    [Stored] public Sprite[] prizes = [];
    [Stored] public SceneObject words;
    [Stored] public Label uiName, uiCount;
    [Stored] public Sprite uiPlate;
    [Stored] public Picture? hall;
    [Stored] Sprite[] lights = [];          // they take on the colour of the best thing

    BoxStage? stage;

    // A single thing is named as soon as it is out.
    public void Play(string picture, GachaSlot[] things, Action opened)
    {
        Reset();
        for (int i = 0; i < prizes.Length; i++) prizes[i].SpriteName = i < things.Length ? things[i].uiImage.SpriteName : "";
        words.Active = things.Length == 1;
        (uiName.Text, uiCount.Text, uiPlate.SpriteName) = (things[0].uiName.Text, things[0].uiCount.Text, things[0].uiGrade.SpriteName);
        var light = LightOf(things);
        foreach (var beam in lights) beam.Color = light.Fade(beam.Color.A);
        stage = Scene.First<BoxStage>(hidden: true);
        if (stage != null && hall != null)
        {
            hall.Texture = stage.Set(picture[(picture.LastIndexOf('/') + 1)..], light);
            if (IsSolid(things)) foreach (var prize in prizes) prize.SpriteName = "";
        }
        hush.Active = true;
        Run(Open(opened));
    }

    // Things that the hall can show need no pictures before it.
    bool IsSolid(GachaSlot[] things)
    {
        List<Sprite> pictures = things.Length == 1 ? [things[0].uiImage, .. things[0].others] : [.. Array.ConvertAll(things, static thing => thing.uiImage)];
        if (!stage!.Hold(pictures.ConvertAll(static picture => picture.SpriteName).FindAll(static name => name != ""))) return false;
        if (things.Length == 1) foreach (var picture in pictures) picture.SpriteName = "";
        return true;
    }

    static Color LightOf(GachaSlot[] things)
    {
        int best = 0;
        foreach (var thing in things) best = Math.Max(best, Array.IndexOf(grades, thing.uiGrade.SpriteName));
        return best > 0 ? UIUtil.GradeColor(grades[best]) : Color.Hex(0xFFDCA0);      // also what is plain comes out of a warm light
    }

    public void Reset()
    {
        StopAll();
        hush.Active = burst.Active = false;
        if (hall != null) hall.Texture = null;
        if (stage != null) stage.Clear();
    }

    Steps Open(Action opened)
    {
        Util.PlaySound(Cue.BoxOpens, UISound.Trigger.Custom);
        yield return Wait.Seconds(SuspenseSeconds);
        (hush.Active, burst.Active) = (false, true);
        if (stage != null) stage.Open();
        yield return Wait.Seconds(BurstSeconds);
        opened();
        yield return Wait.Seconds(ShelfSeconds);
        if (!words.Active && stage != null) stage.Hold([]);         // several lie on the shelf now, one stays where it is
        words.Active = false;
        foreach (var prize in prizes) prize.SpriteName = "";
    }

    protected override void Deactivated() => Reset();
}
