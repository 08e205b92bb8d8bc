using SkiaSharp;
using Zarn.Engine.Pictures;

namespace Zarn.UI.Pictures;

/// <summary>The format of a picture's pixels. The names are used in files on the device.</summary>
internal enum TextureFormat
{
    /// <summary>Four bytes for each pixel, line after line.</summary>
    RGBA32,

    /// <summary>Compressed blocks, which only some graphics cards can read.</summary>
    ASTC_8x8,
}

/// <summary>The pixels of a stored picture, in a form that needs no decoding.</summary>
internal sealed record KeptPixels(int Width, int Height, TextureFormat Format, SKData Pixels) : IDisposable
{
    /// <summary>Graphics cards can't hold larger pictures.</summary>
    private const int LongestSide = 8192;

    private const int AstcHeader = 16, AstcBlock = 8, AstcBlockBytes = 16;

    /// <summary>Whether the number of bytes fits the size and the format.</summary>
    public bool AreWhole => Width is > 0 and <= LongestSide && Height is > 0 and <= LongestSide && Pixels.Size == Format switch
    {
        TextureFormat.RGBA32 => 4L * Width * Height,
        TextureFormat.ASTC_8x8 => AstcBlockBytes * BlocksIn(Width) * BlocksIn(Height),
        _ => -1,
    };

    private SKImageInfo Info => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>Reads a png, jpg or webp file; null if it has another format or is incomplete.</summary>
    public static KeptPixels? Decode(byte[] file)
    {
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec is null || Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide)
            return null;
        KeptPixels picture = new(codec.Info.Width, codec.Info.Height, TextureFormat.RGBA32, SKData.Create(4 * codec.Info.Width * codec.Info.Height));
        return picture.If(codec.GetPixels(picture.Info, picture.Pixels.Data) == SKCodecResult.Success);
    }

    /// <summary>Reads an ASTC file; null if it isn't one. Its blocks are assumed to be 8 by 8.</summary>
    public static KeptPixels? ParseTextureASTC(byte[] file)
    {
        if (file.Length < AstcHeader)
            return null;
        KeptPixels picture = new(Number(file.AsSpan(7)), Number(file.AsSpan(10)), TextureFormat.ASTC_8x8, SKData.CreateCopy(file.AsSpan(AstcHeader)));
        return picture.If(picture.AreWhole);

        static int Number(ReadOnlySpan<byte> bytes) => bytes[0] | bytes[1] << 8 | bytes[2] << 16;
    }

    /// <summary>Returns the picture if it is good. If not, it frees the memory, which may be a lot, and returns null.</summary>
    public KeptPixels? If(bool isGood)
    {
        if (isGood)
            return this;
        Dispose();
        return null;
    }

    /// <summary>Makes a sprite. Compressed pixels can't be read here, so such a picture is blank, in the right size.</summary>
    public Sprite ToSprite() => new BitmapSprite(Format == TextureFormat.RGBA32
        ? SKImage.FromPixels(Info, Pixels, Info.RowBytes)
        : SKImage.Create(Info));

    public void Dispose() => Pixels.Dispose();

    private static long BlocksIn(int side) => (side + AstcBlock - 1) / AstcBlock;
}
