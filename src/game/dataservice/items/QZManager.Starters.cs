namespace Game;

public sealed partial class QZManager
{
    public const string StarterRifle = "AR00501", StarterSniper = "AS01101";

    // Everybody keeps these, so that nobody is ever without weapons.
    public static bool IsStarter(string itemcode) => itemcode is StarterRifle or StarterSniper;

    // The weapons that a new player begins with: two for the soldier, one for the mercenary. What is not there stays as it is.
    public static void FindWeaponEquipInfo(List<WeaponInven> invens, ref WeaponInven master1, ref WeaponInven master2,
        ref WeaponInven mercenary1)
    {
        Find(StarterRifle, 0, ref master1);
        Find(StarterSniper, 0, ref master2);
        Find(StarterSniper, 1, ref mercenary1);

        void Find(string code, int passOver, ref WeaponInven weapon)
        {
            foreach (var owned in invens)
            {
                if (owned.itemcode != code || passOver-- > 0) continue;
                weapon = owned;
                return;
            }
        }
    }
}
