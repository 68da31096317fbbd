namespace Game;

// Who has aimed at somebody close by, or at the ground, would run on with nothing but paving in his picture. While he runs his view
// rises again, unless he himself looks up or down.
public sealed class LevelView
{
    const float Deepest = 8, Highest = -10;         // degrees down
    const float Rate = 3.5f, Fastest = 45;          // of what is left, a second; degrees a second
    const float Patience = .3f, OwnTurn = .05f;     // seconds since he last turned it; degrees

    float last, turnedAt;

    public void Keep(CharacterHuman soldier)
    {
        ref var view = ref soldier.rViewRotation;
        bool isBusy = soldier.eActionState != EActionState.Idle || soldier.skillManager.IsInSkillState;
        if (!soldier.IsMoving() || isBusy || MathF.Abs(view.Pitch - last) > OwnTurn) turnedAt = Clock.Now;
        if (Clock.Now > turnedAt + Patience)
        {
            float over = view.Pitch - Math.Clamp(view.Pitch, Highest, Deepest);
            view.Pitch -= MathF.CopySign(MathF.Min(MathF.Abs(over) * Clock.Closing(Rate), Fastest * Clock.Delta), over);
        }
        last = view.Pitch;
    }
}
