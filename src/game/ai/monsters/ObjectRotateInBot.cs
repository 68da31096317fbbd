using System.Numerics;

namespace Game;

// On a gun or a head: it follows the machine's target while a skill aims, and else returns to rest.
public sealed class ObjectRotateInBot : Component
{
    public enum RotateType { Horizon = 0, Vertical = 1, Both = 2 }

    [Stored] public RotateType rotateType = RotateType.Both;
    [Stored] public float rotateSpeed = 1;
    [Stored] public SceneObject? originTr;      // it aims from here; none: from itself
    [Stored] public SceneObject? parentTr;      // at rest it faces as this does; none: it stays
    public bool bActive;
    public AIController? contrl;

    SceneObject basicTr => Object;

    [Handler]
    public void SpawnCompleted()
    {
        var character = Object.InParents<GameCharacter>();
        if (character != null) contrl = character.Controller as AIController;
        bActive = true;
    }

    protected override void Tick()
    {
        if (!bActive || contrl == null) return;
        if (!contrl.bObjectRotateInBot)
        {
            if (parentTr != null) TurnTo(parentTr.Forward);
        }
        else if (contrl.controlledCharacter != null && !contrl.controlledCharacter.IsDead() && contrl.targetEnemy != null)
            TurnTo(DirectionTo(contrl.targetEnemy.GetAimTarget(-1)));
    }

    Vector3 DirectionTo(Vector3 point)
    {
        var from = originTr != null ? originTr : basicTr;
        var direction = Vectors.Normalise(point - from.Position);
        return Vectors.Normalise(rotateType switch
        {
            RotateType.Horizon => direction with { Y = from.Forward.Y },
            RotateType.Vertical => from.Forward with { Y = direction.Y },
            _ => direction,
        });
    }

    void TurnTo(Vector3 direction) => basicTr.Forward = Vector3.Lerp(basicTr.Forward, direction, MathF.Min(1, Clock.Delta * rotateSpeed));
}
