using System.Linq;
using static Game.PVPBotDeathMatchTab;

namespace Game.Tests;

/// The player and one bot, 18 m apart on an empty floor. Both have just reached their points; the player has neighbours to his sides.
sealed class Duel : IDisposable
{
    const float Truce = 10;     // for whoever has done nothing yet

    public readonly LocalMatch Match;

    public CharacterHuman Bot => Match.Bots[0];
    public MercenaryAIController Mind => (MercenaryAIController)Bot.Controller!;

    /// `point` is the bot's and `cover` stands on it, and `his` is the bot's weapon, if it matters; `scenery` stands in the level, whose origin is the player's point.
    public Duel(int seed = 1, eDifficulty difficulty = eDifficulty.Normal,
        string point = "Plan/Low", string cover = "", string scenery = "", bool touch = false, string weapon = "AR00501", bool alone = false, int bots = 1,
        string? his = null)
    {
        var plan = new BotMatchPlan { Bots = bots, Difficulty = difficulty, Weapons = [weapon, "AS01101"], Prepare = Arm, Mode = alone ? eGameMode.AI_Individual_DeathMatch_Mode : bots > 1 ? eGameMode.AI_Team_DeathMatch_Mode : null };
        var level = ("Levels/Range.xml", $"""
            <Object name="Range">
              <Object tag="LevelInfo"><LevelInfo ActName="PvP 3v3" /></Object>
              <Object><CutSceneControl /></Object>
              <Object layer="Floor"><BoxCollider size="40 1 40" centre="0 -0.5 9" /></Object>
              <Object layer="LevelObject">{scenery}</Object>
              <Object>
                <LevelPlan />
                <PlanPart />
                <Object name="Mine" use="Plan/Low" to="Left Right" />
                <Object name="Left" use="Plan/Low" at="-7 0 0" />
                <Object name="Right" use="Plan/Low" at="7 0 0" />
                <Object name="His" use="{point}" at="0 0 18" turn="0 180 0"><Object layer="LevelObject">{cover}</Object></Object>
                <Object name="Start1" use="Plan/Start" at="0 0 -2" to="Mine" />
                <Object name="Start2" use="Plan/Start" at="0 0 20" turn="0 180 0" to="His" />
              </Object>
            </Object>
            """);
        Match = touch ? LocalMatch.ByTouch("Range", seed, plan, level) : new("Range", seed, plan, level);
        Match.Until(() => Match.Me.bFirstMoveArrived && Bot.bFirstMoveArrived, 3);
        Match.Mode.Time.Start -= Truce;

        void Arm(BattleRoom room)
        {
            foreach (var bot in room.Players.Where(one => one.IsAI && his != null)) bot.EquippedWeapon = [InGameManager.TestWeapon(his!), InGameManager.TestWeapon(his!)];
        }
    }

    /// Without the bot's interference.
    public LocalMatch Quiet()
    {
        Mind.Hold = true;
        Mind.ForceStop();
        Match.Play(.5f);
        return Match;
    }

    /// The player has a grenade in his hand and aims it.
    public ovSkillThrow AimGrenade()
    {
        var grenade = (ovSkillThrow)Arena.Teach(Match.Me, 200001);
        grenade.bPlayerSkill = true;
        Match.Me.skillManager.CheckAndStartSkill(grenade, true, null);
        Match.Until(() => grenade.bThrowTargeting, 2);
        return grenade;
    }

    public void Dispose() => Match.Dispose();
}
