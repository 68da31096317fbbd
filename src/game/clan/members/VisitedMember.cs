namespace Game;

// A member of a clan that the player looks at before he joins: who he is, his post and what he has done for the clan.
public sealed class VisitedMember : Component
{
    [Stored] PlayerLine who;
    [Stored] Label post, season;
    [Stored] SceneObject leads;

    public void Show(ClanMemberInfo member)
    {
        who.Show(member.nickname, member.level, member.charItemCode);
        bool hasPost = (eClanPosition)member.position != eClanPosition.Member;
        (post.Text, season.Text) = (hasPost ? ClanUtil.GetPositionString(member.position) : "", member.season_AidPoint.Written());
        leads.Active = (eClanPosition)member.position == eClanPosition.Master;
    }
}
