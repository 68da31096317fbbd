namespace Game;

// The kick of a weapon in one direction: shots add to it, and it dies away ever faster after the last one.
[Stored]
public sealed class Recoil
{
    public bool enable;
    public s_Recoil recoilInfo;
    public RecoilType recoilType = RecoilType.Count;
    [RunTime] public float increase;
    [RunTime] public float decStartTime;        // seconds since the last shot
    [RunTime] public bool bOccur;

    public void OccurRecoil()
    {
        increase = MathF.Min(increase + recoilInfo.increaseForce, recoilInfo.maxIncrease);
        decStartTime = 0;
        bOccur = true;
    }

    // One physics step; answers what is left.
    public float RecoilUpdate()
    {
        if (!bOccur) return 0;
        decStartTime = MathF.Min(decStartTime + Clock.StepDelta, recoilInfo.decAccelTime);
        float ramp = recoilInfo.decAccelTime > 0 ? decStartTime / recoilInfo.decAccelTime : 1;
        increase = MathF.Max(0, increase - recoilInfo.decValue * (recoilInfo.accelCurve?.At(ramp) ?? 1));
        bOccur = increase > 0;
        return increase;
    }
}
