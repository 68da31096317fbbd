/*
 * Checks that Alphabet has a letter for the characters of several languages, that Fonts measures
 * anew once it gets an alphabet, and that Korean syllables keep within their bounds.
 */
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
        // Joins the letters that were not found, so that a failure names them.
        Assert.Equal("", string.Concat(letters.Where(letter => Alphabet.Find(letter) == null)));
        Assert.Equal("", string.Concat(letters.Where(letter => Alphabet.Find(char.ToLowerInvariant(letter)) == null)));
    }

    /// Painting is warmed up beside the start of the game: one letter was another kind in all headings.
    [Fact]
    public void A_letter_that_was_measured_before_there_was_an_alphabet_is_of_it_afterwards()
    {
        // Fonts.Headings is shared by all tests, so it is put back even when the assertion fails.
        var alphabet = Fonts.Headings;
        try
        {
            Fonts.Headings = null;
            float before = Fonts.Advance(TextStyle.Banner, 'a');
            Fonts.Headings = Alphabet.Find;
            Assert.NotEqual(before, Fonts.Advance(TextStyle.Banner, 'a'));
        }
        finally { Fonts.Headings = alphabet; }
    }

    [Fact]
    public void Whatever_a_Korean_syllable_is_made_of_it_keeps_within_its_square()
    {
        const float Above = 1.12f, Below = -.14f;
        // Every fifth syllable is enough: 5 shares no factor with the 28 endings that a syllable
        // can have, so each ending still turns up.
        for (int syllable = 0xAC00; syllable <= 0xD7A3; syllable += 5)
        {
            var letter = Alphabet.Find(syllable)!;
            Assert.All(letter.Curves.SelectMany(curve => curve), at =>
                Assert.True(at.X > -.1f && at.X < letter.Advance && at.Y > Below && at.Y < Above, $"{(char)syllable} {at}"));
        }
    }
}
