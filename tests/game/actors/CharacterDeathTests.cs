/*
 * Plays hits, kills and returns to life in matches without a server, and checks health, scores,
 * reports and looks. Most tests build a Skirmish, which gives them my character and a joined bot,
 * then send damage through Shoot and let time pass with Seconds. The one about coming back runs a
 * LocalMatch on a whole level instead. Results are read from the characters, from the match's team
 * scores and from statics such as the registry and the last killer, so the fight has to be set up
 * before they are read.
 */
using static Game.Tests.Skirmish;
using Counter = Game.ovAchievements.eType;

namespace Game.Tests;

/// Hits and kills where no server takes part.
public sealed class CharacterDeathTests
{
    /// <summary>
    /// Reads through the registry's own player, so it throws unless a Skirmish has set up my
    /// character.
    /// </summary>
    static float Reported(Counter counter) => Skirmish.Registry.MyPlayer!.Report!.GetReport(counter);

    /// <summary>
    /// A grenade to the head counts as a skill kill and not as a headshot; a bullet to the leg
    /// counts as neither.
    /// </summary>
    [Theory]
    [InlineData(EDamageType.Bullet, EHitBox.Head, 1, 0)]
    [InlineData(EDamageType.Rocket, EHitBox.Head, 1, 0)]
    [InlineData(EDamageType.Grenade, EHitBox.Head, 0, 1)]
    [InlineData(EDamageType.Bullet, EHitBox.Leg, 0, 0)]
    public void My_kill_is_booked_once(EDamageType type, EHitBox part, int headshots, int skillKills)
    {
        using var fight = new Skirmish(eGameMode.AI_Team_DeathMatch_Mode);
        var (me, bot) = (fight.Me<CharacterHuman>(), fight.Join<CharacterHuman>(11, ePlayerStatus.AI, 1));
        // Health goes from 100 to 40 to -20, so the third shot meets a dead man. Were it counted,
        // health would be -80 and the kill might be booked twice.
        for (int i = 0; i < 3; i++) Shoot(me, bot, 60, part, type);

        Assert.Equal((EMovingState.Dead, -20f), (bot.eMovingState, bot.fHealth_s));
        Assert.Equal((1, 1), (me.kill, bot.death));
        Assert.Equal((1, 0), (fight.Match.teamInfos[0].TeamScore, fight.Match.teamInfos[1].TeamScore));
        Assert.Equal((1, headshots, skillKills), (Reported(Counter.Kill), Reported(Counter.Headshot), Reported(Counter.Skill_Kill)));
        Assert.Same(me, CharacterHuman.LastKiller);
        Assert.Same(bot, CharacterHuman.LastVictim);
    }

    [Fact]
    public void A_bots_kill_of_me_is_his_teams_point_and_is_remembered_for_revenge()
    {
        using var fight = new Skirmish(eGameMode.AI_Team_DeathMatch_Mode);
        var (me, bot) = (fight.Me<CharacterHuman>(), fight.Join<CharacterHuman>(11, ePlayerStatus.AI, 1));
        Shoot(bot, me, 100);
        fight.Seconds(2);
        Assert.Equal((11u, 1, 0f), (me.RevengeNetId, fight.Match.teamInfos[1].TeamScore, Reported(Counter.Kill)));
        // Two of the five seconds before he comes back have been played.
        Assert.Equal(3, me.GetResurrectRemainTime(), .05f);
    }

    [Fact]
    public void Who_has_just_come_back_or_is_in_god_mode_loses_nothing()
    {
        using var fight = new Skirmish(eGameMode.AI_Team_DeathMatch_Mode);
        var (me, bot) = (fight.Me<GameCharacter>(), fight.Join<GameCharacter>(11, ePlayerStatus.AI, 1));
        // The damages are powers of two, so the sum tells which hits came through: 100 - 95 = 5 =
        // 1 + 4, hence 2 and 8 were stopped.
        Shoot(me, bot, 1);
        bot.SetInvincible();
        Shoot(me, bot, 2);
        fight.Seconds(3.1f);
        Shoot(me, bot, 4);
        bot.bGodMode = true;
        Shoot(me, bot, 8);
        Assert.Equal(95, bot.fHealth_s);
    }

    [Theory]
    [InlineData(LocalMatch.Warehouse)]
    [InlineData(LocalMatch.Desert)]
    public void The_dead_are_back_after_five_seconds_and_safe_while_they_blink(string level)
    {
        using var match = new LocalMatch(level);
        var bot = Array.Find(match.Bots, other => !other.IsMyPlayerTeam())!;
        // A hit on someone in god mode takes no health, so the kill has to wait until that is over
        // for both.
        match.Until(() => !bot.bGodMode && !match.Me.bGodMode);
        match.PauseBots();
        match.Kill(bot, match.Me);
        Assert.InRange(match.Until(() => !bot.IsDead()), 4.9f, 5.2f);

        Shoot(match.Me, bot, 10);
        Assert.Equal(bot.Status!.MaxHealth, bot.fHealth_s);
        // He must be seen to vanish at least once, or a bot that never blinks would pass the
        // checks below.
        match.Until(() => !bot.skinRenderer[0]!.Visible, 2);
        match.Until(() => bot.sDebuffSahderInfo.state == eShaderState.None, 5);
        Assert.True(bot.skinRenderer[0]!.Visible && !bot.Invincible && !bot.currentWeapon!.bHide);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void In_training_a_monster_dies_and_its_body_is_taken_away()
    {
        using var fight = new Skirmish(eGameMode.Training_Mode);
        var (me, monster) = (fight.Me<CharacterHuman>(), fight.Join<GameCharacter>(11, ePlayerStatus.AI, 2));
        (monster.bAutoDestroyOnDead, monster.fAutoDestroyDelayTime) = (true, 1);
        Shoot(me, monster, 100);
        Assert.Equal((EMovingState.Dead, 1), (monster.eMovingState, me.kill));
        Assert.Same(me, monster.attakerOfKill);
        // Handling the death a second time must not put off the removal, which is due one second
        // after it.
        monster.DeadProc(9);
        fight.Seconds(1.1f);
        // The variable still holds a reference; the comparison is true because a destroyed object
        // counts as equal to null.
        Assert.True(monster == null);
    }
}
