/*
 * Offers calls for vibration; their bodies here are empty.
 */
namespace Game;

public static partial class QZ_Vibration
{
    public static void InitialVibration() { }
    public static void DisableVibration() { }
}
