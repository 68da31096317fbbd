/*
 * Offers the member window to Only when it is created, so that other code can reach it through
 * instance.
 */
namespace Game;

// The members of a clan.
public partial class PopClan_MemberInfo : PopUpPage
{
    public static PopClan_MemberInfo? instance => Only<PopClan_MemberInfo>.Live;

    protected override void Created()
    {
        Only<PopClan_MemberInfo>.Offer(this);
    }

    public void RemoveMemberInfo(long usn) { }
}
