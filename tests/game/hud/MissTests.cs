/*
 * Checks what the display tells a player whose shots or grenade do no good, and when it has to
 * keep quiet. Each test sets up a quiet duel, waits for the opening words to go, and then steers
 * view and fire key frame by frame while Sight.Reads looks for the words. Targets get 100,000
 * health so that a stray hit does not end the test. ReadAnew is called in the loops that only ask
 * whether words appear; the test that counts how often they appear leaves it out.
 */
using System.Numerics;
using static Game.Tests.FiringRange;

namespace Game.Tests;

/// What a player reads after shots that did nothing.
public sealed class MissTests
{
    /// Degrees that the cross-hair lies off the enemy, 18 m away.
    [Theory]
    [InlineData("AR00501", 0, -4, "Missed: the enemy is further right"), InlineData("AR00501", 0, 4, "Missed: the enemy is further left")]
    [InlineData("AR00501", -5, 0, "Missed: aim lower"), InlineData("AR00501", 0, 0, null)]
    [InlineData("AR00501", 3, 2, "Missed: the enemy is further left")]          // past his knees
    [InlineData(Heron, 0, 3, "Missed: the enemy is further left"), InlineData(Comet, 5, 0, " m from the enemy")]
    [InlineData("AR01501", 0, 0, "Too far for this weapon")]
    public void A_player_reads_once_why_his_shots_do_nothing(string weapon, float down, float right, string? words)
    {
        // With null for words the search is for this common beginning, so that a complaint of
        // either side or height would fail the row, not just one wording.
        const string Told = "Missed";
        using var duel = new Duel(weapon: weapon);
        var match = duel.Quiet();
        var me = match.Me;
        duel.Bot.InitHealth(100_000);
        match.Play(3);          // until the words of the start are gone
        GameUI.Learn(GameUI.HasHit);
        GameUI.instance!.ReadAnew();
        Input.FeedKey(Key.MouseLeft, true);
        // The first 2.5 s only fire; nothing is read yet. The key is then released, and the words
        // have 1.5 s in which to appear, while the aim is still held.
        for (float start = Clock.Now; Clock.Now < start + 2.5f; match.Frames()) Aim();
        Input.FeedKey(Key.MouseLeft, false);
        bool isRead = false;
        for (float start = Clock.Now; Clock.Now < start + 1.5f; match.Frames())
        {
            Aim();
            GameUI.instance!.ReadAnew();
            // One frame with the words is enough, as the results are joined by "or"; for a row
            // with null, one such frame is enough to fail.
            isRead |= words == null ? Sight.Reads(Told) : Sight.Reads(words);
        }
        Assert.Equal(words != null, isRead);

        void Aim()
        {
            // The view is first brought back to the chest and only then turned by the offsets.
            // Without that the 4 degrees of a row would add up from frame to frame. It has to run
            // each frame, as the view may be moved by the shots in between.
            me.rViewRotation.RotateToward(Chest(duel.Bot) - Camera.Main!.Object.Position, 180);
            me.rViewRotation.Pitch += down;
            me.rViewRotation.Yaw += right;
        }
    }

