using System.Numerics;

namespace Game;

// A box on the lobby's plinth, seen by an eye of its own: it falls down, rattles, and its lid flies open.
public sealed class BoxStage : Component
{
    const float Fall = .24f, FallHeight = 2, RattleFrom = .45f, OpenAngle = 112, OpenSeconds = .28f;
    const float Closeness = .16f;       // by so much of what it sees the eye creeps up to a box that rattles

    [Stored] public Camera eye;
    [Stored] public SceneObject box, hinge, rays, dust;
    [Stored] public Model body, lid;
    [Stored] public Lamp shine;
    [Stored] public Model[] prizes = [];

    // Where they hang in the air: the first before the eye, others beside and before it.
    static readonly (Vector3 At, float Size, Vector3 Turn)[] places =
    [
        (new(0, .77f, -.08f), .8f, new(-8, 0, 0)),
        (new(-.41f, .72f, .08f), .6f, new(-6, 40, 16)),
        (new(.42f, .71f, .06f), .6f, new(-4, -55, -14)),
        (new(.17f, .57f, -.34f), .46f, new(-10, 130, -8)),
    ];

    Texture? picture;
    float age, opened, view;
    Vector3 stand;

    protected override void Created() => (view, stand) = (eye.FieldOfView, eye.Object.LocalPosition);

    // The kind is called like its picture. What it returns shows the hall until the stage is cleared.
    public Texture Set(string kind, Color light)
    {
        Clear();
        string shape = "Surprise/" + kind;
        if (!Shapes.Exists(shape)) shape = "Surprise/Supply";
        (body.Shape, lid.Shape) = (shape, shape + "Lid");
        rays.Get<Model>()!.Material!.Color = light;
        eye.Target = picture = new(Window.PictureWidth, Window.PictureHeight);
        (age, opened) = (0, -1);
        Object.Active = true;
        Pose();
        ShowSoldier(false);
        return picture;
    }

    public void Open() => opened = age;

    // What comes out of it, by the sprites that picture it. False if one of them has no model.
    public bool Hold(List<string> pictures)
    {
        bool known = pictures.TrueForAll(static picture => Shapes.Exists("Prize/" + picture));      // if there are more, the first stand for all
        for (int i = 0; i < prizes.Length; i++) prizes[i].Shape = known && i < pictures.Count ? "Prize/" + pictures[i] : "";
        return known;
    }

    public void Clear()
    {
        if (!Object.Active) return;
        Object.Active = false;
        eye.Target = null;
        if (picture != null) picture.Destroy();
        picture = null;
        ShowSoldier(true);
    }

    // While the window hides it, the lobby's own picture stands still.
    static void ShowSoldier(bool shown)
    {
        if (LobbyUI.instance is var lobby && lobby != null) lobby.SetVisibleLobbyCharacter(shown);
        if (Camera.Main is var main && main != null) main.Still = !shown;
    }

    protected override void Tick()
    {
        age += Clock.Delta;
        Pose();
    }

    void Pose()
    {
        float falling = MathF.Max(0, 1 - age / Fall * (age / Fall)), since = age - opened;
        bool isOpen = opened >= 0;
        float rattle = isOpen || age < RattleFrom ? 0 : MathF.Min(1, (age - RattleFrom) * 1.4f);
        box.LocalPosition = new Vector3(0, falling * FallHeight + rattle * .02f * MathF.Abs(MathF.Sin(age * 31)), 0);
        box.LocalEuler = new Vector3(0, rattle * 2 * MathF.Sin(age * 23), rattle * 3.5f * MathF.Sin(age * 47));
        float ajar = isOpen ? OpenAngle * Swing(since / OpenSeconds) : rattle * 7 * MathF.Abs(MathF.Sin(age * 31));
        hinge.LocalEuler = new(-ajar, 0, 0);
        // Light breaks out of the gap before the lid flies open.
        rays.Active = isOpen || rattle > 0;
        rays.LocalScale = new(isOpen ? 1 : .4f + .3f * rattle);
        for (int i = 0; i < prizes.Length; i++) Rise(prizes[i].Object, places[i], since - i * .06f);
        dust.Active = age > Fall;
        Look(isOpen ? MathF.Exp(-since * 7) : MathF.Min(1, MathF.Max(0, age - RattleFrom) * 1.2f));
        shine.Intensity = isOpen ? 1.7f + 1.6f * MathF.Exp(-since * 5) : rattle * 1.2f;
    }

    // Out of the box, and then slowly up and down and to and fro.
    void Rise(SceneObject prize, (Vector3 At, float Size, Vector3 Turn) place, float since)
    {
        const float Seconds = .6f;
        prize.Active = opened >= 0 && since > 0;
        float left = 1 - MathF.Min(1, since / Seconds), way = 1 - left * left * left;
        prize.LocalPosition = Vector3.Lerp(new(0, .35f, 0), place.At, way) + new Vector3(0, .012f * MathF.Sin(since * 1.7f + place.At.X * 9), 0);
        prize.LocalScale = new(place.Size * (.2f + .8f * way));
        prize.LocalEuler = place.Turn + new Vector3(0, 180 + 240 * left * left + 14 * MathF.Sin(since * .9f + place.At.X * 7), 0);
    }

    // The eye shakes when the box lands, and starts back when it bursts.
    void Look(float near)
    {
        float landed = age - Fall, shake = landed > 0 ? .025f * MathF.Exp(-landed * 11) * MathF.Sin(landed * 55) : 0;
        eye.Object.LocalPosition = stand + new Vector3(0, shake, 0);
        eye.FieldOfView = view * (1 - Closeness * near);
    }

    // Beyond its end, and back.
    static float Swing(float share) => share < 1 ? share * share : 1 + .12f * MathF.Sin((share - 1) * 6) * MathF.Exp(1 - share);
}
