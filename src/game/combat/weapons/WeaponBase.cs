namespace Game;

// What characters attack with.
public abstract partial class WeaponBase : GameActor
{
    public QZ_Vibration? vibComp;

    protected static GameInfo? Battle => GetGameInfo();

    // Whether hits are settled here; else the game server is told of them.
    protected static bool HitsAreLocal => Util.IsTrainingModePlay() || Util.IsNotConnectPlay();

    public override void StartActor()
    {
        base.StartActor();
        if (Battle != null) vibComp = Battle.vibrationComp;
    }

    protected static void ApplyLocally(GameCharacter? attacker, GameActor target, DamageInstance damage)
    {
        if (target is GameCharacter { Invincible: true }) return;
        if (target.IsMaster() || Util.IsNotConnectPlay()) target.OnAttacked(attacker, damage, false);
        else target.AttackedSimulated(damage);
    }
}
