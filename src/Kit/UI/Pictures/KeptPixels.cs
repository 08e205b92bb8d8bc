using SkiaSharp;
using Zarn.Engine.Pictures;

namespace Zarn.UI.Pictures;

/// <summary>How the pixels of a picture are written down. The names stand in files on the device.</summary>
internal enum TextureFormat
{
    /// <summary>Four bytes each, line after line.</summary>
    RGBA32,

    /// <summary>Compressed in blocks that only some graphics cards read.</summary>
    ASTC_8x8,
}

/// <summary>A picture as the device keeps it: its pixels, without anything around them, so that nothing has to be decoded again.</summary>
internal sealed record KeptPixels(int Width, int Height, TextureFormat Format, SKData Pixels) : IDisposable
{
    /// <summary>Larger ones find no place on a graphics card.</summary>
    private const int LongestSide = 8192;

    private const int AstcHeader = 16, AstcBlock = 8, AstcBlockBytes = 16;

    /// <summary>Whether there are as many as there should be.</summary>
    public bool AreWhole => Width is > 0 and <= LongestSide && Height is > 0 and <= LongestSide && Pixels.Size == Format switch
    {
        TextureFormat.RGBA32 => 4L * Width * Height,
        TextureFormat.ASTC_8x8 => AstcBlockBytes * BlocksIn(Width) * BlocksIn(Height),
        _ => -1,
    };

    private SKImageInfo Info => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>Reads png, jpg or webp; null when it is none of them, or only a part of one.</summary>
    public static KeptPixels? Decode(byte[] file)
    {
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec is null || Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide)
            return null;
        KeptPixels picture = new(codec.Info.Width, codec.Info.Height, TextureFormat.RGBA32, SKData.Create(4 * codec.Info.Width * codec.Info.Height));
        return picture.If(codec.GetPixels(picture.Info, picture.Pixels.Data) == SKCodecResult.Success);
    }

    /// <summary>Reads an ASTC file; null when it is none. Its blocks are taken as 8 by 8.</summary>
    public static KeptPixels? ParseTextureASTC(byte[] file)
    {
        if (file.Length < AstcHeader)
            return null;
        KeptPixels picture = new(Number(file.AsSpan(7)), Number(file.AsSpan(10)), TextureFormat.ASTC_8x8, SKData.CreateCopy(file.AsSpan(AstcHeader)));
        return picture.If(picture.AreWhole);

        static int Number(ReadOnlySpan<byte> bytes) => bytes[0] | bytes[1] << 8 | bytes[2] << 16;
    }

    /// <summary>The picture itself if it is good. Otherwise nothing, and it lets go of its memory, which may be a lot.</summary>
    public KeptPixels? If(bool isGood)
    {
        if (isGood)
            return this;
        Dispose();
        return null;
    }

    /// <summary>Compressed pixels can't be read here, so such a picture is as large as it should be, and blank.</summary>
    public Sprite ToSprite() => new BitmapSprite(Format == TextureFormat.RGBA32
        ? SKImage.FromPixels(Info, Pixels, Info.RowBytes)
        : SKImage.Create(Info));

    public void Dispose() => Pixels.Dispose();

    private static long BlocksIn(int side) => (side + AstcBlock - 1) / AstcBlock;
}
