namespace Game;

public sealed partial class QZManager
{
    // The weapons that a new player begins with: two for the soldier, one for the mercenary. What is not there stays as it is.
    public static void FindWeaponEquipInfo(List<WeaponInven> invens, ref WeaponInven master1, ref WeaponInven master2,
        ref WeaponInven mercenary1)
    {
        Find("AR00501", 0, ref master1);
        Find("AS01101", 0, ref master2);
        Find("AS01101", 1, ref mercenary1);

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
