/*
 * Holds limits, item codes and markers for missing values that belong to no single area of the
 * game.
 */
using System.Numerics;

namespace Game;

// The constants that the whole game shares.
public static partial class GLOBAL
{
    public const int MaxUnLockIndex = 49;
    public const int MAX_USER_LEVEL = 96;
    public const int INVALID_VALUE = 0;
    public const float UNLIMIT_VALUE = 100000000;
    /// <summary>
    /// The one argument fills every component. 1e8 fits a float exactly, so comparing with the
    /// marker for equality works; a zero vector stays a valid value.
    /// </summary>
    public static readonly Vector2 INVALID_VECTOR2 = new(1e8f);
    public static readonly Vector3 INVALID_VECTOR3 = new(1e8f);
    public static readonly Quaternion INVALID_QUATERNION = new(1e8f, 1e8f, 1e8f, 1e8f);
    public const float HEATBEAT_TIME = 30;
    public const int MAX_SKILL_COUNT = 2;
    public const int GUNSKILL_INDEX = 999;
    public const string ITEMCODE_GRENADE = "KZ200001";
    public const string ITEMCODE_GRENADE_S = "KZ200002";
    public const string ITEMCODE_GOLD = "FG05701";
    public const int MAX_KDA = 999;
    public const float SEASON_RESET_DELAY_TIME = 600;
    public const float SEASON_RESET_TIME = 3600;
}
