using System.Numerics;

namespace Game;

// A place for a bomb. It stays hidden until a round of a demolition match begins.
public sealed class DemolitionBomb : InteractionBase
{
    [Stored] public SceneObject on, off, explosion;         // how it looks: armed, unarmed, going off
    [Stored] public SceneObject explosionCameraPos;
    [Stored] public SceneObject? goods;                     // what the blast does away with
    [Stored] public SceneObject? work;                      // what those around hear of somebody who is at it

    bool isCameraPlaced;

    public float WorkSeconds { get; private set; }

    // How much of the work on it is done, 0 to 1.
    public float WorkDone => WorkSeconds / GLOBAL.INGAME.DEMMODE_BOMB_INTERACTION_TIME;
    public bool IsWorkedOn => WorkSeconds > 0;

    public CharacterHuman? Worker { get; private set; }         // who is at it now
    public CharacterHuman? LastWorker { get; set; }     // who has done the work on it, until it changes

    protected override void Created()
    {
        InstallBomb(false);
        Object.Active = false;
    }

    public override void Init(int id)
    {
        base.Init(id);
        InstallBomb(false);
        Object.Active = true;
        PlaceCamera();
    }

    // As far off as the level leaves room: from close by its blast is a blur.
    void PlaceCamera()
    {
        const float Middle = 1.7f, Farthest = 14, Aside = 1.4f, Margin = .5f;       // metres
        const int Turns = 24;
        const float ToTurn = 1.5f;      // metres of room that a wholly other side is worth less
        if (isCameraPlaced || explosionCameraPos == null) return;
        isCameraPlaced = true;
        var middle = Object.Position + Vector3.UnitY * Middle;
        var first = Vectors.Normalise(explosionCameraPos.Position - middle);
        var (best, most) = (explosionCameraPos.Position, 0f);
        for (int i = 0; i < Turns; i++)
        {
            int step = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1);
            var way = Vector3.Transform(first, Rotations.About(Vector3.UnitY, step * 360f / Turns));
            var side = Vectors.Normalise(Vector3.Cross(way, Vector3.UnitY)) * Aside;
            float room = MathF.Min(Room(middle, way), MathF.Min(Room(middle + side, way), Room(middle - side, way)));
            float worth = room - ToTurn * Math.Abs(step) * 2 / Turns;
            if (worth > most) (most, best) = (worth, middle + way * room);
        }
        explosionCameraPos.Position = best;

        static float Room(Vector3 from, Vector3 way) =>
            Physics.Ray(from, way, out var wall, Farthest + Margin, GameRayCheckLayer.GroundLayerMask) ? wall.Distance - Margin : Farthest;
    }

    public override bool IsEnableInteraction(GameActor soldier) =>
        IsBombInstalled() ? Util.IsDefenceTeam(soldier) : Util.IsOffenceTeam(soldier);

    // Every frame, on every screen.
    public void SeeWork(CharacterHuman? worker)
    {
        bool isWorkedOn = worker != null;
        Worker = worker;
        WorkSeconds = isWorkedOn ? Math.Min(WorkSeconds + Clock.Delta, GLOBAL.INGAME.DEMMODE_BOMB_INTERACTION_TIME) : 0;
        if (work != null) work.Active = isWorkedOn;
    }

    public bool IsBombInstalled() => on.Active;

    public void InstallBomb(bool bInstall)
    {
        SeeWork(null);
        LastWorker = null;
        (on.Active, off.Active, explosion.Active) = (bInstall, !bInstall, false);
        if (goods != null) goods.Active = true;
    }

    // Answers from where it is best seen.
    public Vector3 ExplodeBomb()
    {
        SeeWork(null);
        (on.Active, off.Active, explosion.Active) = (false, false, true);
        if (goods != null) goods.Active = false;
        return explosionCameraPos.Position;
    }
}
