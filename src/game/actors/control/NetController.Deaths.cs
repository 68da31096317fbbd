/*
 * Books a kill in PvP. The death notice carries neither damage type nor weapon, so damageT and
 * weaponT from the last damage notice fill in, and that notice has to be handled first.
 */
namespace Game;

// The server says that this controller's character has killed somebody.
public partial class NetController
{
    void _ActorDeadInfo(GameCharacter character, Packet packet)
    {
        if (!Util.IsPVPModePlay()) return;
        packet.Read(out uint victimID);
        // Unused, but read so that the hit box comes from the right byte.
        packet.Read(out byte _);
        packet.Read(out byte hitBox);
        packet.Read(out byte _);
        if (Util.GetPlayer(victimID) is not { } victim) return;
        if (victim.GameCharacter != null) victim.GameCharacter._ProcessDead(null);
        KillScore.Book(victim, Util.GetPlayer(character.uNetId), damageT, (EHitBox)hitBox, weaponT);
        if (character.IsMyPlayerActor()) WebProtocols.Report();
    }
}
