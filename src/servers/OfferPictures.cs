/*
 * Answers requests for an offer's picture with a PNG made in memory. Answer looks in `painted`
 * first; on a miss it takes the package from the content, lets Paint draw it and Png encode it,
 * and keeps the bytes, which nothing here drops again. AddressOf writes addresses for the route in
 * Map, so the two must change together.
 */
using System;
using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using Engine;
using Game;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Servers;

/// The pictures of offers: what lies in a package, painted when somebody first asks for it.
static class OfferPictures
{
    const int Width = 600, Height = 340, Most = 5;

    /// <summary>
    /// Requests run side by side. Two that miss at the same moment both paint, and the later result
    /// replaces the earlier.
    /// </summary>
    static readonly ConcurrentDictionary<int, byte[]> painted = new();

    /// The part before the number names the market, which the client looks for.
    public static string AddressOf(string host, int package) => $"http://{host}/offers/aos/{package}.png";

    public static void Map(WebApplication app, ServerContent content) =>
        app.MapGet("/offers/{market}/{package:int}.png", (HttpContext context, int package) => Answer(context, content, package));

    static async Task Answer(HttpContext context, ServerContent content, int package)
    {
        if (!painted.TryGetValue(package, out var picture))
        {
            // Unknown numbers are not remembered, so the dictionary holds only packages that
            // exist.
            var record = content.Package(package);
            if (record == null)
            {
                context.Response.StatusCode = StatusCodes.Status404NotFound;
                return;
            }
            painted[package] = picture = Png(Paint(content, record));
        }
        context.Response.ContentType = "image/png";
        await context.Response.Body.WriteAsync(picture);
    }

    // The first thing stands large in the light, the others in a row below it.
    static Artwork Paint(ServerContent content, ovItemPackageInfo package)
    {
        var centre = new Vector2(Width / 2f, 125);
        var art = new Artwork(Width, Height, 1).Paint(point =>
        {
            // The light falls from 1 at the centre to 0 at 330 pixels (600 * .55). Stripes are 36
            // wide along X + Y/2: at Y = 0, X = 40 lies in dark band 1 and X = 80 in bright band
            // 2.
            float light = MathF.Max(0, 1 - (point - centre).Length() / (Width * .55f)),
                stripe = (int)((point.X + point.Y * .5f) / 36) % 2 == 0 ? .025f : 0;
            return new(.07f + .45f * light * light + stripe, .1f + .34f * light * light + stripe, .15f + .14f * light + stripe, 1);
        });
        // Parts without an item or a picture drop out before Take, so they use up none of the five
        // places.
        var things = package.PackageData.Select(part => content.Find<ovItemInfo>(Util.GetFactoryIndexFromItemCode(part.itemcode)))
            .Select(item => item == null ? null : Sprites.Find(item.itemimage)).OfType<SpriteArt>().Take(Most).ToList();
        for (int i = 0; i < things.Count; i++)
            if (i == 0) Lay(things[i], centre, new(340, 190));
            else Lay(things[i], new(centre.X + (i - things.Count / 2f) * 125, 278), new(110, 90));
        return art;

        void Lay(SpriteArt thing, Vector2 middle, Vector2 room)
        {
            // The smaller ratio keeps the proportions: 200 by 50 in a room of 110 by 90 is scaled
            // by .55 to 110 by 27.5.
            var size = thing.Size * MathF.Min(room.X / thing.Size.X, room.Y / thing.Size.Y);
            var part = thing.Paint(size.X, size.Y, 1);
            var (x, y) = ((int)middle.X - part.Width / 2, (int)middle.Y - part.Height / 2);
            // The shadow goes first, so that the thing covers it.
            art.Lay(part, x + 4, y + 8, new(0, 0, 0, .45f));
            art.Lay(part, x, y, Color.White);
        }
    }

    static byte[] Png(Artwork art)
    {
        var file = new MemoryStream();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        // The last three bytes stay 0, which in PNG means deflate, the standard filters and no
        // interlacing.
        var head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, art.Width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), art.Height);
        (head[8], head[9]) = (8, 6);        // eight bits each of red, green, blue and alpha
        Chunk("IHDR"u8, head);
        byte[] bytes = art.ToBytes();
        var rows = new MemoryStream();
        // The packer must be closed before `rows` is read, because closing writes the end of the
        // compressed data.
        using (var packer = new ZLibStream(rows, CompressionLevel.Optimal, leaveOpen: true))
            for (int y = 0, row = art.Width * 4; y < art.Height; y++)
            {
                // Every PNG row starts with its filter type; 0 leaves the bytes unfiltered.
                packer.WriteByte(0);
                packer.Write(bytes, y * row, row);
            }
        Chunk("IDAT"u8, rows.ToArray());
        Chunk("IEND"u8, []);
        return file.ToArray();

        void Chunk(ReadOnlySpan<byte> kind, byte[] content)
        {
            Span<byte> number = stackalloc byte[4];
            BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
            file.Write(number);
            // The checksum covers kind and content, but the length written before them counts the
            // content alone.
            byte[] named = [.. kind, .. content];
            file.Write(named);
            BinaryPrimitives.WriteUInt32BigEndian(number, Checksum.Of(named));
            file.Write(number);
        }
    }
}
