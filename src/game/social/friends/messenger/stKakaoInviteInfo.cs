/*
 * Holds no data; it only types the parameter of UIKakaoInviteItem.SetItem.
 */
namespace Game;

public sealed class stKakaoInviteInfo { }
