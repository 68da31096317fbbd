namespace Game;

// A projectile slows the character or weakens its attacks; one such debuff at a time.
public partial class GameCharacter
{
    const int Thousandths = 1000;

    public readonly Status backupStatus = new();        // as it was at the start
    public bool bDebuffing;
    public float inPoisonAt = float.NegativeInfinity;       // in the gas itself; who has left it stays poisoned and weak for a while

    public override void SpecialBuffExcute(DeBuffSpecial debuff)
    {
        if (bDebuffing || debuff is { debuffMovingRate: 0, debuffOffenceRate: 0 }) return;
        RunIfShown(Suffer(debuff.debuffMovingRate, debuff.debuffOffenceRate, debuff.durationTime));
    }

    // A rate of 0 leaves that side alone.
    Steps Suffer(float movingRate, float offenceRate, float seconds)
    {
        SetDebuffing(true);
        bool tells = offenceRate != 0 && IsMyPlayerActor();
        int? told = null;
        if (movingRate != 0) SetSpeedRate(movingRate);
        if (offenceRate != 0 && Status != null) Array.Fill(Status.DamageWeight, (int)(offenceRate * Thousandths));

        for (float elapsed = Clock.Delta; elapsed <= seconds && !IsDead(); elapsed += Clock.Delta)
        {
            if (tells) told = TellWeakened(told, seconds - elapsed);
            yield return Wait.Frame;
        }
        if (tells && IsDead()) TellWeakened(told, 0);

        if (movingRate != 0) SetSpeedRate(1);
        if (offenceRate != 0 && Status != null) backupStatus.DamageWeight.CopyTo(Status.DamageWeight, 0);
        SetDebuffing(false);
    }

    // Else he would only wonder at his small numbers. The line goes when he is out of the gas, or the gas is gone. `told`: its number, if it is shown.
    int? TellWeakened(int? told, float seconds)
    {
        const int WeakenedText = 28892;
        const float NextPulse = .7f;        // in the gas he is soon weakened again, and the line stays
        bool isInside = !IsDead() && Clock.Now < inPoisonAt + NextPulse;
        var hud = GameUI.instance;
        if (isInside == (told != null) || hud == null) return told;
        if (!isInside && hud.uiNews.Number == told) hud.uiNews.SetVisible(false);
        if (!isInside) return null;
        hud.uiNews.ShowMessage(Text(WeakenedText), seconds + NextPulse, float.MaxValue);
        return hud.uiNews.Number;
    }

    void SetDebuffing(bool on)
    {
        bDebuffing = on;
        if (IsMyPlayerActor()) SetDeBuff(on);
    }
}
