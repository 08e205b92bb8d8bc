/*
 * Tests the inspector's drawing helpers: colours parsed from text, header font sizes, and small
 * pictures of a single colour. Named pictures come from a shared cache, whereas
 * BuildTextureFromColor hands out a new one on each call, which the caller disposes of.
 */
using SkiaSharp;
using Zarn.DevTools.Toolbox.Inspector;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class InspectorTests
{
    [Fact]
    public void A_colour_has_four_parts_up_to_255()
    {
        Assert.Equal(new Color(1, 0, 0), PropertyAttributeUtils.ColorFromStringHex("255, 0,0 ,255", Color.White));
        // Missing text or a wrong number of parts yields the fallback, but four parts with a bad
        // value throw, as the next assertions show.
        foreach (string? text in (string?[])[null, "", "255,0,0"])
            Assert.Equal(Color.White, PropertyAttributeUtils.ColorFromStringHex(text, Color.White));
        Assert.Throws<OverflowException>(() => PropertyAttributeUtils.ColorFromStringHex("255,0,0,300", Color.White));
        Assert.Throws<FormatException>(() => PropertyAttributeUtils.ColorFromStringHex("red,0,0,255", Color.White));
    }

    /// <summary>
    /// A size of 0 selects the default of 18. Halving rounds down: 25 gives 12.
    /// </summary>
    [Theory]
    [InlineData(0, 18, 9)]
    [InlineData(25, 25, 12)]
    public void A_subtitle_is_half_as_high_as_its_header(int asked, int header, int subtitle)
    {
        InspectorHeaderBoxedAttribute box = new("Header", headerFontSize: asked);
        Assert.Equal((header, subtitle), (box.HeaderFontSize, box.SubtitleFontSize));
        Assert.Same(PropertyAttributeUtils.GetTextureBlack(), box.BackgroundTexture);
    }

    [Fact]
    public void Named_pictures_are_shared_and_made_again_once_disposed_of()
    {
        SKImage red = PropertyAttributeUtils.GetTextureRed();
        Assert.Same(red, PropertyAttributeUtils.GetTextureRed());
        // A caller may dispose of a shared picture, so the cache must notice and not return the
        // dead one.
        red.Dispose();
        Assert.Equal(new SKColor(214, 88, 88), Pixel(PropertyAttributeUtils.GetTextureRed()));

        using SKImage? own = PropertyAttributeUtils.BuildTextureFromColor("1,2,3,255");
        using SKImage? another = PropertyAttributeUtils.BuildTextureFromColor("1,2,3,255");
        Assert.NotSame(own, another);
        Assert.Equal(new SKColor(1, 2, 3), Pixel(own!));
    }

    private static SKColor Pixel(SKImage picture)
    {
        using SKPixmap pixels = picture.PeekPixels();
        // One pixel is enough, as the picture has a single colour.
        return pixels.GetPixelColor(0, 0);
    }
}
