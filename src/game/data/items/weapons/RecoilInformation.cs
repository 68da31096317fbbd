namespace Game;

// How a weapon kicks. The first three move the view, the last one spreads the shots.
[Stored]
public sealed class RecoilInformation
{
    public s_Recoil upRecoil, sideRecoil, backRecoil, spreadRecoil;
}
