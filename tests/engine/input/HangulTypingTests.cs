using System.Text;
using Xunit;

namespace Engine.Tests;

public class HangulTypingTests
{
    [Theory] // '<' is the backspace key
    [InlineData("dkssud gktpdy", "안녕 하세요")]
    [InlineData("ekfrdmf", "닭을")]          // the joined final stays where a consonant follows
    [InlineData("ekfrl", "달기")]            // and is split where a vowel follows
    [InlineData("rkEk", "가따")]             // a consonant that ends no syllable
    [InlineData("dhkTdj", "왔어")]
    [InlineData("rrk", "ㄱ가")]
    [InlineData("kk", "ㅏㅏ")]
    [InlineData("QkfFl!1", "빨리!1")]         // capital letters without a second meaning
    [InlineData("dlfr<<<<k", "ㅏ")]
    [InlineData("rhk<k<<<", "")]
    [InlineData("a1<<", "")]
    public void Letters_make_syllables(string typed, string expected)
    {
        var composer = new HangulComposer();
        var text = new StringBuilder();
        foreach (char key in typed)
        {
            if (key == '<')
            {
                if (!composer.TakeBack()) text.Length--;
                continue;
            }
            bool taken = composer.Take(key, out char finished);
            if (finished != 0) text.Append(finished);
            if (!taken) text.Append(key);
        }
        if (composer.Composing != 0) text.Append(composer.Finish());
        Assert.Equal(expected, text.ToString());
    }
}
