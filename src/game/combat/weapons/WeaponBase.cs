/*
 * Gives weapons access to the current game and, from StartActor on, to its vibration component, if
 * there is a game.
 */
namespace Game;

// What characters attack with.
public abstract partial class WeaponBase : GameActor
{
    public QZ_Vibration? vibComp;

    protected static GameInfo? Battle => GetGameInfo();

    public override void StartActor()
    {
        base.StartActor();
        if (Battle != null) vibComp = Battle.vibrationComp;
    }
}
