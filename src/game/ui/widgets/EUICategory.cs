/*
 * Names the branch of a Category_info, which defaults to None.
 */
namespace Game;

public enum EUICategory
{
    Common = 0,
    Local = 1,
    WebView = 2,
    Count = 3,
    None = 4,
}
