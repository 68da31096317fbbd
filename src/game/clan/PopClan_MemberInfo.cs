/*
 * Keeps the first member list window created as the shared instance, until the registered reset
 * callback lets go of it.
 */
namespace Game;

// The members of a clan.
public partial class PopClan_MemberInfo : PopUpPage
{
    static PopClan_MemberInfo? first;
    static readonly bool reset = Statics.OnReset(() => first = null);
    public static PopClan_MemberInfo? instance => first == null ? null : first;

    protected override void Created()
    {
        if (first == null) first = this;
    }

    public void RemoveMemberInfo(long usn) { }
}
