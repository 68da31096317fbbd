/*
 * Sets off one blast in a served match and counts the damage requests it sends. The enemy's own
 * health must stay full here, since the harm is only reported.
 */
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game.Tests;

/// A blast that costs a share of everybody's full health. It is only told to the server.
public sealed class ShareOfHealthTests() : ServedMatch(eGameMode.Normal_Team_DeathMatch_Mode)
{
    [Theory, InlineData(false, 1), InlineData(true, 0)]
    public void It_is_sent_once_for_an_enemy_in_reach_and_never_for_a_mate_or_a_god(bool god, int sent)
    {
        const int rocket = 1;
        Begin();
        match.PauseBots();
        var (enemy, record) = (Enemies[0], Arena.Loaded(GameFactory.Find<ovProjectileInfo>(rocket)!));
        match.Until(() => !enemy.Invincible);
        (enemy.bGodMode, enemy.Object.Position) = (god, Mate.position + System.Numerics.Vector3.UnitX);
        // The other enemies are made gods, so a request can only stem from the first one.
        foreach (var other in Enemies[1..]) other.bGodMode = true;
        var blast = (Projectile)record.Create(-1, Me.iActorID, Me.uNetId, 1, 0, Me.position, Me.rotation)!;
        blast.Initialize(false, null);
        blast.dmgInfo.damageRatioPerMaxHp = .25f;
        // Reading the requests here clears away the earlier ones, so the count below covers the
        // blast alone.
        Sent(WY_PLAY_DAMAGE_REQ);
        blast.AbsoluteDamage(enemy.collisionCenter);
        match.Frames();
        Assert.Equal((sent, enemy.Status!.MaxHealth), (Sent(WY_PLAY_DAMAGE_REQ).Count, enemy.fHealth_s));
    }
}
