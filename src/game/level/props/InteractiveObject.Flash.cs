namespace Game;

// Its rim lights up at a hit, and now and then as a hint that it can be shot.
public sealed partial class InteractiveObject
{
    const string RimColor = "_RimColor", RimPower = "_RimPower";
    const float FlashSetUpDelay = 2;
    const float UsualFrame = 1f / 60;       // the flash fades at any frame rate as it does at this one

    [Stored] public Renderer?[] rendererUseHitEffect = [];
    [Stored] public float hitEffectRedoValue = 500, hitEffectWhiteValue = -.5f;
    [Stored] public bool flashEffectEnable;
    [Stored] public float flashTime = 2;

    readonly List<(Material Material, Color Color, float Power)> usualRims = [];
    float flashPower;

    protected override void Created()
    {
        base.Created();
        Enabled = false;
    }

    Steps PrepareFlash()
    {
        yield return Wait.Seconds(firstSpwanTime + FlashSetUpDelay);
        foreach (var renderer in rendererUseHitEffect)
            if (renderer != null && renderer.Material is Material look && look.Shader == Shader.Character)
                usualRims.Add((look, look.GetColor(RimColor), look.GetFloat(RimPower)));
        while (flashEffectEnable && usualRims.Count > 0)
        {
            yield return Wait.Seconds(flashTime);
            Flash();
        }
    }

    void Flash()
    {
        if (usualRims.Count == 0) return;
        (flashPower, Enabled) = (hitEffectWhiteValue, true);
        ShowRims(flashing: true);
    }

    protected override void Tick()
    {
        flashPower += Clock.Delta * UsualFrame * hitEffectRedoValue;
        foreach (var rim in usualRims) Enabled &= flashPower < rim.Power;
        ShowRims(flashing: Enabled);
    }

    void ShowRims(bool flashing)
    {
        foreach (var (material, color, power) in usualRims)
        {
            material.SetColor(RimColor, flashing ? Color.White : color);
            material.SetFloat(RimPower, flashing ? flashPower : power);
        }
    }
}
