namespace Game;

// Its rim lights up at a hit, and now and then as a hint that it can be shot.
public sealed partial class InteractiveObject
{
    // A rim as it is between flashes.
    readonly record struct s_HitEffectShaderInfoInteractiveObject(Material mat, Color color, float RimPower);

    const string RimColor = "_RimColor", RimPower = "_RimPower";
    const float FlashSetUpDelay = 2;
    const float UsualFrame = 1f / 60;       // the flash fades at any frame rate as it does at this one

    [Stored] public Renderer?[] rendererUseHitEffect = [];
    [Stored] public float hitEffectRedoValue = 500, hitEffectWhiteValue = -.5f;
    [Stored] public bool flashEffectEnable;
    [Stored] public float flashTime = 2;

    readonly List<s_HitEffectShaderInfoInteractiveObject> sHEShaderInfo = [];
    float flashPower;

    bool bWhiteEffect => sHEShaderInfo.Count > 0;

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
                sHEShaderInfo.Add(new(look, look.GetColor(RimColor), look.GetFloat(RimPower)));
        while (flashEffectEnable && bWhiteEffect)
        {
            yield return Wait.Seconds(flashTime);
            Flash();
        }
    }

    void Flash()
    {
        if (!bWhiteEffect) return;
        (flashPower, Enabled) = (hitEffectWhiteValue, true);
        ShowRims(flashing: true);
    }

    protected override void Tick()
    {
        flashPower += Clock.Delta * UsualFrame * hitEffectRedoValue;
        foreach (var rim in sHEShaderInfo) Enabled &= flashPower < rim.RimPower;
        ShowRims(flashing: Enabled);
    }

    void ShowRims(bool flashing)
    {
        foreach (var (material, color, power) in sHEShaderInfo)
        {
            material.SetColor(RimColor, flashing ? Color.White : color);
            material.SetFloat(RimPower, flashing ? flashPower : power);
        }
    }
}
