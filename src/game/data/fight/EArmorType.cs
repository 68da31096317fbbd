/*
 * Numbers the places in Status.DamageWeight, whose length of 3 equals Count.
 */
namespace Game;

public enum EArmorType
{
    Mechanic = 0,
    Human = 1,
    Soul = 2,
    Count = 3,
}
