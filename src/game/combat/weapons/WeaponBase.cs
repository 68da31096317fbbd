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

    protected static void ApplyLocally(GameCharacter? attacker, GameActor target, DamageInstance damage)
    {
        if (target is GameCharacter { Invincible: true }) return;
        if (target.IsMaster() || Util.IsNotConnectPlay()) target.OnAttacked(attacker, damage, false);
        else target.AttackedSimulated(damage);
    }
}
