using System.Numerics;
using Material.Icons;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>
/// Tells why the game stands still: a time-out, a penalty, the end of a quarter, a break. It stays until the next play, or leaves by itself.
/// </summary>
public sealed class SmallBanner : Banner
{
    private const float BannerHeight = 80, EmblemSize = 46, SideMargin = 40, RightMargin = 64;

    private static readonly Color _quarter = Color.Rgb(0x28344D), _penalty = Color.Rgb(0xD22B45);

    private readonly Row _content;

    private SmallBanner(Color color, MaterialIconKind icon, TextData text, Color ink) : base(color)
    {
        _content = new Row
        {
            Place = Place.Fill(SideMargin, 0, 0, 0),
            Gap = 26,
            Children = [new Art(new EmblemDrawing(icon, ink), EmblemSize), new LocalizedText(text, TextStyle.Button with { Size = 32 }, ink)],
        };
        Place = Place.At(0, 470, height: BannerHeight);
        Children.Add(_content);
    }

    /// <summary>A team takes a time-out.</summary>
    public static SmallBanner TimeOut(TeamLook team, TextData text) => new(team.Home, team.Emblem, text, team.HomeText);

    /// <summary>A team has committed a foul.</summary>
    public static SmallBanner Penalty(TeamLook? team, TextData text) => new(_penalty, team?.Emblem ?? MaterialIconKind.Flag, text, Palette.Chalk);

    /// <summary>A quarter is over.</summary>
    public static SmallBanner EndOfQuarter(TextData text) => new(_quarter, MaterialIconKind.ClockOutline, text, Palette.Chalk);

    /// <summary>The game pauses for a break on television.</summary>
    public static SmallBanner TvBreak(TextData text) => new(_quarter, MaterialIconKind.TelevisionPlay, text, Palette.Chalk);

    protected override Vector2 MeasureContent(float width)
    {
        // Measured by the screen, because outside of it, where the banner starts, there is no room.
        float most = ScreenColumn.WidthAround(this) - SideMargin - RightMargin;
        return new(_content.Measure(most).X + SideMargin + RightMargin, BannerHeight);
    }
}
