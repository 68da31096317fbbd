/*
 * Fills the card from the killer's present state and switches it on last, so that it appears
 * complete.
 */
namespace Game;

// Tells of a deadly shot.
public sealed class KillerCard : Component
{
    const string GrenadePicture = "GunType05";

    [Stored] Sprite edge, face, gun;
    [Stored] Label words, gunName, withWhom;
    [Stored] SceneObject others;

    public void Show(Player killer, string text, string whoElse = "")
    {
        Object.Active = false;      // its tweens begin anew
        (others.Active, withWhom.Text) = (whoElse != "", whoElse);
        (words.Text, face.SpriteName) = (text, UIUtil.GetCharIcon(killer, "Slot"));
        var he = killer.GameCharacter;
        // A thrown kill shows the grenade picture and no gun name; without a character it counts
        // as not thrown.
        bool threw = he != null && he.bSkillshot;
        gun.SpriteName = threw ? GrenadePicture : UIUtil.GetGunIcon(killer, "_m");
        gunName.Text = threw || he == null || he.currentWeapon == null ? "" : UIUtil.GetGunName(he.currentWeapon.iFactoryIndex);
        // My own player counts as a friend in any mode, others just in team play.
        bool isFriend = killer == Registry.MyPlayer || Util.IsTeamPlay() && TeamTint.IsMySide(killer.TeamID);
        edge.Color = isFriend ? Theme.Sky : Theme.Ember;
        Object.Active = true;
    }
}