    [Fact]
    public void He_reads_how_far_off_a_grenade_has_burst()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        duel.Bot.WarpPosition(new(7, 0, 11));
        duel.Bot.InitHealth(100_000);
        match.Play(3);          // until the words of the start are gone
        GameUI.instance!.ReadAnew();
        duel.AimGrenade();
        // For 50 frames the view is held on a point 7 m to the side of the enemy, who stands at x
        // = 7, so that the throw goes there and not at him.
        for (int i = 0; i < 50; i++, match.Frames())
            match.Me.rViewRotation.FromLookDirection(new Vector3(0, 0, 11) - Camera.Main!.Object.Position, Vector3.UnitY);
        match.Hold(Key.MouseLeft);
        bool isRead = false;
        // The throw, the flight and the burst share six seconds; the loop ends as soon as the
        // distance can be read.
        for (float start = Clock.Now; Clock.Now < start + 6 && !isRead; match.Frames())
        {
            GameUI.instance.ReadAnew();
            isRead = Sight.Reads(" m from the enemy");
        }
        Assert.True(isRead);
        // Untouched health proves that the distance was told of a burst that did him no harm at
        // all.
        Assert.Equal(100_000, duel.Bot.fHealth_s);
    }

    /// For two minutes he fires past an enemy, on either side of him in turn.
    [Fact]
    public void He_is_not_told_again_in_the_same_match_to_which_side_he_aims_wrong()
    {
        using var duel = new Duel();
        // The tuple is evaluated from left to right, so Quiet has run before the player and the
        // enemy are taken from the duel.
        var (match, me, bot) = (duel.Quiet(), duel.Match.Me, duel.Bot);
        match.Play(8);          // until the words of the start are gone
        GameUI.Learn(GameUI.HasHit);
        bot.InitHealth(100_000);
        int times = 0;
        bool wasRead = false;
        for (float time = 0; time < 120; time += LocalMatch.Step, match.Frames())
        {
            me.rViewRotation.RotateToward(Chest(bot) - Camera.Main!.Object.Position, 180);
            // The side changes every 30 s, so each side has its turn twice in the two minutes.
            // Within them he fires for 2 s and rests for 2 s, which makes 30 bursts that could
            // each bring the words back.
            me.rViewRotation.Yaw += time % 60 < 30 ? 4 : -4;
            Input.FeedKey(Key.MouseLeft, time % 4 < 2);
            bool isRead = Sight.Reads("Missed");
            // Only the step from unread to read is counted; words that stay for many frames count
            // once.
            if (isRead && !wasRead) times++;
            wasRead = isRead;
        }
        Assert.Equal(1, times);
    }

    /// A wall stands before the place at which he shoots, and what he reads depends on who is there.
    [Theory]
    [InlineData("ducks as the last round goes", false), InlineData("has ducked long ago", true), InlineData("has never been seen", false)]
    public void He_reads_that_an_enemy_is_behind_cover_only_of_one_whom_he_has_seen_go_there(string who, bool isRead)
    {
        using var duel = new Duel(scenery: """<Object at="0 1.5 14"><BoxCollider size="5 3 .4" /></Object>""");
        var (match, me, bot) = (duel.Quiet(), duel.Match.Me, duel.Bot);
        bot.InitHealth(100_000);
        // The wall stands at z = 14, so z = 11 is in the open before it and z = 17 is hidden
        // behind it.
        Vector3 open = new(0, 0, 11), hidden = new(0, 0, 17);
        bot.WarpPosition(who == "has never been seen" ? hidden : open);
        match.Play(8);          // until the words of the start are gone
        GameUI.instance!.ReadAnew();
        if (who == "has ducked long ago") bot.WarpPosition(hidden);
        // These 1.5 s lie between his ducking and the first shot. They are what separates this
        // case from the one in which he goes only after the rounds are fired.
        if (who == "has ducked long ago") match.Play(1.5f);
        Input.FeedKey(Key.MouseLeft, true);
        bool hasRead = false;
        for (float time = 0; time < 4; time += LocalMatch.Step, match.Frames())
        {
            me.rViewRotation.RotateToward(hidden + 1.3f * Vector3.UnitY - Camera.Main!.Object.Position, 180);
            // While he still stands in the open the aim goes 5 degrees past him, so that the shots
            // miss. Once he is hidden they go straight at the wall before him.
            if (bot.position.Z < 12) me.rViewRotation.Yaw += 5;
            Input.FeedKey(Key.MouseLeft, time < 1.5f);
            // Only the first case gets here with the enemy in the open. After seven rounds he is
            // put behind the wall, too late for the shots to have been stopped by his cover, and
            // so nothing of cover may be read.
            if (me.currentWeapon!.iAmmunRound - me.currentWeapon.iRemainAmmun >= 7 && bot.position.Z < 12) bot.WarpPosition(hidden);
            GameUI.instance!.ReadAnew();
            hasRead |= Sight.Reads("Missed: the enemy is behind cover");
        }
        Assert.Equal(isRead, hasRead);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Nothing_calls_for_aiming_at_a_mate_who_stands_before_the_enemy(bool standsThere)
    {
        using var duel = new Duel(bots: 3);
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        match.PauseBots();
        var (mate, enemy) = (match.Bots[0], match.Bots[1]);
        mate.WarpPosition(standsThere ? new(0, 0, 8) : new(-9, 0, 0));
        enemy.WarpPosition(new(0, 0, 16));
        enemy.InitHealth(100_000);
        // The third bot is sent far below so that he is neither a target nor in the way.
        match.Bots[2].WarpPosition(new(0, -50, 0));
        match.Play(8);
        bool hasRead = false;
        for (float time = 0; time < 3; time += LocalMatch.Step, match.Frames())
        {
            me.rViewRotation.RotateToward(Chest(enemy) - Camera.Main!.Object.Position, 180);
            me.rViewRotation.Yaw -= 6;
            // The mate is set anew each frame at nine tenths of the way from the camera to the
            // enemy's chest, so he stays in that line however the camera moves. Only his height is
            // fixed, at .4.
            if (standsThere) mate.Object.Position = (Camera.Main.Object.Position + (Chest(enemy) - Camera.Main.Object.Position) * .9f) with { Y = .4f };
            Input.FeedKey(Key.MouseLeft, time < 1.5f);
            GameUI.instance!.ReadAnew();
            hasRead |= Sight.Reads("Missed");
        }
        Assert.Equal(!standsThere, hasRead);
    }

    /// A mate is quicker, before he has read of his own misses or while he reads it.
    [Theory, InlineData(false), InlineData(true)]
    public void He_reads_nothing_of_one_who_has_fallen(bool whileHeReads)
    {
        using var duel = new Duel();
        var (match, me, bot) = (duel.Quiet(), duel.Match.Me, duel.Bot);
        match.Play(8);          // until the words of the start are gone
        bot.InitHealth(100_000);
        GameUI.Learn(GameUI.HasHit);
        bool hasRead = false;
        for (float time = 0; time < 4; time += LocalMatch.Step, match.Frames())
        {
            me.rViewRotation.RotateToward(Chest(bot) - Camera.Main!.Object.Position, 180);
            me.rViewRotation.Yaw += 4;
            Input.FeedKey(Key.MouseLeft, time < 2);
            GameUI.instance!.ReadAnew();
            // The moment of death differs: in one case it is the first frame with the words, in
            // the other the eighth round gone from the magazine, before any words are asked for.
            if (!bot.IsDead() && (whileHeReads ? Sight.Reads("Missed") : me.currentWeapon!.iAmmunRound - me.currentWeapon.iRemainAmmun >= 8))
            {
                hasRead |= whileHeReads;
                bot._ProcessDead(null);
                // The display gets a step to take the words away before the check below asks for
                // them.
                match.Frames();
            }
            if (bot.IsDead()) Assert.False(Sight.Reads("Missed"), "He has fallen");
        }
        Assert.True(bot.IsDead());
        // hasRead is set only where he falls while the words are up, so this proves that there
        // were words to remove in that case.
        Assert.Equal(whileHeReads, hasRead);
    }
}
