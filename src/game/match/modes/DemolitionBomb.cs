using System.Numerics;

namespace Game;

// A place for a bomb. It stays hidden until a round of a demolition match begins.
public sealed class DemolitionBomb : InteractionBase
{
    [Stored] public SceneObject on, off, explosion;         // how it looks: armed, unarmed, going off
    [Stored] public SceneObject explosionCameraPos;
    [Stored] public SceneObject? goods;                     // what the blast does away with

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

    public bool IsBombInstalled() => on.Active;

    public void InstallBomb(bool bInstall)
    {
        (on.Active, off.Active, explosion.Active) = (bInstall, !bInstall, false);
        if (goods != null) goods.Active = true;
    }

    // Answers from where it is best seen.
    public Vector3 ExplodeBomb()
    {
        (on.Active, off.Active, explosion.Active) = (false, false, true);
        if (goods != null) goods.Active = false;
        return explosionCameraPos.Position;
    }
}
