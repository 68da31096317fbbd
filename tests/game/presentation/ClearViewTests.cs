/*
 * Checks when soldiers are faded, hidden or seen through so that the player's view stays clear,
 * and when the camera itself moves aside for them. The tests step a match by frames, place
 * soldiers relative to the camera and then read opacity or renderer flags, or measure how far a
 * body lies from a line of sight. Some call Keep on a ClearView of their own with a chosen eye and
 * direction; the others rely on the camera of the running match, GameCamera.Current. Because that
 * camera can move while frames pass, many tests place a soldier anew on each frame before they
 * look at the result.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class ClearViewTests
{
    /// <summary>
    /// Takes the lowest opacity among his renderers, so one faded part is enough to fail a test
    /// that expects 1. A test that expects 0 is met as soon as one part has gone.
    /// </summary>
    static float OpacityOf(GameCharacter soldier) => soldier.Object.AllInChildren<Renderer>().Min(part => part.Opacity);

    /// A match in which everybody has come to his first cover and the others stand still.
    static LocalMatch Settled()
    {
        // The caller owns the returned match and has to dispose of it. The wait comes before the
        // pause because it asks for the first arrival of every soldier, the bots included.
        var match = new LocalMatch();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        match.Play(1);
        return match;
    }

    /// <summary>
    /// The eye looks along +Z, with his head at the given distances before and beside it. At (.6,
    /// 0) the head lies on the line of sight and he goes; at (.6, .45) it is about 37 degrees off
    /// and he stays. At (.1, .2) it is just as far off the line, but only .22 from the lens, so he
    /// goes all the same. At (1, 0) he is straight ahead yet far enough away to stay.
    /// </summary>
    [Theory, InlineData(.6f, 0, 0), InlineData(.6f, .45f, 1), InlineData(.1f, .2f, 0), InlineData(1, 0, 1)]
    public void From_close_by_my_own_soldier_is_shown_unless_he_hides_what_he_aims_at_or_touches_the_lens(float behind, float beside, float opacity)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Play(1);
        // Keep is called once and the opacity is compared exactly, so for his own soldier the
        // change has to be complete after a single call.
        new ClearView().Keep(match.Me, match.Me.HeadPosition - Vector3.UnitZ * behind + Vector3.UnitX * beside, Vector3.UnitZ);
        Assert.Equal(opacity, OpacityOf(match.Me));
    }

    [Fact]
    public void Whom_the_camera_does_not_show_is_there_again_when_it_leaves_him()
    {
        using var duel = new Duel();
        var (match, view) = (duel.Quiet(), GameCamera.Current!);
        view.IsSniperZoom = true;
        match.Play(.1f);
        Assert.Equal(0, match.Me.BodyRenderer!.Opacity);
        // No frame is played between the change of target and the assertion: SetViewTarget itself
        // has to give the body back its opacity.
        view.SetViewTarget(duel.Bot.Object);
        Assert.Equal(1, match.Me.BodyRenderer.Opacity);
    }

    [Theory, InlineData(1.5f), InlineData(2), InlineData(3)]
    public void The_camera_looks_past_him_or_over_his_head_at_an_enemy_who_is_upon_him_and_he_stays_in_the_picture(float ahead)
    {
        const float Helmet = .19f;
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        var view = GameCamera.Current!;
        for (int frame = 0; frame < 60; frame++, match.Frames())
        {
            // The direction is taken anew from the camera on every frame, so the enemy stays
            // exactly behind my soldier even while the camera moves sideways. Only a camera that
            // looks past or over him can pass. Height is dropped before normalising, so that ahead
            // counts level metres.
            var way = Vector3.Normalize((match.Me.HeadPosition - view.Object.Position) with { Y = 0 });
            duel.Bot.WarpPosition(match.Me.position + way * ahead);
            Assert.Equal(1, OpacityOf(match.Me));
        }
        // As foe has length 1, the length of the cross product is the distance of the head's
        // middle from the line of sight to the enemy. With the head 2 m away, 6 degrees between
        // the two give 2 * sin 6 = .21, which clears the helmet's .19; 5 degrees give .17 and
        // fail.
        Vector3 eye = view.Object.Position, foe = Vector3.Normalize(duel.Bot.HeadPosition - eye), head = match.Me.HeadPosition + Vector3.UnitY * .1f - eye;
        Assert.True(Vector3.Cross(head, foe).Length() > Helmet, "He hides the enemy.");
        // Only the height in the picture is checked, as a share of the screen: 0 is one edge and 1
        // the other.
        var seen = view.cameraComp.WorldToScreen(match.Me.HeadPosition);
        Assert.True(seen.Y / Screen.Height is > 0 and < 1, $"He has left the picture: {seen}");
    }

    [Theory, InlineData(.9f), InlineData(1.4f)]
    public void The_camera_looks_past_an_enemy_who_stands_between_it_and_him(float behindHim)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        var eye = GameCamera.Current!.Object;
        // The place is worked out once, from where the camera is before the enemy comes, and does
        // not follow it afterwards. The enemy is put back there on each frame, so the line can
        // only become free by the camera's own movement.
        var place = match.Me.position + Vector3.Normalize((eye.Position - match.Me.position) with { Y = 0 }) * behindHim;
        for (int frame = 0; frame < 60; frame++, match.Frames()) duel.Bot.WarpPosition(place);
        // Here the line runs from the camera to my soldier, and the cross product gives the
        // enemy's level distance from it. Heights are left out, so looking over the enemy's head
        // does not count as looking past him.
        Vector3 way = Vector3.Normalize((match.Me.position - eye.Position) with { Y = 0 }), foe = (place - eye.Position) with { Y = 0 };
        Assert.True(Vector3.Cross(way, foe).Length() > .4f, "He hides my soldier.");
    }

    [Fact]
    public void My_soldiers_head_does_not_hide_who_shoots_at_him()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        var eye = GameCamera.Current!.Object;
        // The shooter stands 14 m beyond my soldier on the line from the camera through him, which
        // is where his head would hide the shooter if the camera stayed as it is.
        var place = match.Me.position + Vector3.Normalize((match.Me.position - eye.Position) with { Y = 0 }) * 14;
        duel.Bot.GamePlayerStatus = ePlayerStatus.Opponent;
        for (int frame = 0; frame < 100; frame++, match.Frames())
        {
            // The key is up for frames 0 to 50 and down for the remaining 49, so the distance
            // below is measured while my soldier fires.
            Input.FeedKey(Key.MouseLeft, frame > 50);       // before that the camera may change shoulders
            duel.Bot.WarpPosition(place);
            duel.Bot.RotateViewLookAt(match.Me.HeadPosition, true, false);
            duel.Bot.ProcessActionEventByNet(EActionState.Fire);
            duel.Bot.Object.Forward = Vector3.Normalize(match.Me.position - place);
        }
        // The line now runs to the shooter, and it is my soldier's level distance from it that has
        // to exceed .3.
        Vector3 way = Vector3.Normalize((place - eye.Position) with { Y = 0 }), me = (match.Me.position - eye.Position) with { Y = 0 };
        Assert.True(Vector3.Cross(way, me).Length() > .3f, "He hides the shooter.");
    }

    [Theory, InlineData(0, true), InlineData(1, false)]
    public void An_enemys_name_does_not_lie_on_my_own_soldier(float behindHim, bool isNamed)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        var eye = GameCamera.Current!.Object;
        // At 0 this is a point 2.5 m straight ahead of the camera, at 1 it is my soldier's head.
        // The next line stretches it by 2.5, so the enemy is either 6.25 m ahead in the middle of
        // the picture or on the ray through my soldier's head, well beyond him.
        var way = Vector3.Lerp(eye.Forward * 2.5f, match.Me.HeadPosition - eye.Position, behindHim);
        // Adding the bot's position less that of his head puts his head, not his feet, at the
        // chosen point.
        duel.Bot.WarpPosition(eye.Position + way * 2.5f + duel.Bot.position - duel.Bot.HeadPosition);
        match.Frames(5);
        var plate = duel.Bot.myTraceUI.Single(mark => mark.uiType == ETraceUIType.HP).dynamicHelper!;
        plate.UpdateUI(true, 100, 100);
        Assert.Equal(isNamed, plate.IsShown);
    }

    [Fact]
    public void An_enemy_half_behind_a_mate_shines_through_him()
    {
        using var match = Settled();
        var (me, eye) = (match.Me, GameCamera.Current!.Object);
        var (mate, enemy) = (match.Bots.First(me.IsSameTeam), match.Bots.First(bot => !me.IsSameTeam(bot)));
        Stand(enemy, eye.Forward * 9);
        // Checked with the enemy already in place but before the mate is moved, so that the
        // yielding found below is due to the mate's new place.
        Assert.False(mate.BodyRenderer!.Yields);
        // At 6 m he stands nearer than the enemy at 9 m, and .55 to the right of the line to him,
        // so that he covers him only in part.
        Stand(mate, eye.Forward * 6 + eye.Right * .55f);
        Assert.Equal((true, true), (float.IsFinite(enemy.BodyRenderer!.ShinesFrom), mate.BodyRenderer!.Yields));

        void Stand(CharacterHuman one, Vector3 from)
        {
            // The height is replaced by that of my soldier, so both stand on his level however the
            // camera is tilted. The half second afterwards lets the view react before anything is
            // read.
            one.WarpPosition((eye.Position + from) with { Y = me.position.Y });
            match.Play(.5f);
        }
    }

    [Theory, InlineData(4), InlineData(8), InlineData(15), InlineData(25)]
    public void One_looks_through_my_own_soldier_where_he_would_hide_an_enemy_in_sight(float ahead)
    {
        const float MostHidden = .35f;
        using var duel = new Duel();
        var (match, eye, hidden) = (duel.Quiet(), GameCamera.Current!.Object, 0);
        var (me, enemy, picture) = (match.Me, duel.Bot, FightPicture.Of(match.Me));
        me.rViewRotation = Rotator.zero;
        Input.FeedKey(Key.MouseLeft, true);         // he stands up for it
        match.Play(1);
        // Seventeen directions, 3 degrees apart, carry the enemy from one side of my soldier to
        // the other, so that he is passed over in part as well as in full.
        for (int aside = -24; aside <= 24; aside += 3)
        {
            var way = Vector3.Transform(eye.Forward with { Y = 0 }, Rotations.About(Vector3.UnitY, aside));
            // The direction is fixed for each angle, but the enemy's place is counted from the
            // camera's present position on each of the 35 frames. He therefore keeps his angle and
            // distance in the picture while the camera settles.
            for (int i = 0; i < 35; i++, match.Frames()) enemy.WarpPosition((eye.Position + Vector3.Normalize(way) * (ahead + 2)) with { Y = me.position.Y });
            picture.Take(match);
            // Covers may give nothing for an enemy, and that angle is then passed over. Otherwise
            // the first share is held to the limit, while the second only tells whether my soldier
            // stood before him enough for the angle to count.
            if (picture.Covers(enemy) is not var (left, all)) continue;
            Assert.True(left < MostHidden, $"{aside} degrees aside he hides {left} of him.");
            if (all > MostHidden) hidden++;
        }
        // Without this the test would also pass if no angle ever brought the enemy behind my
        // soldier.
        Assert.True(hidden > 0, "He was never behind him.");
        // With the enemy 20 m behind the camera there is nobody left to look at through him, so he
        // has to close again.
        enemy.WarpPosition(eye.Position - eye.Forward * 20);
        match.Play(1);
        Assert.False(me.BodyRenderer!.Opens);
    }

    [Fact]
    public void The_flash_of_my_own_gun_does_not_lie_over_an_enemy()
    {
        using var duel = new Duel();
        var (match, me, eye) = (duel.Quiet(), duel.Match.Me, GameCamera.Current!.Object);
        me.rViewRotation = Rotator.zero;
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(.6f);
        var flash = me.currentWeapon!.muzzleFlash!.Get<Particles>()!;
        // The two calls run from left to right with the fire key held all the while: first the
        // enemy is on the line to the muzzle and the flash must be gone, then he is 4 m to the
        // right and it must be back. The second half shows that the weapon does flash.
        Assert.Equal((false, true), (FlashesOver(0), FlashesOver(4)));

        bool FlashesOver(float aside)
        {
            for (int i = 0; i < 10; i++, match.Frames())
            {
                // The muzzle's direction is taken anew on each frame, since both the gun and the
                // camera can move during fire.
                var toMuzzle = Vector3.Normalize((me.currentWeapon.GetBulletSpawnPosition() - eye.Position) with { Y = 0 });
                duel.Bot.WarpPosition((eye.Position + toMuzzle * 12 + eye.Right * aside) with { Y = me.position.Y });
            }
            return flash.Visible;
        }
    }

    [Fact]
    public void Back_from_the_dead_he_blinks_for_others_and_stays_whole_in_his_own_sight()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        match.Kill(match.Me, by: match.Bots[^1]);
        // His death is awaited first. The next wait asks for a living soldier who has arrived, and
        // that could be true at once if the kill had not yet taken effect.
        match.Until(() => match.Me.IsDead());
        match.Until(() => !match.Me.IsDead() && match.Me.bFirstMoveArrived);
        for (int frame = 0; frame < 100; frame++, match.Frames())
            Assert.Equal((true, 1), (match.Me.BodyRenderer!.Visible, OpacityOf(match.Me)));
    }

    // Who stands in the way of the shot stays half seen.
    [Theory, InlineData(9, 1.2f, 0), InlineData(4, 0, .4f), InlineData(12, 1.2f, 1), InlineData(12, .5f, 0), InlineData(18, 0, .4f)]
    public void Through_a_scope_a_mate_does_not_fill_the_glass(float ahead, float aside, float opacity)
    {
        using var match = new LocalMatch();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        var (view, eye, mate) = (new ClearView(), match.Me.HeadPosition, match.Bots.First(match.Me.IsSameTeam));
        // The eye is at my soldier's head and looks along +Z, so aside is the distance from the
        // line of the shot. A mate 1.2 m aside goes at 9 m but stays at 12 m, where he covers less
        // of the glass; at .5 aside he goes at 12 m too. Straight ahead he keeps .4, at 4 m as at
        // 18 m.
        mate.WarpPosition(match.Me.position + Vector3.UnitZ * ahead + Vector3.UnitX * aside);
        for (int frame = 0; frame < 20; frame++)
        {
            // Time has to pass between the calls of Keep, for a mate's opacity is given twenty
            // steps, .4 s in all, to settle. That is also why the comparison below allows .01.
            Loop.Step(.02f);
            view.Keep(match.Me, eye, Vector3.UnitZ, isAtScope: true);
        }
        Assert.Equal(opacity, OpacityOf(mate), .01f);
    }

    /// <summary>
    /// Distances count from my soldier along the camera's direction: -.8 is between the lens and
    /// him, .8 is beyond him. Only the mate inside him or before him goes; the one beside or beyond
    /// him stays, and my own soldier is whole in all four cases.
    /// </summary>
    [Theory, InlineData(0, 0, 0), InlineData(-.8f, 0, 0), InlineData(0, .8f, 1), InlineData(.8f, 0, 1)]
    public void A_mate_who_stands_in_my_soldier_or_hides_him_is_not_shown(float beyondHim, float besideHim, float opacity)
    {
        using var match = Settled();
        var (me, eye, mate) = (match.Me, GameCamera.Current!.Object, match.Bots.First(match.Me.IsSameTeam));
        for (int frame = 0; frame < 20; frame++)
        {
            var away = Vector3.Normalize((me.position - eye.Position) with { Y = 0 });
            mate.WarpPosition(me.position + away * beyondHim + Vector3.Cross(away, Vector3.UnitY) * besideHim);
            match.Frames();
        }
        Assert.Equal((opacity, 1), (MathF.Round(OpacityOf(mate), 2), OpacityOf(me)));
    }

    [Fact]
    public void A_mate_close_by_in_my_line_of_fire_goes_with_his_name_and_comes_back_but_an_enemy_stays()
    {
        using var match = Settled();
        var eye = GameCamera.Current!.Object;
        var (mate, enemy) = (match.Bots.First(match.Me.IsSameTeam), match.Bots.First(bot => !match.Me.IsSameTeam(bot)));
        // The order matters. The mate at 2 m is whole until the fire key is pressed, and the key
        // then stays down for all that follows. So the mate at 8 m and the enemy at 2 m are also
        // judged during fire, and the first of them shows that the same mate comes back.
        Assert.Equal(1, Standing(mate, ahead: 2));
        Input.FeedKey(Key.MouseLeft, true);
        Assert.Equal(0, Standing(mate, ahead: 2));
        Assert.False(mate.myTraceUI.Single(mark => mark.uiType == ETraceUIType.HP).dynamicHelper!.IsShown);
        Assert.Equal(1, Standing(mate, ahead: 8));
        Assert.Equal(1, Standing(enemy, ahead: 2));

        float Standing(CharacterHuman one, float ahead)
        {
            for (int frame = 0; frame < 20; frame++)
            {
                // He is put before the camera on each frame, since it may move when the firing
                // starts, and he would otherwise drift out of the line.
                one.WarpPosition((eye.Position + eye.Forward * ahead) with { Y = match.Me.position.Y });
                match.Frames();
            }
            return OpacityOf(one);
        }
    }

    // Where the camera finds no way past him.
    [Theory, InlineData(.5f, 2.5f, 0), InlineData(1.1f, 2.5f, 0), InlineData(1.1f, .8f, 1), InlineData(1.5f, 2.5f, 1)]
    public void An_enemy_at_the_lens_is_not_shown_and_behind_my_back_he_goes_sooner(float ahead, float toMe, float opacity)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Play(1);
        var (view, eye) = (new ClearView(), match.Me.HeadPosition - Vector3.UnitZ * toMe);
        for (int frame = 0; frame < 20; frame++)
        {
            duel.Bot.WarpPosition(duel.Bot.position + eye + Vector3.UnitZ * ahead - duel.Bot.HeadPosition);
            match.Frames();
            // Called after the match's own frame, so that this view, with its chosen eye, has the
            // last word before the opacity is read.
            view.Keep(match.Me, eye, Vector3.UnitZ);
        }
        Assert.Equal(opacity, OpacityOf(duel.Bot));
    }

    /// <summary>
    /// He stands to the left of the camera. At 1 m ahead and 2.6 aside he is about 69 degrees off
    /// its direction, but near enough for his gun to matter, and goes. At (1.8, 1.6) he is about 42
    /// degrees off and stays, as he does at (3, 5), where he is nearly 6 m away.
    /// </summary>
    [Theory, InlineData(1, 2.6f, 0), InlineData(1.8f, 1.6f, 1), InlineData(3, 5, 1)]
    public void Of_a_mate_beside_the_picture_no_gun_reaches_into_it(float ahead, float aside, float opacity)
    {
        using var match = Settled();
        var (eye, mate) = (GameCamera.Current!.Object, match.Bots.First(match.Me.IsSameTeam));
        for (int frame = 0; frame < 20; frame++, match.Frames())
            mate.WarpPosition((eye.Position + eye.Forward * ahead - eye.Right * aside) with { Y = match.Me.position.Y });
        Assert.Equal(opacity, OpacityOf(mate));
    }

    [Theory, InlineData(true, false), InlineData(false, false), InlineData(true, true)]
    public void Whoever_runs_or_falls_into_the_view_of_a_fallen_player_is_not_shown(bool isMate, bool falls)
    {
        using var match = Settled();
        var eye = GameCamera.Current!.Object;
        var other = match.Bots.First(bot => match.Me.IsSameTeam(bot) == isMate);
        // The killer has to be an enemy other than the one who is moved, or with isMate false the
        // same bot could play both parts.
        var killer = match.Bots.First(bot => !match.Me.IsSameTeam(bot) && bot != other);
        match.Kill(match.Me, by: killer);
        match.Play(1.5f);
        if (falls) match.Kill(other, by: killer);
        for (int frame = 0; frame < 12; frame++)        // then he lies lower
        {
            // Placed anew on each frame, because the camera of a fallen player may still be
            // moving; .8 below the lens brings his body right up to it.
            other.WarpPosition(eye.Position - Vector3.UnitY * .8f);
            match.Frames();
        }
        Assert.Equal(0, OpacityOf(other));
        match.Until(() => !match.Me.IsDead());
        match.Play(.5f);
        Assert.Equal(1, OpacityOf(other));
    }

    [Fact]
    public void A_fallen_one_is_not_shown_while_I_stand_in_him()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Kill(duel.Bot, by: match.Me);
        match.Play(2);
        var place = match.Me.position;
        Assert.Equal(1, duel.Bot.BodyRenderer!.Opacity);
        // The body is found by its first bone, as it may have come to lie away from the spot where
        // the bot stood. The height stays that of my soldier's own place, so that he stands in the
        // body and does not sink to the bone.
        match.Me.WarpPosition(((Puppet)duel.Bot.BodyRenderer).Bones[0].Position with { Y = place.Y });
        match.Play(.3f);
        Assert.Equal(0, duel.Bot.BodyRenderer.Opacity);
        match.Me.WarpPosition(place);
        match.Play(.3f);
        Assert.Equal(1, duel.Bot.BodyRenderer.Opacity);
    }
}
