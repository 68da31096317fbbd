namespace Game;

// A projectile slows the character or weakens its attacks; one such debuff at a time.
public partial class GameCharacter
{
    const int Thousandths = 1000;

    public readonly Status backupStatus = new();        // as it was at the start
    public bool bDebuffing;

    public override void SpecialBuffExcute(DeBuffSpecial debuff)
    {
        if (bDebuffing || debuff is { debuffMovingRate: 0, debuffOffenceRate: 0 }) return;
        RunIfShown(Suffer(debuff.debuffMovingRate, debuff.debuffOffenceRate, debuff.durationTime));
    }

    // A rate of 0 leaves that side alone.
    Steps Suffer(float movingRate, float offenceRate, float seconds)
    {
        SetDebuffing(true);
        if (offenceRate != 0 && IsMyPlayerActor()) TellWeakened(seconds);
        if (movingRate != 0) SetSpeedRate(movingRate);
        if (offenceRate != 0 && Status != null) Array.Fill(Status.DamageWeight, (int)(offenceRate * Thousandths));

        for (float elapsed = Clock.Delta; elapsed <= seconds && !IsDead(); elapsed += Clock.Delta) yield return Wait.Frame;

        if (movingRate != 0) SetSpeedRate(1);
        if (offenceRate != 0 && Status != null) backupStatus.DamageWeight.CopyTo(Status.DamageWeight, 0);
        SetDebuffing(false);
    }

    // Else he would only wonder at his small numbers.
    static void TellWeakened(float seconds)
    {
        const int WeakenedText = 28892;
        const float NextPulse = .6f;        // in the gas he is soon weakened again, and the line stays
        if (GameUI.instance is var hud && hud != null) hud.uiNews.ShowMessage(Text(WeakenedText), seconds + NextPulse, float.MaxValue);
    }

    void SetDebuffing(bool on)
    {
        bDebuffing = on;
        if (IsMyPlayerActor()) SetDeBuff(on);
    }
}
