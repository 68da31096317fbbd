using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game.Tests;

/// Only the host could send a hit back, and only between himself and his bots. So online the shield absorbs, for everybody alike.
public sealed class OnlineReflectionTests() : ServedMatch(eGameMode.Normal_Team_DeathMatch_Mode)
{
    [Fact]
    public void A_shield_takes_the_hit_and_sends_none_back()
    {
        Begin();
        match.PauseBots();
        var enemy = Enemies[0];
        match.Until(() => !enemy.Invincible && !Me.Invincible);
        (Me.gunSkillManager!.bReflectShield, Me.gunSkillManager.reflect_rate) = (true, .3f);
        enemy.GamePlayerStatus = ePlayerStatus.Opponent;       // his hit is not mine to tell
        Sent(WY_PLAY_DAMAGE_REQ);
        var gun = enemy.currentWeapon!;
        Assert.True(gun.ExecuteAttack(Me, gun.currentDamageInfo, Me.position, default, EHitBox.Body, null, "", out var hit, true));
        match.Frames();
        Assert.Equal((0, 0), (hit.fDamageAmount, Sent(WY_PLAY_DAMAGE_REQ).Count));
    }
}
