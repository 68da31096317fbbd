/*
 * Turns experience into a level, a percentage and a bar that grows from one fill to another. Show
 * must set from and to first; Tick then moves the bar between them.
 */
namespace Game;

// The player's level after a match: the bar fills by what that has brought.
public sealed class LevelProgress : Component
{
    const int LevelText = 22125;
    const float Delay = .6f, Seconds = .9f;

    [Stored] Sprite rank, stars, before, now;
    [Stored] Label level, share;

    float from, to, shownFor;

    public void Show(int expBefore, int gained)
    {
        int exp = expBefore + gained, reached = QZManager.GetLevelFromExp(EExpType.User, exp);
        to = QZManager.GetExpPercentFromExp(EExpType.User, exp) * .01f;
        // After a rise in level the bar starts empty: from 80% to 20% of the next level it runs 0
        // to .2.
        from = reached > QZManager.GetLevelFromExp(EExpType.User, expBefore) ? 0 : QZManager.GetExpPercentFromExp(EExpType.User, expBefore) * .01f;
        level.Text = $"{Text(LevelText)} {reached}";
        share.Text = $"{to * 100:0}%";
        UIUtil.GetCurrRankTierAuto(false, reached, 0, 0, 0, rank, stars, null, null, null, false);
        (before.FillAmount, now.FillAmount, shownFor) = (from, from, 0);
    }

    // By the real clock: the match stands still.
    protected override void Tick()
    {
        float share = Math.Clamp(((shownFor += Clock.RealDelta) - Delay) / Seconds, 0, 1);
        // Fast at first, then slowing: halfway through the time, .5 * 1.5 = .75 of the way is
        // done.
        now.FillAmount = from + (to - from) * share * (2 - share);
    }
}
