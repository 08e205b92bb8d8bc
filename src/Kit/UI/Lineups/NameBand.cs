using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Lineups;

/// <summary>The top of an event of several games: its name, and a stripe for each game in the colours of its teams.</summary>
public sealed class NameBand : Box
{
    private const float Side = 32, TextGap = 18, StripesAt = 440, Slash = 8, NameWidth = StripesAt - 2 * Side, Emblem = 56;
    private const int MostWithEmblems = 3;

    private readonly Art _stripes = new() { Place = Place.Fill() };
    private readonly IReadOnlyList<(TeamLook Home, TeamLook Away)> _games;

    /// <summary>The band is as large as its parent.</summary>
    /// <param name="name">The event's name.</param>
    /// <param name="count">The text with the number of games.</param>
    /// <param name="games">The teams of each game.</param>
    public NameBand(TextData name, TextData count, IReadOnlyList<(TeamLook Home, TeamLook Away)> games) : base(Palette.Default_3)
    {
        _games = games;
        Place = Place.Fill();
        Children =
        [
            _stripes,
            new Column
            {
                Place = Place.Left(Side, NameWidth),
                Gap = TextGap,
                Children = [new LocalizedText(name, TextStyle.Title), new LocalizedText(count, TextStyle.Small, Palette.TextDiamond2)],
            },
        ];
    }

    protected override void OnResized()
    {
        base.OnResized();
        if (Width > 0)
            _stripes.Artwork = new StripesDrawing(GameStripes.Of(_games, new SKSize(Width, Height)) with { Start = StripesAt + Slash, Slash = Slash }, _games.Count > MostWithEmblems ? 0 : Emblem);
    }
}
