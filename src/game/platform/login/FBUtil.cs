/*
 * Turns the social network's raw JSON into the names, picture and friends that FacebookPlugin
 * keeps, and loads a picture from its address. One profile answer holds all three, so the same
 * text goes through each reader in turn.
 */
namespace Game;

// Reads what the social network answers about the player.
public static class FBUtil
{
    /// <summary>
    /// Both keys are put in whatever the answer holds, and TakeProfile indexes them without a test.
    /// </summary>
    public static Dictionary<string, string> DeserializeJSONProfile(string response)
    {
        JsonTree.Read(response, out var tree);
        return new() { ["first_name"] = tree["first_name"].Text, ["last_name"] = tree["last_name"].Text };
    }

    // Its "url" is the picture's address.
    public static JsonTree DeserializeJSONPicture(string response)
    {
        JsonTree.Read(response, out var tree);
        return tree["picture"]["data"];
    }

    public static List<stFacebookFriendInfo> DeserializeJSONFriends(string response)
    {
        JsonTree.Read(response, out var tree);
        var friends = new List<stFacebookFriendInfo>();
        foreach (var friend in tree["friends"]["data"].Items) friends.Add(new() { id = friend["id"].Text, name = friend["name"].Text });
        return friends;
    }

    public static Steps DownloadPicture(string url, Action<Texture?> onComplete)
    {
        var call = HttpCall.Get(url);
        yield return Wait.For(call);
        // A failed call still answers, with null, so the caller is not left waiting.
        onComplete(call.Error == null ? Texture.Load(call.Bytes) : null);
    }
}
