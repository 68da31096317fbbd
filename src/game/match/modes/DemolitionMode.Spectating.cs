namespace Game;

// Whoever has fallen watches his living mates until the next round. The round's closing shot has the picture to itself.
public partial class DemolitionMode
{
    const float FallenSeconds = 3, OwnGlance = 1.5f, Glance = .5f;      // the second leaves time to read who has killed him

    GameCharacter? seen;        // the player himself or whom he watches
    float seenFallenFor;

    // While the last man fights or the bomb burns, nobody is kept from seeing it.
    void LeaveTheFallen()
    {
        bool isNew = seen != SpectatingHelper.GetCameraTarget();
        seen = SpectatingHelper.GetCameraTarget();
        seenFallenFor = isNew || seen == null || !seen.IsDead() ? 0 : seenFallenFor + Clock.Delta;
        bool isBeingDecided = CountdownTime > 0 || LastOfMine != null;
        float longest = !isBeingDecided ? FallenSeconds : SpectatingHelper.IsSpectating ? Glance : OwnGlance;
        if (seenFallenFor < longest || SpectatingHelper.FindCharacter(true) == null) return;
        if (SpectatingHelper.IsSpectating) SpectatingHelper.CheckNextSpectating();
        else SpectatingHelper.StartSpectating(false);
    }

    public override void StopSpectating() => SpectatingHelper.StopSpectating();
}
