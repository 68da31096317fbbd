using System.Numerics;

namespace Game;

// A place for a bomb. It stays hidden until a round of a demolition match begins.
public sealed class DemolitionBomb : InteractionBase
{
    [Stored] public SceneObject on, off, explosion;         // how it looks: armed, unarmed, going off
    [Stored] public SceneObject explosionCameraPos;
    [Stored] public SceneObject? goods;                     // what the blast does away with
    [Stored] public SceneObject? work;                      // what those around hear of somebody who is at it

    public float WorkSeconds { get; private set; }

    // How much of the work on it is done, 0 to 1.
    public float WorkDone => WorkSeconds / GLOBAL.INGAME.DEMMODE_BOMB_INTERACTION_TIME;
    public bool IsWorkedOn => WorkSeconds > 0;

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
    }

    public override bool IsEnableInteraction(GameActor soldier) =>
        IsBombInstalled() ? Util.IsDefenceTeam(soldier) : Util.IsOffenceTeam(soldier);

    // Every frame, on every screen.
    public void SeeWork(CharacterHuman? worker)
    {
        bool isWorkedOn = worker != null;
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
