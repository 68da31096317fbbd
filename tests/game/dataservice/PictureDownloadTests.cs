/*
 * Checks that pictures are downloaded, kept and shared, and that digits are drawn with the right
 * sprites. A small web server on this machine counts the requests it gets, so a test can tell a
 * stored picture from one fetched anew. Downloads finish while client.Until runs frames, so a test
 * waits there before it looks at a widget or the store.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Servers;

namespace Game.Tests;

/// Pictures that come from a web server.
public sealed class PictureDownloadTests : WebTest, IDisposable
{
    const string Png = "iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAYAAAD0In+KAAAADklEQVR4nGP4z8DwH4QBEfcD/ePF9e8AAAAASUVORK5CYII=";

    int sent;
    readonly LoopbackServer server;

    /// <summary>
    /// Every name but "gone" returns the same bytes, so only the count and the identity of the
    /// textures tell downloads apart. The constructor waits on Result because it cannot be
    /// asynchronous.
    /// </summary>
    public PictureDownloadTests() => server = LoopbackServer.Start(app => app.MapGet("/{name}", (string name) =>
    {
        sent++;
        return name == "gone" ? Results.NotFound() : Results.Bytes(Convert.FromBase64String(Png));
    })).Result;

    /// <summary>
    /// Naming IDisposable again on the class makes xUnit's call land here. The plain Dispose()
    /// below is the inherited one, since an explicit implementation cannot be called by its simple
    /// name, so it does not recurse.
    /// </summary>
    void IDisposable.Dispose()
    {
        server.DisposeAsync().AsTask().Wait();
        Dispose();
    }

    Texture? Ask(Picture widget, string name)
    {
        // The flag is kept apart from the texture because null is a proper answer for a failed
        // download.
        var (told, got) = (false, (Texture?)null);
        data.RequestTexture2D("1234", widget, $"{server.Url}/{name}", (_, texture) => (told, got) = (true, texture));
        data.RequestTexture2D("1234", widget, $"{server.Url}/{name}", null);     // the second changes nothing
        client.Until(() => told);
        return got;
    }

    [Fact]
    public void A_picture_comes_once_and_one_that_failed_is_asked_for_again()
    {
        var widget = new SceneObject("face").Add<Picture>();
        Assert.Null(Ask(widget, "gone"));
        Assert.Null(widget.Texture);
        var face = Ask(widget, "face");
        Assert.Equal((2, face), (face!.Width, widget.Texture));
        Assert.Same(face, Ask(widget, "face"));
        Assert.NotSame(face, Ask(widget, "other"));
        // One request each for gone, face and other; neither the doubled calls nor the repeated
        // face reached the server.
        Assert.Equal(3, sent);
    }

    [Fact]
    public void A_widget_that_has_gone_stands_in_nobodys_way()
    {
        var first = new SceneObject("face").Add<Picture>();
        data.RequestTexture2D("1234", first, $"{server.Url}/face", (_, _) => Assert.Fail("nobody is there to be told"));
        first.Object.DestroyNow();
        // The download must still end in the store after its widget has gone, so that the next
        // widget can have the picture.
        client.Until(() => registry.TextureStore.Count > 0);
        Assert.NotNull(Ask(new SceneObject("face").Add<Picture>(), "face"));
    }

    /// <summary>
    /// The first sprite takes the last digit, so 305 gives 5, 0, 3 and two empty names. Zero still
    /// draws one digit, and of 1234567 only the last five digits fit.
    /// </summary>
    [Theory]
    [InlineData(305, "64_5 64_0 64_3  ")]
    [InlineData(0, "64_0    ")]
    [InlineData(1234567, "64_7 64_6 64_5 64_4 64_3")]
    public void Numbers_are_written_from_their_last_digit_on(int number, string names)
    {
        var digits = new Sprite[5];
        for (int i = 0; i < digits.Length; i++) digits[i] = new SceneObject("digit").Add<Sprite>();
        QZManager.SetImageFont(digits, number, EImageFontSize.Score);
        Assert.Equal(names, string.Join(' ', Array.ConvertAll(digits, digit => digit.SpriteName)));
    }

    [Fact]
    public void The_exit_window_fetches_its_picture_once()
    {
        var window = BlankWidgets.Screen<Pop_Exit>();
        window.EnterPopUp($"{server.Url}/event", "", "");
        client.Until(() => window.targettexture.Texture != null);
        window.Bt_Cancle();
        window.EnterPopUp($"{server.Url}/other", "", "");
        // Gives a second request time to start, so that a count of 1 means something.
        client.Frames(5);
        Assert.Equal((1, 2), (sent, window.targettexture.Texture!.Width));
    }
}
