using System.Linq;
using Art;

namespace Game.Tests;

public class HeadingLetterTests
{
    [Theory]
    [InlineData("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789 .,:!?-+/'()%")]
    [InlineData("ÁÉÍÓÚÑÜ¡¿")]
    [InlineData("ÃÕÇÂÊÔÀ")]
    [InlineData("АБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯ")]
    [InlineData("가뷁힣")]
    public void Headings_are_written_in_our_own_letters_in_every_language(string letters)
    {
        Assert.Equal("", string.Concat(letters.Where(letter => Alphabet.Find(letter) == null)));
        Assert.Equal("", string.Concat(letters.Where(letter => Alphabet.Find(char.ToLowerInvariant(letter)) == null)));
    }

    [Fact]
    public void Whatever_a_Korean_syllable_is_made_of_it_keeps_within_its_square()
    {
        const float Above = 1.12f, Below = -.14f;
        for (int syllable = 0xAC00; syllable <= 0xD7A3; syllable += 5)
        {
            var letter = Alphabet.Find(syllable)!;
            Assert.All(letter.Curves.SelectMany(curve => curve), at =>
                Assert.True(at.X > -.1f && at.X < letter.Advance && at.Y > Below && at.Y < Above, $"{(char)syllable} {at}"));
        }
    }
}
