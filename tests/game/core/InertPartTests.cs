using System.Reflection;

namespace Game.Tests;

/// Classes that only keep a place: templates may carry them, and whoever calls them must get neither a fault nor a request.
public sealed class InertPartTests : WebTest
{
    [Theory]
    [InlineData(typeof(iOSWebView)), InlineData(typeof(GachaShopItem)), InlineData(typeof(UIKakaoInviteItem)), InlineData(typeof(MultiAct))]
    [InlineData(typeof(Mission_BaseProc)), InlineData(typeof(Mode.MissionCondition)), InlineData(typeof(Mode.AnnihilationCondition))]
    public void It_takes_any_call_and_nothing_follows(Type kind)
    {
        object part = kind.IsSubclassOf(typeof(Component))
            ? Placed.Create($"<{kind.Name} />").Components[0] : Activator.CreateInstance(kind)!;
        foreach (var method in kind.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
            method.Invoke(part, new object?[method.GetParameters().Length]);
        client.Frames(3);
        Assert.Empty(web.Queries);
        Assert.Empty(client.Problems);
    }
}
