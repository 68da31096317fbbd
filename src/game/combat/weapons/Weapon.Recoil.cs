using System.Numerics;

namespace Game;

// Only my own weapon kicks: it moves the camera, and spreads the next shots.
public partial class Weapon
{
    [Stored] public Recoil[] recoilList = [new(), new(), new(), new()];     // by RecoilType
    public float recoilSpreadAngle;

    // Directions that the record leaves off keep what the template gave them.
    public void SetRecoilInfo(RecoilInformation? rInfo)
    {
        if (rInfo == null) return;
        SetRecoil(RecoilType.Up, rInfo.upRecoil);
        SetRecoil(RecoilType.Side, rInfo.sideRecoil);
        SetRecoil(RecoilType.Back, rInfo.backRecoil);
        SetRecoil(RecoilType.Spread, rInfo.spreadRecoil);
    }

    void SetRecoil(RecoilType type, s_Recoil settings)
    {
        if (!settings.enable) return;
        var channel = recoilList[(int)type];
        (channel.enable, channel.recoilType, channel.recoilInfo) = (true, type, settings);
    }

    public void RecoilOccur()
    {
        foreach (var channel in recoilList)
            if (channel.enable) channel.OccurRecoil();
    }

    // One physics step. Answers the camera's pitch, yaw and way back.
    public Vector3 RecoilRoutine()
    {
        var kick = Vector3.Zero;
        foreach (var channel in recoilList)
        {
            if (!channel.enable) continue;
            float value = channel.RecoilUpdate();
            switch (channel.recoilType)
            {
                case RecoilType.Up: kick.X = -value; break;
                case RecoilType.Side: kick.Y = value; break;
                case RecoilType.Back: kick.Z = value; break;
                case RecoilType.Spread: recoilSpreadAngle = value; break;
            }
        }
        return kick;
    }

    // The scale of the cross-hair, which is tuned to the sideways kick.
    public float GetMaxSpreadAngle() => recoilList[(int)RecoilType.Side].recoilInfo.maxIncrease;
}
