/*
 * Sets each arm's distance from the centre along its own axis, from the spread that the caller
 * passes to ControlRecoil_UI. Tick changes fMagniOffset by key when cheats are enabled, which
 * shows at the next call and in Absolute mode alone.
 */
namespace Game;

// Spreads the four arms of a cross-hair as far as the shots scatter.
public sealed class RecoilHelper : Component
{
    public enum ERecoil_Dir { North, South, West, East }
    public enum ERecoilMatch { Relative, Absolute, None }

    [Stored]
    public sealed class Recoil_UI
    {
        public SceneObject objDir;
        public ERecoil_Dir eDir;
    }

    [Stored] public Recoil_UI[] recoilUI = [];
    [Stored] public ERecoilMatch eMatchType = ERecoilMatch.Absolute;
    [Stored] public float fMinDist = 22, fMaxlDist = 100;
    [Stored] public float fMagniOffset = 20;        // pixels for a degree

    public void ControlRecoil_UI(float current, float max)
    {
        // Relative adds a part of fMaxlDist to the least distance: 5 of 10 gives 22 + 50 = 72, and
        // the full spread 122. Absolute with 1.5 gives 22 + 30 = 52. A max of 0 falls through to
        // the bare 22, without a division.
        float reach = fMinDist + eMatchType switch
        {
            ERecoilMatch.Relative when max > 0 => fMaxlDist * current / max,
            ERecoilMatch.Absolute => fMagniOffset * current,
            _ => 0,
        };
        foreach (var arm in recoilUI)
        {
            var at = arm.objDir.LocalPosition;
            var next = arm.eDir switch
            {
                ERecoil_Dir.North => at with { Y = reach },
                ERecoil_Dir.South => at with { Y = -reach },
                ERecoil_Dir.West => at with { X = -reach },
                _ => at with { X = reach },
            };
            if (next != at) arm.objDir.LocalPosition = next;
        }
    }

    // Developers tune the spread while they play.
    protected override void Tick()
    {
        bool more = Input.Down(Key.Z), less = Input.Down(Key.X);
        if (!more && !less || Input.TextFocus != null || !Util.IsMobileConfig("ENABLE_CHEAT")) return;
        // More wins if both keys are down; going down in whole steps from 20 ends at 1.
        if (more) fMagniOffset++;
        else if (fMagniOffset > 1) fMagniOffset--;
        Log.Warn("Recoil MagniOffset = " + fMagniOffset);
    }
}
