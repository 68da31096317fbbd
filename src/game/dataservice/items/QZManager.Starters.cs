namespace Game;

public sealed partial class QZManager
{
    public const string StarterRifle = "AR00501", StarterSniper = "AS01101";

    // How many of the kind everybody begins with. He keeps them, so that he is never without weapons; later ones he may sell.
    public static int StartersOf(string itemcode) => itemcode switch { StarterRifle => 1, StarterSniper => 2, _ => 0 };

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
