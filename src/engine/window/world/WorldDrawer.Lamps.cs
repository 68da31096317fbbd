using System;
using System.Numerics;

namespace Engine;

/// Lights that come and go: muzzles, blasts, floodlights. A picture has the few that matter most.
sealed partial class WorldDrawer
{
    const int MostLamps = LitPrograms.MostLamps;

    readonly Lamp[] lampsHere = new Lamp[MostLamps];
    readonly float[] lampShares = new float[MostLamps];
    readonly Vector4[] lamps = new Vector4[MostLamps * 2];
    int lampCount;

    /// Chooses the lamps that light most of what this camera sees: the player's own muzzle before one at the end of the street.
    void ChooseLamps(in CameraView view)
    {
        lampCount = 0;
        foreach (var lamp in Drawables.Lamps)
        {
            var at = lamp.Object.Position;
            if (lamp.Intensity <= 0 || lamp.Range <= 0 || !view.Sees(new Bounds(at, at).Grow(lamp.Range))) continue;
            float share = lamp.Intensity * lamp.Range / (lamp.Range + Vector3.Distance(at, view.Eye));
            int place = lampCount;
            for (; place > 0 && lampShares[place - 1] < share; place--)
                if (place < MostLamps) (lampsHere[place], lampShares[place]) = (lampsHere[place - 1], lampShares[place - 1]);
            if (place == MostLamps) continue;
            (lampsHere[place], lampShares[place]) = (lamp, share);
            lampCount = Math.Min(lampCount + 1, MostLamps);
        }
        Array.Clear(lamps);
        for (int i = 0; i < lampCount; i++)
        {
            var lamp = lampsHere[i];
            lamps[i * 2] = new(lamp.Object.Position - view.Eye, 1 / lamp.Range);
            lamps[i * 2 + 1] = new(Daylight.Linear(lamp.Color) * lamp.Intensity, 0);
        }
    }

    bool LampReaches(in Bounds box)
    {
        for (int i = 0; i < lampCount; i++)
            if (box.Distance(lampsHere[i].Object.Position) < lampsHere[i].Range) return true;
        return false;
    }
}
