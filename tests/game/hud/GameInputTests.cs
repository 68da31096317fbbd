/*
 * Feeds raw mouse, key and touch input into running matches and checks what the soldier makes of
 * it. Much of it is about timing: a press that comes while he fires, reloads, changes weapon or
 * may not act yet is kept, dropped or answered with a reason. Duel gives a yard with the cover
 * points Mine, Left and Right, SkillYard a player with a grenade and a skill. Hold presses a key
 * and lets it go, while Input.FeedKey leaves it as it is set. Play counts seconds, Frames counts
 * frames, and Until waits for a condition.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// From mouse, keys and fingers to what the soldier does.
public sealed class GameInputTests
{
    /// <summary>
    /// While he stands still this is the point he stands at, so "Mine" means that he has not left
    /// the start.
    /// </summary>
    static string Goal(LocalMatch match) => match.Me.waypointTo!.Object.Name;

    /// <summary>
    /// Gives the turn in degrees that the input causes, to the right as positive. The five frames
    /// give the view time to take the input up.
    /// </summary>
    static float Turned(LocalMatch match, Action hand)
    {
        float before = match.Me.rViewRotation.Yaw;
        hand();
        match.Frames(5);
        return Rotations.Signed(match.Me.rViewRotation.Yaw - before);
    }

    /// A short press is forgotten if he goes on firing.
    [Theory, InlineData(true, .3f, "Right"), InlineData(false, .3f, "Right"), InlineData(true, 1, "Right"), InlineData(false, 1, "Mine")]
    public void A_direction_pressed_during_fire_counts_as_soon_as_he_has_let_go(bool held, float fires, string goal)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(.3f);
        match.Hold(Key.D);
        // Hold has let go of the key, so true presses it again and keeps it down, and false
        // changes nothing. After .3 s of fire even the short press still counts; after 1 s only
        // the held key does, and he stays at Mine.
        Input.FeedKey(Key.D, held);
        match.Play(fires);
        Input.FeedKey(Key.MouseLeft, false);
        match.Play(1);
        Assert.Equal(goal, Goal(match));
    }

    [Theory, InlineData(Key.C, Key.R), InlineData(Key.C, Key.MouseLeft), InlineData(Key.MouseLeft, Key.C)]
    public void What_is_pressed_while_his_hands_are_busy_counts_as_soon_as_they_are_free(Key first, Key second)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        var (me, before) = (match.Me, match.Me.currentWeapon!);
        var spare = me.InventoryManager!.FindNextWeapon(before)!;
        // Three rounds leave room for a reload and let a shot be seen in the count.
        spare.iRemainAmmun = 3;
        Input.FeedKey(first, true);
        match.Play(.3f);
        match.Hold(second);
        Input.FeedKey(first, false);
        match.Play(1.2f);
        Assert.Same(spare, me.currentWeapon);
        // The reload must be that of the new weapon, so the change has to come first and the kept
        // press after it.
        if (second == Key.R) Assert.Equal(EActionState.Reload, me.eActionState);
        if (second == Key.MouseLeft) Assert.True(spare.iRemainAmmun < 3);
    }

    [Theory, InlineData(Key.C, 0), InlineData(Key.C, .3f), InlineData(Key.MouseLeft, .3f)]
    public void A_grenade_asked_for_while_his_hands_are_busy_is_thrown_as_soon_as_they_are_free(Key first, float after)
    {
        const int Frag = 200001;
        using var yard = new SkillYard(item: Frag);
        var (match, grenade) = (yard.Match, yard.Me.skillManager.skills[0]);
        Input.FeedKey(first, true);
        // At least one step, so that with 0 the first key is still seen before the second.
        match.Play(MathF.Max(after, LocalMatch.Step));
        match.Hold(Key.Digit1);
        Input.FeedKey(first, false);
        // A throw is read from the uses left, not from the animation.
        match.Until(() => grenade.remainUseCount == 1, 2.5f);
    }

    [Theory]
    [InlineData(Key.C, Key.A, 0), InlineData(Key.C, Key.A, .1f), InlineData(Key.C, Key.A, .4f)]
    [InlineData(Key.A, Key.C, 0), InlineData(Key.A, Key.C, .1f), InlineData(Key.A, Key.C, .9f)]
    public void A_change_of_weapon_and_a_run_both_happen_whichever_comes_first(Key first, Key second, float after)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        var before = match.Me.currentWeapon;
        Input.FeedKey(first, true);
        // The longer waits fall in the middle of the change or of the run, the shortest right at
        // its start. In either order he must end at Left with another weapon.
        match.Play(MathF.Max(after, LocalMatch.Step));
        Input.FeedKey(first, false);
        match.Hold(second);
        match.Play(3);
        Assert.Equal("Left", match.Me.waypointCurrent!.Object.Name);
        Assert.NotSame(before, match.Me.currentWeapon);
    }

    [Fact]
    public void Another_weapon_asked_for_before_the_fight_is_in_his_hands_as_soon_as_he_may_act()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1, Seconds = 3000 });
        match.PauseBots();
        var first = match.Me.currentWeapon;
        match.Hold(Key.C);
        // The press came on the run into the fight and has to last until he has arrived.
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Until(() => match.Me.currentWeapon != first, 1.5f);
        Util.EnableMyPlayerInput(false);        // a round has ended, and the next one is called out 3 s after it has begun
        match.Play(.5f);
        match.Hold(Key.C);
        // Longer than a press lasts during fire, so one made while input is off must be kept in
        // another way until it is on again.
        match.Play(3);
        Util.EnableMyPlayerInput(true);
        match.Until(() => match.Me.currentWeapon == first, 1.5f);
    }

    [Fact]
    public void A_press_in_the_pause_between_two_shots_is_not_lost_and_the_cross_hair_counts_the_pause_down()
    {
        using var duel = new Duel(weapon: "AS01101");
        var match = duel.Quiet();
        var (me, gun) = (match.Me, match.Me.currentWeapon!);
        match.Hold(Key.MouseLeft, 1);
        // One round gone and idle again: he is now in the pause between two shots, which is where
        // the next press has to fall.
        match.Until(() => gun.iRemainAmmun == gun.iAmmunRound - 1 && me.eActionState == EActionState.Idle, 1);
        match.Frames(2);
        Assert.Equal(EAimType.Reload, DynamicUI.instance!.eAimType);
        match.Hold(Key.MouseLeft);
        // The press was over long before the pause was, so the second shot can only come from a
        // press that was kept.
        match.Until(() => gun.iRemainAmmun == gun.iAmmunRound - 2, 3);
        match.Play(3);
        Assert.NotEqual(EAimType.Reload, DynamicUI.instance.eAimType);
    }

    [Theory]
    [InlineData(Key.Digit1, 0, 0, 29042)]
    [InlineData(Key.Digit1, 2, 7.4f, 29043)]
    [InlineData(Key.Digit3, 0, 0, 29046)]
    [InlineData(Key.C, 0, 0, 29045)]             // while he goes on firing
    public void What_he_asks_for_in_vain_is_answered_with_the_reason(Key key, int left, float rests, int text)
    {
        const int Frag = 200001;
        using var yard = new SkillYard(item: Frag);
        var (match, grenade) = (yard.Match, yard.Me.skillManager.skills[0]);
        (grenade.remainUseCount, grenade.fRemainCoolTime, yard.Me.gunSkillManager.GunSkillGage) = (left, rests, 40);
        // In the case of Key.C the trigger stays down, so the change of weapon never gets its
        // turn.
        Input.FeedKey(Key.MouseLeft, key == Key.C);
        match.Play(.3f);
        match.Hold(key);
        // A wish that waits for the end of the fire is refused only once it has lapsed, hence the
        // longer time; the others are answered at once.
        match.Play(key == Key.C ? 1.7f : .2f);
        var notice = (UIWnd_SimpleNotice)GameUI.instance!.GetUIWnd(eUIWndType.SimpleNotice)!;
        Assert.True(notice.IsVisible());
        // A rest of 7.4 s is told as 8, rounded up. For the skill the number is the gauge set
        // above, 40.
        Assert.Equal(Util.GetIntLanguageTable(text, key == Key.Digit3 ? 40 : 8), notice.message.Text);
    }

    [Fact]
    public void A_skill_asked_for_while_he_fires_comes_at_once_and_then_he_fires_on()
    {
        using var yard = new SkillYard(item: 200001);
        var (match, me) = (yard.Match, yard.Me);
        me.gunSkillManager.GunSkillGage = 100;
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => me.eActionState == EActionState.Fire, 1);
        match.Hold(Key.Digit3);
        // The gauge falls as the skill is used, which shows that it came although the trigger was
        // still down.
        match.Until(() => me.gunSkillManager.GunSkillGage < 100, 1);
        // No new press is fed: the trigger held since the start must be enough to go on firing.
        match.Until(() => me.eActionState == EActionState.Fire && !me.IsInSkill, 4);
    }

    [Fact]
    public void A_grenade_taken_while_he_fires_waits_for_a_press_of_its_own()
    {
        using var yard = new SkillYard(item: 200001);
        var (match, grenade) = (yard.Match, (ovSkillThrow)yard.Me.skillManager.skills[0]);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => yard.Me.eActionState == EActionState.Fire, 1);
        match.Hold(Key.Digit1);
        match.Until(() => grenade.bThrowTargeting, 2);
        // The trigger has been down since before the grenade was taken, and half a second of that
        // must not throw it.
        match.Play(.5f);
        Assert.True(grenade.bThrowTargeting);
        Input.FeedKey(Key.MouseLeft, false);
        // The release has to be seen in a frame of its own, or the next press would look like the
        // old one going on.
        match.Frames(2);
        match.Hold(Key.MouseLeft);
        Assert.False(grenade.bThrowTargeting);
    }

    [Fact]
    public void Who_presses_a_run_key_with_a_grenade_in_his_hand_throws_it_at_once_and_runs()
    {
        using var duel = new Duel();
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        var grenade = duel.AimGrenade();
        match.Hold(Key.A);
        // Checked without any time in between, since the run key itself throws.
        Assert.False(grenade.bThrowTargeting);
        match.Until(() => me.waypointCurrent!.Object.Name == "Left", 5);
    }

    [Theory, InlineData("AR00501", 5), InlineData("AS01101", 2), InlineData("AR00501", 0)]
    public void A_short_press_on_the_trigger_fires_out_of_a_reload_unless_the_magazine_is_empty(string weapon, int rounds)
    {
        using var duel = new Duel(weapon: weapon);
        var match = duel.Quiet();
        var (me, gun) = (match.Me, match.Me.currentWeapon!);
        gun.iRemainAmmun = rounds;
        match.Hold(Key.R);
        match.Play(.4f);
        match.Hold(Key.MouseLeft);
        match.Play(1);
        // With 5 rounds the shot leaves 4, so the broken-off reload has added nothing. With 0
        // there is nothing to fire, and the reload goes on.
        Assert.Equal(rounds == 0 ? (EActionState.Reload, 0) : (EActionState.Idle, rounds - 1), (me.eActionState, gun.iRemainAmmun));
    }

    [Fact]
    public void Who_stops_to_shoot_runs_on_while_he_holds_the_key()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        Input.FeedKey(Key.A, true);
        match.Play(.5f);
        match.Hold(Key.MouseLeft, .4f);
        Assert.False(match.Me.IsMoving());
        // The run key has been down throughout, so he goes on without a new press.
        match.Until(() => match.Me.waypointCurrent!.Object.Name == "Left");
    }

    [Fact]
    public void The_move_buttons_show_which_ways_are_open()
    {
        using var duel = new Duel();
        var (match, pad) = (duel.Quiet(), GameUI.instance!.controller);
        // The place of a button in btnMove is the number of its direction, and the names come out
        // in that order.
        string Open() => string.Concat(pad.btnMove.Select((button, way) => button.Enabled ? (EWayPointLinkDir)way + " " : ""));
        Assert.Equal("Left Right ", Open());
        match.Hold(Key.A);
        // He must be seen to start first, or the wait for his stop would be over before he has
        // moved.
        match.Until(() => match.Me.IsMoving());
        match.Until(() => !match.Me.IsMoving());
        match.Frames(2);
        Assert.Equal("Right ", Open());
    }

    [Fact]
    public void Who_fires_on_arriving_still_sees_the_ways_and_a_key_without_a_way_is_answered()
    {
        using var duel = new Duel();
        var (match, pad) = (duel.Quiet(), GameUI.instance!.controller);
        Assert.True(IsRefused(Key.W, EWayPointLinkDir.Forward));
        Assert.False(IsRefused(Key.A, EWayPointLinkDir.Left));
        // Still running but less than .4 m from the goal, so that the trigger goes down just
        // before he arrives.
        match.Until(() => match.Me.IsMoving() && Vector3.Distance(match.Me.position, match.Me.waypointTo!.position) < .4f);
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(1);
        Assert.Equal(EActionState.Fire, match.Me.eActionState);
        // At Left only the third button, Right, leads anywhere, and it must stay lit while he
        // fires.
        Assert.Equal([false, false, true, false], pad.btnMove.Select(button => button.Enabled));

        bool IsRefused(Key key, EWayPointLinkDir way)
        {
            match.Hold(key);
            return pad.btnMove[(int)way].Object.Find("No")!.Active;
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_run_key_that_comes_to_nothing_since_he_fires_on_shakes(bool firesOn)
    {
        using var duel = new Duel();
        var (match, key) = (duel.Quiet(), GameUI.instance!.controller.objRefused);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => match.Me.eActionState == EActionState.Fire, 1);
        match.Hold(Key.A);
        // Not refused yet: the press is still waiting for him to let go of the trigger.
        Assert.False(key.Active);
        Input.FeedKey(Key.MouseLeft, firesOn);
        match.Play(1);
        // Either he runs or the key is shown as refused, never both.
        Assert.Equal((!firesOn, firesOn), (match.Me.IsMoving(), key.Active));
        if (firesOn) Assert.Equal("A", key.Find("Key/Label")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_short_press_on_the_run_into_the_fight_counts_as_soon_as_he_may_choose()
    {
        using var match = new LocalMatch();
        match.Play(.5f);
        match.Hold(Key.W);
        // Makes sure that the press really fell into the run, before he could choose.
        Assert.False(match.Me.bFirstMoveArrived);
        match.Until(() => match.Me.bFirstMoveArrived);
        var first = match.Me.waypointCurrent;
        match.Frames(3);
        // Three frames are enough, so the kept press is used at once on arrival.
        Assert.True(match.Me.IsMoving() && match.Me.waypointTo != first);
    }

    [Fact]
    public void A_held_key_runs_one_link_only()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Hold(Key.A, 2.5f);
        Assert.Equal("Left", Goal(match));
        // The telling half: from Left the way leads over Mine to Right, and five seconds on the
        // key must still end at Mine.
        match.Hold(Key.D, 5);
        Assert.Equal("Mine", Goal(match));
    }

    [Theory, InlineData(0), InlineData(1), InlineData(5)]
    public void The_score_board_shows_while_Tab_is_held_however_short_that_is(int frames)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        var board = GameUI.instance!.GetUIWnd(eUIWndType.ScoreBoardWnd)!;
        Input.FeedKey(Key.Tab, true);
        match.Frames(frames);
        Input.FeedKey(Key.Tab, false);
        // With 0 frames the key goes down and up before any frame has run, and the board must
        // still show for one.
        if (frames == 0) match.Frames();
        Assert.True(board.IsVisible());
        match.Frames();
        Assert.False(board.IsVisible());
    }

    [Fact]
    public void Tab_closes_the_score_board_also_when_the_player_has_died_meanwhile()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        Input.FeedKey(Key.Tab, true);
        match.Frames();
        match.Kill(match.Me, by: match.Bots[0]);
        match.Play(1);
        // The release comes after his death and must close the board all the same.
        Input.FeedKey(Key.Tab, false);
        match.Frames();
        Assert.False(GameUI.instance!.GetUIWnd(eUIWndType.ScoreBoardWnd)!.IsVisible());
    }

    [Fact]
    public void The_mouse_turns_by_the_players_liking_and_does_nothing_while_it_is_free()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        var options = Core.Singleton.Get<Option>()!;
        options.SaveAimSensitivity(30);
        options.ApplyOption();
        // At this setting 100 units of the mouse turn him by 20 degrees, a fifth of a degree each.
        Assert.Equal(20, Turned(match, () => Input.FeedMouse(new(100, 0))), .6f);

        // The key stays down and frees the mouse, so the same movement now turns nothing and a
        // click does not fire.
        Input.FeedKey(Key.LeftControl, true);
        match.Frames(2);
        Assert.Equal(0, Turned(match, () => Input.FeedMouse(new(100, 0))), .01f);
        Input.FeedKey(Key.MouseLeft, true);
        match.Frames(5);
        Assert.Equal(EActionState.Idle, match.Me.eActionState);
    }

    [Fact]
    public void Of_two_swiping_fingers_the_first_turns_the_view()
    {
        using var duel = new Duel(touch: true);
        var match = duel.Quiet();
        Vector2 first = new(500, 450), second = new(800, 450), swipe = new(64, 0);
        // Two fingers that merely land must not turn the view, however far apart they are.
        Assert.Equal(0, Turned(match, () => Touch(first, second)), .01f);
        // The second finger moves twice as far the other way, so a view that followed it, or the
        // sum of both, would turn to the left and give a negative figure.
        Assert.InRange(Turned(match, () => Touch(first + swipe, second - 2 * swipe)), 4.5f, 12);

        static void Touch(Vector2 one, Vector2 other)
        {
            Input.FeedTouch(1, one, true);
            Input.FeedTouch(2, other, true);
        }
    }
}
