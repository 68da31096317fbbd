/*
 * Ties the name KakaoSendInfo.dat to a BaseApp whose Initialize does nothing.
 */
namespace Game;

public sealed partial class KakaoSendInfo() : BaseApp("KakaoSendInfo.dat")
{
    public override void Initialize() { }
}
