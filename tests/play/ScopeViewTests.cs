/*
 * Each case goes through three stages of one match: the mouse button goes down, it is let go, and
 * then the deed follows. Each stage saves 12 pictures, one for every frame. The camera is on from
 * before the button goes down.
 */
using Game;
using Game.Tests;

namespace Play.Tests;

/// What the player sees frame by frame while he raises his scope, shoots, and does something else: SCOPES=FOLDER SCOPES_LEVEL=ffa_Desert ./test ScopeView
public sealed class ScopeViewTests
{
    const int Each = 12;        // frames

    [Theory, InlineData("loads", Key.R), InlineData("ducks", Key.Space), InlineData("runs", Key.A), InlineData("changes", Key.C), InlineData("falls", Key.None)]
    public void Frame_by_frame(string deed, Key key)
    {
        using var view = new ViewedMatch("SCOPES");
        var (match, me) = (view.Match, view.Match.Me);
        match.Hold(Key.C);
        match.Until(() => me.currentWeapon!.eType == EWeaponType.Sniper);
        match.Play(1);
        view.Camera.Enabled = true;
        Input.FeedKey(Key.MouseLeft, true);
        Keep("raises", Each);
        match.Play(.5f);
        Input.FeedKey(Key.MouseLeft, false);
        Keep("shoots", Each);
        Input.FeedKey(key, true);
        if (key == Key.None) match.Kill(me, match.Bots[0]);
        Keep(deed, Each);
        Input.FeedKey(key, false);

        void Keep(string name, int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                match.Frames();
                // Save takes the frame as it stands. Keep of the view would step the match once
                // more for each picture, and the sequence would lose frames.
                view.Save($"{deed}-{name}-{i:00}");
            }
        }
    }
}
