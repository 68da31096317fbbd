namespace Game;

// Starts, rewinds and stops the tweens of several objects together. On a panel it also spreads the touch area over the whole screen.
public sealed class TweenHelper : Component
{
    [Stored] public SceneObject[] objTweenForReset = [];

    protected override void Created()
    {
        var shield = Object.Get<TouchArea>();
        if (shield != null && Object.Get<Panel>() != null) shield.Size = Screen.Size;
    }

    // From the beginning, in the direction that each was last made for.
    public void Reset() => ForEach(static tween =>
    {
        tween.Rewind();
        tween.Enabled = true;
    });

    public void PlayForward() => ForEach(static tween =>
    {
        tween.Rewind();
        tween.PlayForward();
    });

    public void StopAndInit() => ForEach(static tween =>
    {
        tween.Rewind();
        tween.Enabled = false;
    });

    void ForEach(Action<Tween> change)
    {
        foreach (var home in objTweenForReset)
        {
            if (home == null) continue;
            foreach (var component in home.Components)
                if (component is Tween tween) change(tween);
        }
    }
}

public static class TweenHelpers
{
    // Nothing happens to an object that has no helper.
    public static void RestartTweens(this SceneObject home)
    {
        if (home.Get<TweenHelper>() is var helper && helper != null) helper.Reset();
    }
}
