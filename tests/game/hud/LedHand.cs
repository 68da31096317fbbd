using System.Numerics;

namespace Game.Tests;

/// A newcomer's: once a frame it does what the display tells him, half a second after he could read it. It aims well.
public sealed class LedHand : IDisposable
{
    const float Steadies = .2f;         // seconds, before he lets go of a shot
    const float Looks = 1.5f;           // seconds, before he runs ahead

    static readonly Key[] moveKeys = [Key.W, Key.A, Key.D, Key.S];

    /// Seconds.
    public float Reads = .5f;

    /// He heeds no key that he is shown, but turns to where the map shows an enemy, and runs ahead.
    public bool IsWilful;

    Key? tapped;
    Advice read;
    float readAt, inLensSince;

    static GameUI Hud => GameUI.instance!;

    /// `stays`: whatever it tells him, he does not run.
    public void Obey(CharacterHuman me, bool stays = false)
    {
        const float HandSpeed = 4, Glance = 60;       // degrees a frame; steps of the mouse
        if (Hud.Advice != read) (read, readAt) = (Hud.Advice, Clock.Now);
        bool hasRead = Clock.Now > readAt + Reads;
        LetGo();
        var enemy = Hud.Advice == Advice.Shoot ? Hud.InPlainView : null;
        var eye = Camera.Main!.Object.Position;
        if (enemy != null) me.rViewRotation.RotateToward((enemy.OpenPart(eye) ?? enemy.HeadPosition) - eye, HandSpeed);
        if (enemy == null || !Hud.LooksThroughScope || me.AimedAt != enemy) inLensSince = Clock.Now;
        bool letsGo = Clock.Now > inLensSince + Steadies;
        Input.FeedKey(Key.MouseLeft, enemy != null && hasRead && !letsGo);
        if (!hasRead || enemy != null || me.IsDead()) return;
        bool goesAhead = IsWilful && !stays && Hud.Advice is Advice.Run or Advice.Stay or Advice.None or Advice.Watch && !me.IsMoving();
        if (goesAhead && me.NearestEnemy() is var nearest && nearest != null) me.rViewRotation.RotateToward(nearest.HeadPosition - eye, HandSpeed);
        tapped = Hud.Advice switch
        {
            Advice.TurnRound => Key.Q,
            Advice.Stay when Hud.Next == Todo.FaceCover => Key.Q,
            Advice.Reload => Key.R,
            Advice.ChangeWeapon => Key.C,
            _ when goesAhead => Clock.Now > readAt + Looks ? Key.W : null,
            Advice.Run when !stays && Hud.controller.LeadKey is int slot && !me.IsMoving() => moveKeys[slot],
            _ => null,
        };
        if (tapped is Key key) Input.FeedKey(key, true);
        else if (Hud.objBeside.Active) Input.FeedMouse(new(MathF.CopySign(Glance, Hud.objBeside.LocalPosition.X), 0));
    }

    public void Dispose()
    {
        Input.FeedKey(Key.MouseLeft, false);
        LetGo();
    }

    void LetGo()
    {
        if (tapped is Key held) Input.FeedKey(held, false);
        tapped = null;
    }
}
