using System.Globalization;

namespace Game;

public sealed partial class OV_XmlManager
{
    public sealed partial class OV_XmlDocument
    {
        // The text of a column, which may also be read as numbers, parted by ";".
        public sealed class OV_XmlElement(string text)
        {
            List<float>? values;    // most columns are never read so

            public string stringValue => text;
            public IReadOnlyList<float> readOnlyValues => values ??= Read(text);

            // Pieces that are no number are left out.
            static List<float> Read(string text)
            {
                var numbers = new List<float>();
                foreach (var piece in text.AsSpan().Split(XML.Separator))
                    if (float.TryParse(text.AsSpan(piece), NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
                        numbers.Add(number);
                return numbers;
            }
        }
    }
}
